/*
 * Lists as shops write them are read by hand-made examples, to show which columns the import
 * understands by itself and which it has to ask about. readTable finds the captions and gives each
 * column a key, an empty one where the meaning is open. sayColumns puts in the answers, and
 * readRecords then turns the list into records and names what it left unread. The second test
 * looks at how one answer settles or unsettles other columns, and the last takes a workbook with
 * merged cells through importFile.
 */
import { expect, test } from 'vitest'
import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { productColumns } from '@/data/catalogue/products-bulk'
import { CUSTOMER_COLUMNS } from '@/data/customers/customers-bulk'
import { ORDER_COLUMNS } from '@/orders/bulk/order-columns'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { LEFT_OUT, sayColumns } from './brought-list'
import { importFile } from './import-file'
import { readRecords, readTable } from './read-table'

/**
 * With true the columns include the cost price. The case that passes false shows the difference:
 * its "Buy price" finds no column, isn't asked about, and is reported as unread.
 */
const products = productColumns(true)

/** "a | b" for each row, as shops write their lists by hand. */
const table = (rows: string[]) => rows.map((row) => row.split('|').map((cell) => cell.trim()))

/**
 * One list with everything that is expected of it. The entries of asks have to stand in the order
 * of the columns, since answers are matched to open columns by position.
 */
interface OldList {
  /**
   * Completes the title of the test.
   */
  of: string
  /**
   * The product columns, costs included, unless a case names others.
   */
  columns?: BulkColumn[]
  /**
   * One text for each row, with a bar between cells. Spaces around a cell are trimmed, so the
   * padding just lines the columns up for the eye. Cells at the end may be left out, and an empty
   * text is a blank row.
   */
  list: string[]
  /** The columns that wait for an answer, and what a shopkeeper says of them. */
  asks?: [caption: string, answer: string][]
  /** What is then read of each row. Whatever isn't listed is empty. */
  rows: Record<string, string>[]
  /**
   * Captions, sums and further lists that are reported as not read. A case without it expects that
   * nothing is reported.
   */
  unread?: string[]
}

