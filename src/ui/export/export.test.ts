/*
 * Checks the writers by what comes out of them. Small helpers are compared by their return values,
 * CSV and Markdown by their text, and a PDF by its own source read as text. Files that go to the
 * user are caught through `watchDownloads`, and a workbook is opened again with a spreadsheet
 * reader, so its parts must fit together. `payload` gives a small table, of which a test replaces
 * what it is about.
 */
import { watchDownloads } from 'tests/downloads'
import { afterEach, expect, test, vi } from 'vitest'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { exportExcel } from './excel'
import { type ExportPayload, timestamped, titleCase, toText } from './payload'
import { buildPdf } from './pdf'
import { needsBrowser } from './pdf-letters'
import { buildCsv, buildMarkdown, exportCsv, exportJson } from './text-files'

/**
 * The spread replaces whole fields: a test that gives `rows` loses the default row, and one that
 * gives `branding` must bring both name and logo.
 */
const payload = (more: Partial<ExportPayload> = {}): ExportPayload => ({
  title: 'Orders',
  columns: [
    { header: 'Customer', key: 'customer' },
    { header: 'Total', key: 'total', align: 'right' },
  ],
  rows: [{ customer: 'মোছাঃ শারমিন আক্তার', total: 1234.5 }],
  branding: { name: 'Marquelo', logoUrl: '/light-logo.svg' },
  filename: 'orders',
  ...more,
})

// Stands outside the test that sets the clock, so that real time returns even when a check in it
// fails.
afterEach(() => vi.useRealTimers())

// Blanks are dropped after each entry has become text: null and "" fall out, while false is "No"
// by then and stays.
test.each([
  [null, ''],
  [1234.5, '1234.5'],
  [true, 'Yes'],
  [['a', '', null, ['b', false]], 'a, b, No'],
  [{ id: 1 }, ''],
])('the text of %j is "%s"', (value, text) => {
  expect(toText(value)).toBe(text)
})

test('files are named after their list, the day and the time', () => {
  // Months count from 0, so this is 1 January; hour, minute and second must each come out with two
  // digits.
  vi.useFakeTimers({ now: new Date(2026, 0, 1, 9, 7, 5) })
  expect(timestamped('orders')).toBe('orders-20260101-090705')
  expect(['inventory-stock', 'created_at', 'café list'].map(titleCase)).toEqual([
    'Inventory-Stock',
    'Created At',
    'Café List',
  ])
})

test.each([
  ['plain', 'plain'],
  ['a "b", c', '"a ""b"", c"'],
  ['two\nlines', '"two\nlines"'],
  ['two\rlines', '"two\rlines"'],
  ['=1+1', "'=1+1"],
  ['@me', "'@me"],
  ['-off, sale', `"'-off, sale"`],
  ['-12.50', '-12.50'],
  ['+880 1712-345678', '+880 1712-345678'],
  [-5, '-5'],
])('CSV writes %j as %s', (value, field) => {
  // The value is header and cell at once, so each case is checked in both places.
  const columns = [{ header: String(value), key: 'a' }]
  expect(buildCsv({ columns, rows: [{ a: value }] })).toBe(`\uFEFF${field}\r\n${field}`)
})

test.each([
  ['a|b', 'a\\|b'],
  ['<b>Rahim</b> & Sons &lt;', '\\<b>Rahim\\</b> & Sons \\&lt;'],
  ['two  \n lines', 'two lines'],
  ['https://x.test/cup.JPG?w=1', '![](https://x.test/cup.JPG?w=1)'],
  ['https://x.test/cup', '[https://x.test/cup](https://x.test/cup)'],
  [['new', '', 'https://x.test/a.png'], 'new ![](https://x.test/a.png)'],
])('Markdown writes %j as %s', (customer, cell) => {
  const lines = buildMarkdown(payload({ rows: [{ customer, total: 5 }] })).split('\n')
  expect(lines[2]).toMatch(/^_Marquelo · generated .+ · 1 row_$/)
  expect(lines.slice(4)).toEqual(['| Customer | Total |', '| --- | ---: |', `| ${cell} | 5 |`, ''])
})

