/*
 * Text, files and workbooks in many layouts are taken through the import, and what ends up in the
 * records or grid rows is compared. Plain text goes through readCells, readTable and readRecords,
 * while whole files go through importFile, which gives rows, something without rows, or undefined.
 * Records then become grid rows in appendImportedRows, which converts and validates the cells. The
 * JSON tests turn rows into text and back and look at which ids survive. One small customer
 * configuration is shared by the table, file and grid tests; the figures at the end need just a
 * column of their own.
 */
import { watchDownloads } from 'tests/downloads'
import { expect, test } from 'vitest'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { readCells } from '@/ui/import/cells'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { startRows } from './bulk-row'
import { downloadCsvExample, downloadExcelExample, downloadJsonExample } from './example-files'
import { importFile } from './import-file'
import { appendImportedRows, readValue } from './import-rows'
import { inGridOrder, readRecords, readTable } from './read-table'
import { keepIds, rowsFromJson, rowsToJson, toJson } from './row-json'

/**
 * Name is required and phone is the typed column, so a row without a name and a bad phone number
 * each give an error to test. City goes by another key in JSON, which is why the two example lists
 * hold the same row under "city" and "upazila". The example name has quotes, a comma and Bengali
 * letters, so it breaks if a file format escapes or encodes it badly.
 */
const config: BulkConfig = {
  entityLabel: 'Customer',
  draftKey: 'test',
  bulkCreate: async () => ({ created: [], errors: [] }),
  columns: [
    { key: 'name', label: 'Full name', alsoCalled: ['Name'], required: true, example: 'Nusrat' },
    { key: 'phone', label: 'Phone', type: 'phone', alsoCalled: ['Mobile no'] },
    { key: 'place_id', label: 'Place id', internalOnly: true },
    { key: 'place', label: 'Place', type: 'hidden' },
    { key: 'city', label: 'City', type: 'hidden', jsonKey: 'upazila' },
  ],
  exampleRows: {
    spreadsheet: [{ name: 'Rahima "Mitu", রহিমা', phone: '+8801611445566', city: 'Banani' }],
    json: [{ name: 'Rahima "Mitu", রহিমা', phone: '+8801611445566', upazila: 'Banani' }],
  },
}
const { columns } = config
/**
 * Where inGridOrder gives nothing, the list stays as readTable made it. A table without captions
 * is filled in the order of the columns: "A\tnone" is name A and phone "none", while place and
 * city come out empty and place_id gets no cell at all.
 */
const read = (text: string) => {
  const list = readTable(readCells(text), columns)
  return readRecords(inGridOrder(list, columns) ?? list, columns).rows
}