// Captions over two lines are joined with a dot, and an upper one reaches over the blank cells to
// its right: "Price (Tk)" above Buy and Sell gives "Price (Tk) · Buy" and "Price (Tk) · Sell".
// Similar words can differ by their neighbours. Buy and Sell are asked about as possible prices in
// one list, but are counts between Opening and Closing in another. A sum that stands where a name
// belongs is kept with mayBeTitle, because a shop can sell goods called "Total Care"; a second
// list below is reported and not mixed in.
test.each<OldList>([
  {
    of: 'prices below a common caption, and a stock in two places',
    list: [
      'Item | Price (Tk) |      |           | Stock |',
      '     | Buy        | Sell | Wholesale | Shop  | Godown',
      'Saw  | 250        | 320  | 300       | 4     | 60',
      'Total Qty |       |      |           | 4     | 60',
    ],
    asks: [
      ['Price (Tk) · Buy', 'cost_price'],
      ['Price (Tk) · Sell', 'price'],
      ['Price (Tk) · Wholesale', LEFT_OUT],
      ['Stock · Shop', 'current_stock'],
      ['Stock · Godown', LEFT_OUT],
    ],
    rows: [
      { name: 'Saw', cost_price: '250', price: '320', current_stock: '4' },
      { name: 'Total Qty', current_stock: '4', mayBeTitle: 'Total Qty' },
    ],
  },
  {
    of: 'prices of companies, which are no brands, between a phone number and debts',
    list: [
      'Mitu Feed | 01711000001',
      'Feed | Rate | | Stock',
      'Feed | Company | Retail | Stock',
      'Starter | 3150 | 3300 | 36',
      'Layer | 2650 | 2790 | 49',
      '',
      'Party | Payable',
      'Akij | 9000',
    ],
    asks: [
      ['Rate · Company', 'cost_price'],
      ['Rate · Retail', 'price'],
      ['Stock', 'current_stock'],
    ],
    rows: [
      { name: 'Starter', cost_price: '3150', price: '3300', current_stock: '36' },
      { name: 'Layer', cost_price: '2650', price: '2790', current_stock: '49' },
    ],
    unread: ['the list below “Party, Payable”'],
  },
  {
    of: 'costs, for somebody who may not see them',
    columns: productColumns(false),
    list: ['Item | Buy price | MRP', 'Saw | 250 | 320'],
    rows: [{ name: 'Saw', price: '320' }],
    unread: ['Buy price'],
  },
  {
    of: 'the price of a dozen',
    list: ['Item | Price (12 pcs) | Stock', 'Cup | 600 | 48'],
    asks: [
      ['Price (12 pcs)', LEFT_OUT],
      ['Stock', 'current_stock'],
    ],
    rows: [{ name: 'Cup', current_stock: '48' }],
  },
  {
    of: 'two captions for one price',
    list: ['Item | Price | Sell Price | Stock (pcs)', 'Fan | 1000 | 1250 | 4'],
    asks: [
      ['Price', 'cost_price'],
      ['Sell Price', 'price'],
      ['Stock (pcs)', 'current_stock'],
    ],
    rows: [{ name: 'Fan', cost_price: '1000', price: '1250', current_stock: '4' }],
  },
  {
    of: 'a register of what came and went',
    list: [
      'Item | Opening Stock | Purchase |      | Sale |      | Closing Stock',
      '     |               | Qty      | Rate | Qty  | Rate |',
      'Nuts | 50            | 100      | 4    | 110  | 6    | 40',
    ],
    asks: [
      ['Opening Stock', LEFT_OUT],
      ['Purchase · Qty', LEFT_OUT],
      ['Purchase · Rate', 'cost_price'],
      ['Sale · Qty', LEFT_OUT],
      ['Sale · Rate', 'price'],
      ['Closing Stock', 'current_stock'],
    ],
    rows: [{ name: 'Nuts', cost_price: '4', price: '6', current_stock: '40' }],
  },
  {
    of: 'pieces bought and sold, which only another column tells from prices',
    list: ['Item | Opening | Buy | Sell | Closing', 'Candle | 20 | 100 | 95 | 25'],
    asks: [
      ['Opening', LEFT_OUT],
      ['Buy', LEFT_OUT],
      ['Sell', LEFT_OUT],
      ['Closing', 'current_stock'],
    ],
    rows: [{ name: 'Candle', current_stock: '25' }],
  },
  {
    of: 'captions that nobody knows, below the name of the shop',
    list: ['Mitu Store', 'মাল | বেচা | IMEI', 'ডাল | 95 | 863456061234567', 'আটা | 110 | 863456061234568'],
    asks: [['বেচা', 'price']],
    rows: [
      { name: 'ডাল', price: '95' },
      { name: 'আটা', price: '110' },
    ],
  },
  {
    of: 'no captions at all',
    list: ['Rice | 70 | 80', 'Dal | 130 | 140'],
    asks: [
      ['Column 2', 'cost_price'],
      ['Column 3', 'price'],
    ],
    rows: [
      { name: 'Rice', cost_price: '70', price: '80' },
      { name: 'Dal', cost_price: '130', price: '140' },
    ],
  },
  {
    of: 'another list below, in another order',
    list: ['Item | Price | Stock', 'Rice | 150 | 40', 'Item | Stock | Price', 'Soap | 30 | 45'],
    rows: [{ name: 'Rice', price: '150', current_stock: '40' }],
    unread: ['the list below “Item, Stock, Price”'],
  },
  {
    of: 'units below their captions, and dashes for nothing',
    list: ['Item | Price | Stock', '| (Tk) | (pcs)', 'Rope | 40 | —', 'Hook | 15 | 30'],
    rows: [
      { name: 'Rope', price: '40' },
      { name: 'Hook', price: '15', current_stock: '30' },
    ],
  },
  {
    of: 'nothing but names',
    list: ['Product', 'Rope', 'Total Care', 'Total'],
    rows: [{ name: 'Rope' }, { name: 'Total Care' }, { name: 'Total', mayBeTitle: 'Total' }],
  },
  {
    of: 'Bengali words, and goods that only sound like a sum',
    list: [
      'ক্রমিক | পণ্যের নাম | ক্রয় মূল্য | বিক্রয় মূল্য | পরিমাণ | একক | বারকোড',
      '১ | মোটা চাল | ৫০ | ৫৫ | ২০০ | কেজি | 8941000000011',
      '২ | মোটর | ৯০ | ১০৫ | ৪',
      '| সর্বমোট | | | ২০৪',
    ],
    rows: [
      {
        name: 'মোটা চাল',
        barcode: '8941000000011',
        cost_price: '৫০',
        price: '৫৫',
        current_stock: '২০০',
        unit: 'কেজি',
      },
      { name: 'মোটর', cost_price: '৯০', price: '১০৫', current_stock: '৪' },
      { name: 'সর্বমোট', current_stock: '২০৪', mayBeTitle: 'সর্বমোট' },
    ],
  },
  {
    of: 'a brand called Total, sums between and below, and figures without a caption',
    list: [
      'SL | Brand | Product | MRP | Qty',
      '1  | Total | Drill   | 3800 | 3 pcs | 11400',
      '   |       | Total Care | 90 | 5 | 450',
      'Total |    |         |     | 8',
      '   |       | Total Qty |   | 8 pcs | ৳11,850/-',
    ],
    asks: [
      ['MRP', 'price'],
      ['Qty', 'current_stock'],
      ['Column 6', LEFT_OUT],
    ],
    rows: [
      { brand_name: 'Total', name: 'Drill', price: '3800', current_stock: '3 pcs' },
      { name: 'Total Care', price: '90', current_stock: '5' },
      { name: 'Total Qty', current_stock: '8 pcs', mayBeTitle: 'Total Qty' },
    ],
    unread: ['Total'],
  },
  {
    of: 'customers who have paid some of what they owed, one of them called Total',
    columns: CUSTOMER_COLUMNS,
    list: [
      'Name | Previous due | Paid | Due | Mobile',
      'Total | 900 | 400 | 500 | 01711000001',
      'Karim | 200 | | 200 |',
      'Total Due | | | 700',
    ],
    asks: [
      ['Previous due', LEFT_OUT],
      ['Paid', LEFT_OUT],
      ['Due', 'opening_balance'],
    ],
    rows: [
      { first_name: 'Total', phone: '01711000001', opening_balance: '500' },
      { first_name: 'Karim', opening_balance: '200' },
      { first_name: 'Total Due', opening_balance: '700', mayBeTitle: 'Total Due' },
    ],
  },
  {
    of: 'captions that say more than a known one, and another list below a title',
    columns: CUSTOMER_COLUMNS,
    list: [
      'Party | Village | Due | Due this month',
      'Karim | Mirpur | 500 | 700',
      'Bela | Mirpur | 0 | 90',
      'Suppliers',
      'Company | Phone no | Payable',
      'Akij | none | 9000',
    ],
    asks: [
      ['Due', LEFT_OUT],
      ['Due this month', 'opening_balance'],
    ],
    rows: [
      { first_name: 'Karim', opening_balance: '700' },
      { first_name: 'Bela', opening_balance: '90' },
      { first_name: 'Suppliers', mayBeTitle: 'Suppliers' },
    ],
    unread: ['the list below “Company, Phone no, Payable”'],
  },
  {
    of: 'sales above its captions, and amounts with a unit in the first column',
    list: ['| Sold today | | Price', 'Bags | Qty | Tk | Rate', '12 pcs | 3 | 150 | 50', '8 pcs | 4 | 80 | 20'],
    asks: [
      ['Bags', 'current_stock'],
      ['Sold today · Qty', LEFT_OUT],
      ['Sold today · Tk', LEFT_OUT],
      ['Price · Rate', 'price'],
    ],
    rows: [
      { current_stock: '12 pcs', price: '50' },
      { current_stock: '8 pcs', price: '20' },
    ],
  },
  {
    of: 'jars, which nobody knows as a unit, and goods that begin with a figure',
    list: ['Shelf | Rate | Left', '7 Up | 20 | 14 jar', 'Honey | 650 | nil', 'Sauce | 80 | 9 jar'],
    asks: [
      ['Rate', 'price'],
      ['Left', 'current_stock'],
    ],
    rows: [
      { name: '7 Up', price: '20', current_stock: '14 jar' },
      { name: 'Honey', price: '650', current_stock: 'nil' },
      { name: 'Sauce', price: '80', current_stock: '9 jar' },
    ],
  },
  {
    of: 'orders whose price may be that of all pieces',
    columns: ORDER_COLUMNS,
    list: ['Recipient name | Recipient phone | Item | Qty | Price', 'Mim | 01711000001 | SUGAR-1KG | 2 | 280'],
    asks: [
      ['Qty', 'quantity'],
      ['Price', LEFT_OUT],
    ],
    rows: [{ customer_name: 'Mim', customer_phone: '01711000001', product: 'SUGAR-1KG', quantity: '2' }],
  },
  {
    of: 'captions that were merged over two lines',
    columns: CUSTOMER_COLUMNS,
    list: ['Name | Mobile | Due |', 'Name | Mobile | Old | Now', 'Karim | 01711000001 | 200 | 500'],
    asks: [
      ['Due · Old', LEFT_OUT],
      ['Due · Now', 'opening_balance'],
    ],
    rows: [{ first_name: 'Karim', phone: '01711000001', opening_balance: '500' }],
  },
  {
    of: 'numbers of bills before names without a known caption',
    columns: CUSTOMER_COLUMNS,
    list: ['Bill | Guest | Phone', 'B-901 | Sadia | 01711000001', 'B-902 | Arif | 01711000002'],
    rows: [
      { first_name: 'Sadia', phone: '01711000001' },
      { first_name: 'Arif', phone: '01711000002' },
    ],
  },
  {
    of: 'a column without a caption, and nothing but words in the first row',
    columns: CUSTOMER_COLUMNS,
    list: ['Name | | Mobile', 'Karim | nil |', 'Rahima | nil | 01711000002', 'Bela | 5000 | 01711000003'],
    asks: [['Column 2', LEFT_OUT]],
    rows: [
      { first_name: 'Karim' },
      { first_name: 'Rahima', phone: '01711000002' },
      { first_name: 'Bela', phone: '01711000003' },
    ],
  },
])(
  'asks of a list with $of only what it does not say',
  ({ columns = products, list, asks = [], rows, unread = [] }) => {
    const brought = readTable(table(list), columns)
    // An empty key means that the column waits for an answer. Columns that were understood have a
    // key already and must not turn up here, so a case without asks proves that nothing was in
    // doubt.
    const open = brought.columns.filter(({ key }) => key === '')
    // Compared before the answers are given, because the next step takes them by position. A
    // question too many would otherwise end in a type error instead of a readable difference.
    expect(open.map(({ caption }) => caption)).toEqual(asks.map(([caption]) => caption))
    // Answers are keyed by the place of the column in the list, counted from 0. In the first case
    // Item is at 0, so the answers are 1: cost_price, 2: price, 3: LEFT_OUT, 4: current_stock and
    // 5: LEFT_OUT.
    const answers = Object.fromEntries(open.map(({ place }, at) => [place, asks[at][1]]))
    const said = sayColumns(brought, columns, answers)
    // The records are read from the answered list, not from the first one, whose open columns
    // still have no key.
    const read = readRecords(said, columns)
    // Blank cells are taken out, so that a case lists just what a row really holds. A dash for
    // nothing has to be blank by now too: Rope, with "—" as its stock, is left with a name and a
    // price.
    const filled = read.rows.map((row) => Object.fromEntries(Object.entries(row).filter(([, value]) => value !== '')))
    // The values are still texts as the shop wrote them, such as "৫০" or "3 pcs". Turning them
    // into figures is the work of readValue, later in the import.
    expect({ rows: filled, unread: read.unread }).toEqual({ rows, unread })
  },
)