test('a file loses what its name cannot hold, and JSON holds the whole records', async () => {
  const files = watchDownloads()
  await exportCsv(payload({ filename: 'a/b\\c\n' }))
  await exportJson(payload({ raw: [{ id: 7 }] }))
  // Slashes and the line break are lost in `triggerDownload`, not in the writers.
  expect(files.map(({ name }) => name)).toEqual(['abc.csv', 'orders.json'])
  expect(await files[1].content.text()).toBe('[\n  {\n    "id": 7\n  }\n]')
})

// Each forbidden sign becomes one blank, and the cut at 31 characters then falls right behind
// "the".
test.each([
  ['Sales: March/April [all] of the whole shop', 'Sales  March April  all  of the'],
  ['', 'Export'],
])('a workbook titled "%s" has the sheet "%s"', async (title, name) => {
  const files = watchDownloads()
  // XML can't hold the control character U+0001, so it must be gone when the text is read back.
  await exportExcel(payload({ title, rows: [{ customer: 'Rahim & Sons <1>\u0001', total: 1234.5 }] }))
  const { read, utils } = await loadSpreadsheetReader()
  const book = read(await files[0].content.arrayBuffer())
  expect(book.SheetNames).toEqual([name])
  expect(utils.sheet_to_json(book.Sheets[name], { header: 1 }).slice(4)).toEqual([
    ['Customer', 'Total'],
    ['Rahim & Sons <1>', 1234.5],
  ])
})

test.each([
  [6, 'portrait'],
  [7, 'landscape'],
])('a PDF of %i columns is %s', async (count, orientation) => {
  const columns = Array.from({ length: count }, (_, at) => ({ header: `Column ${at}`, key: 'customer' }))
  const text = await (await buildPdf(payload({ columns }))).text()
  const [, width, height] = /MediaBox \[0 0 (\S+) (\S+)\]/.exec(text)?.map(Number) ?? []
  expect(width > height ? 'landscape' : 'portrait').toBe(orientation)
})

test('neither a long link nor a picture inside a record takes the room of the other columns', async () => {
  const texts = [
    'ORD-10486',
    'Fatema Tuz Zohra',
    `https://shop.test/${'a'.repeat(300)}`,
    `data:image/png;base64,${'A'.repeat(9000)}`,
  ]
  const columns = Array.from({ length: 14 }, (_, at) => ({ header: `Column ${at}`, key: String(at) }))
  const row = Object.fromEntries(columns.map(({ key }, at) => [key, texts[at] ?? '1234.50']))
  const text = await (await buildPdf(payload({ columns, rows: [row, row, row] }))).text()
  // A cell that grew tall would push rows onto a second page. The `\b` keeps the `/Pages` node out
  // of the count.
  expect(text.match(/\/Type \/Page\b/g)).toHaveLength(1)
})

test('a name that stands in many rows is drawn once', async () => {
  const drawn = vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL')
  const customer = { customer: 'রহিম', total: 5 }
  // There is no logo here because its canvas would be counted as well.
  await buildPdf(payload({ branding: { name: 'Marquelo', logoUrl: null }, rows: Array(40).fill(customer) }))
  // Every other row has another ground.
  expect(drawn).toHaveBeenCalledTimes(2)
  drawn.mockRestore()
})

test('the browser draws what the PDF library would write wrongly or not at all', () => {
  const texts = ['Md. Rahim – ৳৪৫০.০০', 'Café “Zoë”…', 'রহিম', 'Fatema ❤', 'Cup → Plate']
  expect(texts.filter(needsBrowser)).toEqual(['রহিম', 'Fatema ❤', 'Cup → Plate'])
})

test('a logo that cannot be read leaves the file without one', async () => {
  const files = watchDownloads()
  await exportExcel(payload({ branding: { name: 'Marquelo', logoUrl: '/nothing-here.png' } }))
  expect(files).toHaveLength(1)
})