// A known column that the table has gives an empty string where its cell is blank; one that it
// lacks gives no key. Some cases are near twins with different results: "B" keeps its quotes in
// tabbed text, but quotes around a comma or doubled quotes go. "Total Care" is an ordinary name,
// while "Grand total:" is kept and marked as a possible title. A row with a figure below SL alone
// gives no record.
test.each([
  ['captions in any order and case', 'PHONE\t\tfull name \n017\tx\tA', [{ phone: '017', name: 'A' }]],
  [
    'no captions and no figures',
    'A\tnone\n\nB',
    [
      { name: 'A', phone: 'none', place: '', city: '' },
      { name: 'B', phone: '', place: '', city: '' },
    ],
  ],
  ['quotes and commas', 'name,place\r\n"A ""B"", C",x', [{ name: 'A "B", C', place: 'x' }]],
  [
    "a file's cell over two lines",
    'name,place\n"House 1,\r\nRoad 5",x\nB,y',
    [
      { name: 'House 1, Road 5', place: 'x' },
      { name: 'B', place: 'y' },
    ],
  ],
  [
    'a copied cell over two lines',
    'name\tplace\nA\t"House ""1""\nRoad 5"\n"B"\ty',
    [
      { name: 'A', place: 'House "1" Road 5' },
      { name: '"B"', place: 'y' },
    ],
  ],
  [
    'quotes that a file puts around commas',
    'name\tplace\n"A ""B"""\t"House 1, Road 5"',
    [{ name: 'A "B"', place: 'House 1, Road 5' }],
  ],
  [
    'semicolons between the cells',
    'name;place\n"A; B";House 1, Road 5\nC;',
    [
      { name: 'A; B', place: 'House 1, Road 5' },
      { name: 'C', place: '' },
    ],
  ],
  ['its separator in a first line', 'sep=;\r\nname;place\r\nA;x', [{ name: 'A', place: 'x' }]],
  [
    'titles above the captions',
    'Customers 2026\nShop: Mitu,,Phone\n\nSL,Full name,Mobile no.\n1,A,017',
    [{ name: 'A', phone: '017' }],
  ],
  ['a title above a single caption', 'Customers\nname\nA', [{ name: 'A' }]],
  [
    'totals, and captions on each page',
    'Full name,Place\nA,x\nFull name,Place\nTotal Care,y\n\nGrand total:,2',
    [
      { name: 'A', place: 'x' },
      { name: 'Total Care', place: 'y' },
      { name: 'Grand total:', place: '2', mayBeTitle: 'Grand total:' },
    ],
  ],
  [
    'a heading that comes again in part, and in other words',
    'SL,Full name,Phone,Place\n1,A,017,x\n,Full Name:\nB,B,018\n,name,Mobile no,PLACE\n7\n,C,,y',
    [
      { name: 'A', phone: '017', place: 'x' },
      { name: 'B', phone: '018', place: '' },
      { name: 'C', phone: '', place: 'y' },
    ],
  ],
  [
    'titles between people of whom most have more than a name',
    'SL,Full name,Phone,Place\nAll customers\n,Dhaka\n1,A,,x\n2,B\n3,,018\n,Karim\n4,C,019,y',
    [
      { name: 'Dhaka', phone: '', place: '', mayBeTitle: 'Dhaka' },
      { name: 'A', phone: '', place: 'x' },
      { name: 'B', phone: '', place: '' },
      { name: '', phone: '018', place: '' },
      // Nothing tells him from a title but somebody who knows him.
      { name: 'Karim', phone: '', place: '', mayBeTitle: 'Karim' },
      { name: 'C', phone: '019', place: 'y' },
    ],
  ],
  [
    'nothing but names',
    'Full name,Phone\nDhaka\nA,017\nB\nC',
    [
      { name: 'Dhaka', phone: '' },
      { name: 'A', phone: '017' },
      { name: 'B', phone: '' },
      { name: 'C', phone: '' },
    ],
  ],
  [
    'tabs and inches inside its cells',
    'name,phone,place\nA,017,"House 1,\tRoad 5"\nB,018,5" pipe gate',
    [
      { name: 'A', phone: '017', place: 'House 1,\tRoad 5' },
      { name: 'B', phone: '018', place: '5" pipe gate' },
    ],
  ],
  ['codes that are kept as texts', 'name,place\n="00123",\'=x', [{ name: '00123', place: '=x' }]],
  [
    'a quote that never ends',
    'name\tplace\n"A\tx\nB\ty',
    [
      { name: '"A', place: 'x' },
      { name: 'B', place: 'y' },
    ],
  ],
])('reads a table with %s', (_, text, rows) => {
  // An undefined property counts as absent for toEqual, so a case names mayBeTitle just where it
  // has a text.
  expect(read(text)).toEqual(rows)
})

// A case without a third entry must pass validation. Both 1712345678 and 415-555-2671 have ten
// digits, but the first gets 880 put before it and the second is refused as it stands; with a
// leading 1 it is taken. What is refused stays exactly as typed, so that the user can mend it. The
// last number shows 11 of its 13 digits, hence a message about exporting again.
test.each([
  ['01712-345678', '8801712345678'],
  ['+880 1712 345678', '8801712345678'],
  ['8801712345678', '8801712345678'],
  ['1712345678', '8801712345678'],
  ['415-555-2671', '415-555-2671', 'Enter a valid phone number'],
  ['323-555-2671', '323-555-2671', 'Enter a valid phone number'],
  ['1-415-555-2671', '14155552671'],
  ['2-55012345', '2-55012345', 'Enter a valid phone number'],
  ['০১৭১২৩৪৫৬৭৮', '8801712345678'],
  ['+971 50 123 4567', '971501234567'],
  ['ask Karim', 'ask Karim', 'Enter a valid phone number'],
  ['017123', '017123', 'Enter a valid phone number'],
  ['2024-05-01', '2024-05-01', 'Enter a valid phone number'],
  ['31/05/2024', '31/05/2024', 'Enter a valid phone number'],
  ['01712345678 / 01812345678', '01712345678 / 01812345678', 'Enter a valid phone number'],
  ['8.8017123456E+12', '8.8017123456E+12', expect.stringContaining('Format the column as text and export again.')],
])('the phone number %s arrives as %s', (typed, phone, error?: string) => {
  // Going through the whole row tests the stored value and the message together: readValue
  // converts the phone first, and validateRow sees the result.
  const [row] = appendImportedRows([], [{ name: 'A', phone: typed }], config)
  expect(row.cells.phone).toBe(phone)
  // For an accepted number the expected error is undefined, so this also proves that no message
  // was set.
  expect(row.errors.phone).toEqual(error)
})

