import { expect, test } from 'vitest'
import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { productColumns } from '@/data/catalogue/products-bulk'
import { CUSTOMER_COLUMNS } from '@/data/customers/customers-bulk'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { importFile } from './import-file'
import { parseRows } from './read-table'

const products = productColumns(true)

/** "a | b" for each row, as shops write their lists by hand. */
const table = (rows: string[]) => rows.map((row) => row.split('|').map((cell) => cell.trim()))

interface OldList {
  of: string
  columns?: BulkColumn[]
  list: string[]
  /** What is read of each row. Whatever isn't listed is empty. */
  rows: Record<string, string>[]
  unread?: string[]
}

test.each<OldList>([
  {
    of: 'prices below a common caption, and a stock in two places',
    list: [
      'Item | Price (Tk) |      |           | Stock |',
      '     | Buy        | Sell | Wholesale | Shop  | Godown',
      'Saw  | 250        | 320  | 300       | 4     | 60',
      'Total Qty |       |      |           | 4     | 60',
    ],
    rows: [
      { name: 'Saw', cost_price: '250', price: '320' },
      { name: 'Total Qty', mayBeTitle: 'Total Qty' },
    ],
    unread: ['Wholesale', 'Shop', 'Godown'],
  },
  {
    of: 'the same for somebody who may not see costs',
    columns: productColumns(false),
    list: ['Item | Price |', '| Buy | Sell', 'Saw | 250 | 320'],
    rows: [{ name: 'Saw', price: '320' }],
    unread: ['Buy'],
  },
  {
    of: 'a rate that may be what was paid',
    columns: productColumns(false),
    list: ['Item | Buy Price | Rate', 'Saw | 250 | 320'],
    rows: [{ name: 'Saw' }],
    unread: ['Buy Price', 'Rate'],
  },
  {
    of: 'a register of what came and went',
    list: [
      'Item | Opening Stock | Purchase |      | Sale |      | Closing Stock',
      '     |               | Qty      | Rate | Qty  | Rate |',
      'Nuts | 50            | 100      | 4    | 110  | 6    | 40',
    ],
    rows: [{ name: 'Nuts', cost_price: '4', price: '6', current_stock: '40' }],
    unread: ['Opening Stock', 'Purchase Qty', 'Sale Qty'],
  },
  {
    of: 'what a word in brackets changes, and what it does not',
    list: [
      'Item | Price (Purchase) | Price (Sale) | Stock (Godown) | Opening Stock (pcs)',
      'Soap | 40               | 50           | 300            | 12',
    ],
    rows: [{ name: 'Soap', cost_price: '40', price: '50', current_stock: '12' }],
    unread: ['Stock (Godown)'],
  },
  {
    of: 'captions that go on below, and dashes for nothing',
    list: [
      'Item | Selling | Cost  | Opening',
      '| Price | Price (Tk) | Stock (pcs)',
      'Rope | 40 | - | —',
      'Hook | 15 | 9 | 30',
    ],
    rows: [
      { name: 'Rope', price: '40' },
      { name: 'Hook', price: '15', cost_price: '9', current_stock: '30' },
    ],
  },
  {
    of: 'nothing but names',
    list: ['Product', 'Rope', 'Total Care', 'Total'],
    rows: [{ name: 'Rope' }, { name: 'Total Care' }, { name: 'Total', mayBeTitle: 'Total' }],
  },
  {
    of: 'products as they are exported here',
    list: [
      'Product | SKU | Price | Stock | Sold | Image URL | Gallery URLs',
      'Rope | R-1 | 40 | 7 | 2 | https://shop.test/rope.jpg | https://shop.test/knot.jpg',
    ],
    rows: [{ name: 'Rope', sku: 'R-1', price: '40', current_stock: '7', image_urls: 'https://shop.test/rope.jpg' }],
    unread: ['Sold', 'Gallery URLs'],
  },
  {
    of: 'units below their captions',
    list: ['Item | Price | Stock', '| (Tk) | (pcs)', 'Rope | 40 | 7'],
    rows: [{ name: 'Rope', price: '40', current_stock: '7' }],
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
    unread: ['ক্রমিক'],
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
    rows: [
      { brand_name: 'Total', name: 'Drill', price: '3800', current_stock: '3 pcs' },
      { name: 'Total Care', price: '90', current_stock: '5' },
      { name: 'Total Qty', current_stock: '8 pcs', mayBeTitle: 'Total Qty' },
    ],
    unread: ['SL', 'Column F', 'Total'],
  },
  {
    of: 'two prices of one name, of which the later one counts',
    list: ['Product | Price | Price | MRP', 'Shirt | 900 | 1100 | 1200'],
    rows: [{ name: 'Shirt', price: '1100' }],
    unread: ['Price', 'MRP'],
  },
  {
    of: 'customers with their dues, one of them called Total',
    columns: CUSTOMER_COLUMNS,
    list: ['Name | Due | Mobile', 'Total | 500 | 01711000001', 'Karim | 200 |', 'Total Due | 700'],
    rows: [
      { first_name: 'Total', phone: '01711000001', opening_balance: '500' },
      { first_name: 'Karim', opening_balance: '200' },
      { first_name: 'Total Due', opening_balance: '700', mayBeTitle: 'Total Due' },
    ],
  },
  {
    of: 'a column without a caption, and nothing but words in the first row',
    columns: CUSTOMER_COLUMNS,
    list: ['Name | | Mobile', 'Karim | regular |', 'Rahima | 5 visits | 01711000002', 'Bela | 3 | 01711000003'],
    rows: [
      { first_name: 'Karim' },
      { first_name: 'Rahima', phone: '01711000002' },
      { first_name: 'Bela', phone: '01711000003' },
    ],
    unread: ['Column B'],
  },
  {
    of: 'a single known caption beside one over figures',
    columns: CUSTOMER_COLUMNS,
    list: ['Name | Bill', 'Karim | 500', 'Rahima | 700'],
    rows: [{ first_name: 'Karim' }, { first_name: 'Rahima' }],
    unread: ['Bill'],
  },
])('reads a list with $of', ({ columns = products, list, rows, unread = [] }) => {
  const read = parseRows(table(list), columns)
  const filled = read.rows.map((row) => Object.fromEntries(Object.entries(row).filter(([, value]) => value !== '')))
  expect({ rows: filled, unread: read.unread }).toEqual({ rows, unread })
})

test('a figure that was merged over three sizes counts once, and the name for each of them', async () => {
  const { utils, write } = await loadSpreadsheetReader()
  const sheet = utils.aoa_to_sheet([
    [null, 'Product', 'Price', 'Stock'],
    [null, 'PVC pipe', 80, '14 pcs'],
    [null, null, null, null],
    [null, null, 95, null],
  ])
  sheet['!merges'] = ['B2:B4', 'C2:C3', 'D2:D4'].map(utils.decode_range)
  const content = write({ SheetNames: ['Pipes'], Sheets: { Pipes: sheet } }, { bookType: 'xlsx', type: 'array' })
  expect(await importFile(new File([content], 'pipes.xlsx'), { entityLabel: 'Product', columns: products })).toEqual([
    { name: 'PVC pipe', price: '80', current_stock: '14 pcs' },
    { name: 'PVC pipe', price: '', current_stock: '' },
    { name: 'PVC pipe', price: '95', current_stock: '' },
  ])
})