// Each case gives the captions, one answer by its place, and the keys expected afterwards, where
// an empty one still waits. Once Rate is the price, Qty can be taken as the stock; once Rate is
// left out, Qty is open again. Calling Price the cost settles both Sell Price and Qty. Calling
// Opening the stock settles nothing else, so Buy, Sell and Closing go on waiting.
test.each<[string, Record<number, string>, string[]]>([
  ['Item | Rate | Qty', { 1: 'price' }, ['name', 'price', 'current_stock']],
  // Whatever "Rate" is, it may change what "Qty" means.
  ['Item | Rate | Qty', { 1: LEFT_OUT }, ['name', LEFT_OUT, '']],
  ['Item | Price | Sell Price | Qty', { 1: 'cost_price' }, ['name', 'cost_price', 'price', 'current_stock']],
  // Pieces that were bought and sold.
  ['Item | Opening | Buy | Sell | Closing', { 1: 'current_stock' }, ['name', 'current_stock', '', '', '']],
])('goes on by the captions of "%s" once %o makes them clear', (captions, said, keys) => {
  // The expected keys serve here just for their number, to make one row as wide as the captions.
  // Four columns give "Glass|20|40|60": a name first, then figures that all differ.
  const list = readTable(table([captions, keys.map((_, at) => (at === 0 ? 'Glass' : at * 20)).join('|')]), products)
  const { columns } = sayColumns(list, products, said)
  // All columns are compared, not just the answered one, so a key that changes by mistake in a
  // neighbour is noticed.
  expect(columns.map(({ key }) => key)).toEqual(keys)
})