test('imported rows take the place of untouched ones only', () => {
  // The first start row is set aside to be typed into; the others stay untouched and have to
  // vanish.
  const [first, ...others] = startRows(config)
  // One filled cell is enough to keep a row. It is put after the untouched rows, so the kept row
  // moves up from the end of the grid to its start.
  const typed = { ...first, cells: { ...first.cells, phone: '8801711000001' } }
  const rows = appendImportedRows([...others, typed], [{ phone: '8801711000002' }], config)
  expect(rows.map((row) => row.cells.phone)).toEqual(['8801711000001', '8801711000002'])
  // The imported row brought a phone but no name, and it is validated on arrival, not when
  // somebody first edits it.
  expect(rows[1].errors).toEqual({ name: 'Required' })
})

test('a workbook is known by its content, and its merged cells count for every row', async () => {
  const { utils, write } = await loadSpreadsheetReader()
  const sheet = utils.aoa_to_sheet([
    ['Customers 2026'],
    ['Full name', 'Phone', 'Place'],
    ['A', 8801712345678, 'Dhaka'],
    // What a program has once shortened keeps its zeros.
    ['B', 8801710000000],
  ])
  // The first merge is the title across three columns. The second spreads "Dhaka" from row 3 down
  // to row 9, so B in row 4 gets it too, while the empty rows 5 to 9 must not become records.
  sheet['!merges'] = ['A1:C1', 'C3:C9'].map(utils.decode_range)
  const book = { SheetNames: ['Sheet1'], Sheets: { Sheet1: sheet } }
  for (const bookType of ['xlsx', 'biff8'] as const) {
    // The name ends in .csv on purpose: for both the zipped and the older binary format, the bytes
    // have to decide and not the ending.
    const file = new File([write(book, { bookType, type: 'array' })], 'customers.csv')
    // The full number 8801712345678 comes out with all its digits, but 8801710000000 is expected
    // as 8.80171E+12, so that it isn't taken for a real phone number.
    expect(await importFile(file, config)).toHaveProperty('rows', [
      { name: 'A', phone: '8801712345678', place: 'Dhaka' },
      { name: 'B', phone: '8.80171E+12', place: 'Dhaka' },
    ])
  }
})

test('a plain CSV file of a spreadsheet program has the letters of Windows, and a renamed workbook none', async () => {
  // Each character becomes one byte. Given the string itself, File would encode it as UTF-8 and
  // the byte 0x92 would never reach the reader.
  const file = (content: string) =>
    new File([Uint8Array.from(content, (letter) => letter.charCodeAt(0))], 'customers.csv')
  // 0x92 alone is not valid UTF-8; in the Windows-1252 code page it is the curly apostrophe.
  expect(await importFile(file('Full name\nCox\x92s Bazar'), config)).toHaveProperty('rows', [{ name: 'Cox’s Bazar' }])
  // These bytes begin like a zip archive, as an xlsx file does, but no workbook follows. The
  // result is undefined, not a row of odd letters.
  expect(await importFile(file('PK\x03\x04\x14\0\0'), config)).toBeUndefined()
})

