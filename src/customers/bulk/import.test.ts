/*
 * Checks the way of imported customers from text or file to grid rows: splitting a table into
 * cells, matching captions to columns, tidying phone numbers and merging with rows already there.
 * It also covers the JSON view, where unchanged rows must keep their ids, and feeds the example
 * downloads back through the import. One small configuration serves all the tests.
 */
import { watchDownloads } from 'tests/downloads'
import { expect, test } from 'vitest'
import type { BulkConfig } from '@/data/bulk-entry'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { startRows } from './bulk-row'
import { downloadCsvExample, downloadExcelExample, downloadJsonExample } from './example-files'
import { importFile } from './import-file'
import { appendImportedRows } from './import-rows'
import { parseDelimitedText } from './read-table'
import { keepIds, rowsFromJson, rowsToJson } from './row-json'

/**
 * City is called upazila in JSON, so the two example sets name it differently and must still end
 * up in the same cell.
 */
const config: BulkConfig = {
  entityLabel: 'Customer',
  draftKey: 'test',
  bulkCreate: async () => ({ created: [], errors: [] }),
  columns: [
    { key: 'name', label: 'Full name', required: true, example: 'Nusrat' },
    { key: 'phone', label: 'Phone', type: 'phone' },
    { key: 'place', label: 'Place', type: 'hidden' },
    { key: 'city', label: 'City', type: 'hidden', jsonKey: 'upazila' },
  ],
  exampleRows: {
    spreadsheet: [{ name: 'Rahima "Mitu", রহিমা', phone: '+8801611445566', city: 'Banani' }],
    json: [{ name: 'Rahima "Mitu", রহিমা', phone: '+8801611445566', upazila: 'Banani' }],
  },
}
const { columns } = config
const read = (text: string) => parseDelimitedText(text, columns)

// With captions, only the captioned columns appear in a row; without them, cells fill the columns
// in order and missing ones become empty. One known caption among unknown ones isn't enough:
// "Phone,Other" is read as data. Quotes are removed where they enclose a comma, a line break or
// doubled quotes, but a copied "B" in a tabbed table keeps its own.
test.each([
  ['captions in any order and case', 'PHONE\t\tfull name \n017\tx\tA', [{ phone: '017', name: 'A' }]],
  [
    'no captions',
    'A\t017\n\nB',
    [
      { name: 'A', phone: '017', place: '', city: '' },
      { name: 'B', phone: '', place: '', city: '' },
    ],
  ],
  ['one unknown caption', 'Phone,Other', [{ name: 'Phone', phone: 'Other', place: '', city: '' }]],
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
    'a quote that never ends',
    'name\tplace\n"A\tx\nB\ty',
    [
      { name: '"A', place: 'x' },
      { name: 'B', place: 'y' },
    ],
  ],
])('reads a table with %s', (_, text, rows) => {
  expect(read(text)).toEqual(rows)
})

// Local numbers gain the country code, with or without the leading zero, and Bengali digits become
// Latin ones. A foreign number keeps its own code. What can't be a full number, such as 017123,
// stays as typed for the user to correct.
test.each([
  ['01712-345678', '8801712345678'],
  ['+880 1712 345678', '8801712345678'],
  ['8801712345678', '8801712345678'],
  ['1712345678', '8801712345678'],
  ['০১৭১২৩৪৫৬৭৮', '8801712345678'],
  ['+971 50 123 4567', '971501234567'],
  ['ask Karim', 'ask Karim'],
  ['017123', '017123'],
])('the phone number %s arrives as %s', (typed, phone) => {
  const [row] = appendImportedRows([], [{ name: 'A', phone: typed }], config)
  expect(row.cells.phone).toBe(phone)
})

test('imported rows take the place of untouched ones only', () => {
  const [first, ...others] = startRows(config)
  // Only this row counts as touched. It goes in last and comes out first, because the untouched
  // rows before it are dropped.
  const typed = { ...first, cells: { ...first.cells, phone: '1' } }
  const rows = appendImportedRows([...others, typed], [{ phone: '2' }], config)
  expect(rows.map((row) => row.cells.phone)).toEqual(['1', '2'])
  // Imported rows are checked on arrival: this one has a phone but no name.
  expect(rows[1].errors).toEqual({ name: 'Required' })
})

test('a plain CSV file of a spreadsheet program has the letters of Windows, and a renamed workbook none', async () => {
  // Writes one byte per letter, so that the escapes below become exactly those bytes.
  const file = (content: string) =>
    new File([Uint8Array.from(content, (letter) => letter.charCodeAt(0))], 'customers.csv')
  // Byte 92 alone isn't valid UTF-8; in Windows-1252 it is the curly apostrophe.
  expect(await importFile(file('Full name\nCox\x92s Bazar'), config)).toEqual([{ name: 'Cox’s Bazar' }])
  // These bytes open a ZIP archive, which is what an .xlsx workbook is, whatever its name says.
  expect(await importFile(file('PK\x03\x04\x14\0\0'), config)).toBeUndefined()
})

test('rows that the JSON text leaves alone stay the same rows', () => {
  const before = appendImportedRows([], [{ name: 'A' }, { name: 'B' }, { name: 'B' }], config)
  // Replaces the first "B" only, so of two equal rows one becomes C and the other stays B.
  const edited = rowsFromJson(rowsToJson(before.slice(1), columns).replace('"B"', '"C"'), config) ?? []
  const [changed, same] = keepIds(edited, before, columns).map((row) => row.id)
  // Both B rows had the same cells, so either of their ids will do for the one that is left.
  expect(before.slice(1).map((row) => row.id)).toContain(same)
  expect(before.map((row) => row.id)).not.toContain(changed)
})

test('every example file can be imported as it is', async () => {
  // Has to watch before the first download starts, and the order of the calls below is the order
  // of the files.
  const files = watchDownloads()
  await downloadExcelExample(config)
  await downloadCsvExample(config)
  await downloadJsonExample(config)
  expect(files.map((file) => file.name)).toEqual(['xlsx', 'csv', 'json'].map((end) => `customer-import-example.${end}`))
  for (const { name, content } of files) {
    const rows = await importFile(new File([content], name), config)
    // The name holds quotes, a comma and Bengali letters, so it survives only if writing and
    // reading agree on quoting and encoding. The phone is matched by its ending, as its prefix may
    // differ between formats.
    expect(rows).toEqual([
      expect.objectContaining({
        name: 'Rahima "Mitu", রহিমা',
        phone: expect.stringMatching(/8801611445566$/),
        city: 'Banani',
      }),
    ])
  }
  const { read: open } = await loadSpreadsheetReader()
  const { Customer } = open(await files[0].content.arrayBuffer()).Sheets
  // In the workbook a required column has a note on its caption cell: A1 is the name, while B1,
  // the phone, has none.
  expect([Customer.A1.c?.[0].t, Customer.B1.c]).toEqual(['Required', undefined])
})