test('a figure that was merged over three sizes counts once, and the name for each of them', async () => {
  const { utils, write } = await loadSpreadsheetReader()
  // The first column is blank all the way down, so the captions begin in B. Merged cells hold
  // their value in the top left cell alone and the others are null, which leaves the third row
  // without any value of its own.
  const sheet = utils.aoa_to_sheet([
    [null, 'Product Name', 'Selling Price', 'Initial Stock'],
    [null, 'PVC pipe', 80, '14 pcs'],
    [null, null, null, null],
    [null, null, 95, null],
  ])
  // The name covers rows 2 to 4, the price 80 rows 2 and 3, and the stock all three rows. Row 4
  // has its own price of 95.
  sheet['!merges'] = ['B2:B4', 'C2:C3', 'D2:D4'].map(utils.decode_range)
  const content = write({ SheetNames: ['Pipes'], Sheets: { Pipes: sheet } }, { bookType: 'xlsx', type: 'array' })
  // An entity label and columns are all that is passed here; the draft key and the create function
  // of a full configuration play no part in reading a file.
  const kind = { entityLabel: 'Product', columns: products }
  // The name is repeated, since each size needs one. The stock stands in the first row alone:
  // repeated, 14 pieces would become 42. The price of 80 isn't repeated either, so the second row
  // has a blank price, and that row exists just because of its merged name. Finding rows at once
  // also shows that no caption had to be asked about.
  expect(await importFile(new File([content], 'pipes.xlsx'), kind)).toHaveProperty('rows', [
    { name: 'PVC pipe', price: '80', current_stock: '14 pcs' },
    { name: 'PVC pipe', price: '', current_stock: '' },
    { name: 'PVC pipe', price: '95', current_stock: '' },
  ])
})