test('rows keep their ids while the JSON text is edited, first of all those that were sent', () => {
  const [a, b, twin, c] = appendImportedRows([], [{ name: 'A' }, { name: 'B' }, { name: 'B' }, { name: 'C' }], config)
  // The two rows named B have equal cells and differ in id and isSent, which decides between them
  // below. The last row also holds a place_id, a cell of an internal column.
  const before = [a, b, { ...twin, isSent: true }, { ...c, isSent: true, cells: { ...c.cells, place_id: 7 } }]
  // A full round trip: rows to text, the change, text to rows, and then the ids from the rows
  // before. Text that can't be read would give an empty list and fail the expectations.
  const edit = (change: (text: string) => string) =>
    keepIds(rowsFromJson(change(rowsToJson(before, columns)), config) ?? [], before, columns)

  // Both sides are sorted, so the test leaves open which of the two equal rows gets which id. The
  // renamed row still has to take over the id of A.
  expect(
    edit((text) => text.replace('"A"', '"D"'))
      .map((row) => row.id)
      .sort(),
  ).toEqual(before.map((row) => row.id).sort())
  // An unchanged row is the very same object, so its isSent and place_id are kept as well.
  expect(edit((text) => text)[3]).toBe(before[3])
  // A, and one of two equal rows, are taken out while another row is changed.
  const left = edit((text) => toJson(JSON.parse(text).slice(2)).replace('"C"', '"E"'))
  // Of A, B, B and C, the slice leaves one B and C. The B that is left could be either twin; it
  // gets the id of the sent one, and the unsent id is given up. C, now E, matches no row by
  // content and still keeps its id.
  expect(left).toMatchObject([
    { id: twin.id, isSent: true },
    { id: c.id, isSent: true, cells: { name: 'E' } },
  ])
})

test('a list with other captions than the labels waits, and codes have plain digits', async () => {
  const bring = (text: string) => importFile(new File([text], 'list.csv'), config)
  expect(await bring('Full name,Phone\nA,017')).toHaveProperty('rows')
  // Only another word for it.
  expect(await bring('Name,Phone\nA,017')).not.toHaveProperty('rows')
  // The column has no type and no options, so it is the key alone, as one of CODES, that turns the
  // Bengali digits into plain ones.
  expect(readValue({ key: 'barcode', label: 'Barcode' }, '৪০০৬৩৮১')).toBe('4006381')
  const options = [{ value: 'pickup', label: 'In-store (pickup)' }]
  // Value and label both match, whatever the case or a space at the end. "Van" is no option and
  // stays as it came, for validation to judge.
  expect(
    ['Pickup', 'in-store (pickup) ', 'Van'].map((text) => readValue({ key: 'type', label: 'Type', options }, text)),
  ).toEqual(['pickup', 'pickup', 'Van'])
})

test('every example file can be imported as it is', async () => {
  const files = watchDownloads()
  await downloadExcelExample(config)
  await downloadCsvExample(config)
  await downloadJsonExample(config)
  // The order of the downloads counts: the first file is opened as the workbook further down.
  expect(files.map((file) => file.name)).toEqual(['xlsx', 'csv', 'json'].map((end) => `customer-import-example.${end}`))
  for (const { name, content } of files) {
    // The phone is compared by its end alone, so a plus sign before it makes no difference. City
    // must arrive from the JSON file too, where it is written as "upazila".
    expect(await importFile(new File([content], name), config)).toHaveProperty('rows', [
      expect.objectContaining({
        name: 'Rahima "Mitu", রহিমা',
        phone: expect.stringMatching(/8801611445566$/),
        city: 'Banani',
      }),
    ])
  }
  const { read: open } = await loadSpreadsheetReader()
  const { Customer } = open(await files[0].content.arrayBuffer()).Sheets
  // The required name has a note on its caption cell, and the optional phone has none.
  expect([Customer.A1.c?.[0].t, Customer.B1.c]).toEqual(['Required', undefined])
})

// In "1,25,000 taka" the groups end with three digits, so it is 125000; "1,25" ends with two and
// stays as written. "2 pcs" is 2 just in a column that counts pieces, and "25 kg" stays even
// there, since its unit is not one for pieces.
test.each([
  ['৳১,২৫০.৫০', '1250.50'],
  ['১২৫০।৫০', '1250.50'],
  ['Tk. 80/-', '80'],
  ['১৫০০ টাকা', '1500'],
  ['1,25,000 taka', '125000'],
  ['-50', '-50'],
  ['1,25', '1,25'],
  ['2 pcs', '2 pcs'],
  ['2 pcs', '2', true],
  ['১৪ টি', '14', true],
  ['25 kg', '25 kg', true],
])('the figure %s is read as %s', (written, figure, counts = false) => {
  expect(readValue({ key: 'figure', label: 'Figure', type: 'number', counts }, written)).toBe(figure)
})
