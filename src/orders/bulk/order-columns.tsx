/*
 * Describes the cells of one row in the bulk order grid: how each is typed, which other captions
 * it goes by, when it is required, what is wrong with it and how its value reads in words. Many
 * rules look at the whole row rather than at their own cell: a pickup lifts the demand for
 * recipient and place, and lines under `items` lift the one for `product`. The discount is held
 * against the worth of the row, which is known only once each of its lines has a typed price.
 */
import { type BulkCells, type BulkColumn, CAPTIONS, PLACE_CELLS } from '@/data/bulk/bulk-entry'
import { ORDER_LINK_CHANNELS } from '@/data/orders/order-links'
import { ORDER_STATUSES } from '@/data/orders/order-status'
import { titleize } from '@/data/orders/order-wording'
import { countOf } from '@/lib/count-of'
import { sumMoney } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'
import { SkuCombobox } from './sku-combobox'

const isPickup = (cells: BulkCells) => cells.fulfillment_type === 'pickup'
/**
 * A typed 0 is not missing, because the value becomes text before it is tested: 0 gives "0", while
 * null, undefined and blanks give the empty text.
 */
const isMissing = (value: unknown) => String(value ?? '').trim() === ''
const hasLines = ({ items }: BulkCells) => Array.isArray(items) && items.length > 0

/**
 * Tells of negative amounts only: an empty text counts as 0 and passes, and so does text that
 * isn't a number, since NaN is not below 0.
 */
const notBelowZero = (key: string) => (cells: BulkCells) =>
  Number(cells[key]) < 0 ? 'Type an amount of 0 or more.' : undefined

/** What goods and delivery come to, where the row itself says so: prices left to the catalogue are the server's. */
function worthOf(cells: BulkCells) {
  // The row is itself the first line, but only if it names a product. Otherwise a row that starts
  // straight into `items` would count an empty line without a price.
  const lines = [...(isMissing(cells.product) ? [] : [cells]), ...(hasLines(cells) ? (cells.items as BulkCells[]) : [])]
  // One line without a price leaves the whole sum unknown. A partial sum would be too low and
  // would refuse discounts that are fine.
  if (lines.length === 0 || lines.some(({ price }) => isMissing(price))) return
  // An empty quantity means one piece: 2 at 500 and an unnumbered one at 300 give 1000 and 300,
  // and with a delivery charge of 80 the row is worth 1380.
  const goods = lines.map(({ price, quantity }) => Number(price) * Number(isMissing(quantity) ? 1 : quantity))
  return sumMoney([...goods, isPickup(cells) ? 0 : Number(cells.shipping)])
}

function discountProblem(cells: BulkCells) {
  const worth = worthOf(cells)
  // A discount equal to the worth still passes: against 1380, 1380 is accepted and 1381 is not.
  // Where the worth is unknown, only the sign of the discount is tested.
  if (worth === undefined || !(Number(cells.discount) > worth)) return notBelowZero('discount')(cells)
  return `At most ${formatExactCurrency(worth)} can be taken off: what goods and delivery come to.`
}

/** An order that is sent without a charge can't ask for one afterwards. */
export function freeDeliveries(rows: BulkCells[]) {
  // Only an empty charge counts, not a typed zero: deliveries with '', '0' and '80' make one.
  // Pickups are left out whatever their charge says.
  const free = rows.filter((cells) => !isPickup(cells) && isMissing(cells.shipping)).length
  return free > 0 ? `${countOf(free, 'order')} without a delivery charge` : undefined
}

/**
 * Only the label is reworded. The value keeps its underscores, as it is what the cell stores.
 */
const optionsOf = (values: readonly string[]) =>
  values.map((value) => ({ value, label: titleize(value.replaceAll('_', ' ')) }))

/**
 * Shared by the flat product column and the product field of `items`, so both pick in the same
 * way. A false `invalid` becomes undefined, which leaves the attribute out.
 */
const productCell: BulkColumn['cell'] = ({ value, onChange, invalid, label }) => (
  <SkuCombobox value={String(value)} onChange={onChange} aria-label={label} aria-invalid={invalid || undefined} />
)

export const ORDER_COLUMNS: BulkColumn[] = [
  {
    key: 'fulfillment_type',
    label: 'Order type',
    type: 'select',
    required: true,
    default: 'delivery',
    options: [
      { value: 'delivery', label: 'Delivery' },
      { value: 'pickup', label: 'In-store (pickup)' },
    ],
    example: 'delivery',
  },
  {
    key: 'customer_name',
    label: 'Customer name',
    alsoCalled: CAPTIONS.name,
    required: true,
    requiredUnless: isPickup,
    example: 'Nusrat Jahan',
  },
  {
    key: 'customer_phone',
    label: 'Customer phone',
    alsoCalled: CAPTIONS.phone,
    type: 'phone',
    required: true,
    requiredUnless: isPickup,
    example: '+8801712345678',
  },
  {
    key: 'address',
    label: 'Delivery address',
    alsoCalled: CAPTIONS.address,
    required: true,
    requiredUnless: isPickup,
    example: 'House 12, Road 5',
  },
  {
    key: 'district_id',
    label: 'District / Upazila',
    type: 'location',
    internalOnly: true,
    // The cells tested are `district` and `city`, yet the message belongs to this column. One of
    // the two missing is enough to raise it.
    check: (cells) =>
      !isPickup(cells) && (isMissing(cells.district) || isMissing(cells.city))
        ? 'District and upazila are required for a delivery order'
        : undefined,
  },
  ...PLACE_CELLS,
  {
    key: 'product',
    label: 'Product',
    alsoCalled: ['SKU', 'Product code', 'Item', 'পণ্য'],
    required: true,
    requiredUnless: hasLines,
    cell: productCell,
  },
  {
    key: 'quantity',
    label: 'Quantity',
    alsoCalled: ['Qty', 'পরিমাণ'],
    type: 'number',
    counts: true,
    example: '1',
    inWords: (count) => `${count} ordered`,
  },
  {
    key: 'price',
    label: 'Unit price override',
    // "Price" may be what all pieces cost together.
    alsoCalled: ['Unit price'],
    type: 'number',
    example: '',
    // `price` comes in already worded, so the sum is worked out from the raw cells: 3 at 250 adds
    // 750 together. A single piece gets no sum, nor does a product of 0 or NaN, as both are falsy.
    inWords: (price, cells) => {
      const together = Number(cells.quantity) * Number(cells.price)
      return `${price} a piece${Number(cells.quantity) > 1 && together ? `, ${formatExactCurrency(together)} together` : ''}`
    },
  },
  {
    key: 'items',
    label: 'Additional products',
    type: 'lines',
    addLabel: 'Add another product',
    fields: [
      { key: 'product', label: 'Product', required: true, cell: productCell },
      { key: 'quantity', label: 'Qty', type: 'number', counts: true },
      { key: 'price', label: 'Unit price', type: 'number' },
    ],
  },
  {
    key: 'discount',
    label: 'Discount',
    type: 'number',
    example: '0',
    check: discountProblem,
    inWords: (discount) => `${discount} off`,
  },
  {
    key: 'shipping',
    label: 'Delivery charge',
    alsoCalled: ['Delivery', 'Delivery fee', 'Shipping', 'Shipping charge', 'Courier charge', 'ডেলিভারি চার্জ'],
    // Tells that an empty charge means free delivery, which would make no sense on a pickup.
    placeholder: (cells) => (isPickup(cells) ? undefined : '0.00 (free delivery)'),
    type: 'number',
    example: '80',
    check: notBelowZero('shipping'),
    inWords: (charge) => `${charge} for delivery`,
  },
  { key: 'note', label: 'Note', example: 'Call before delivery' },
  { key: 'status', label: 'Status', type: 'select', options: optionsOf(ORDER_STATUSES), example: 'pending' },
  { key: 'channel', label: 'Channel', type: 'select', options: optionsOf(ORDER_LINK_CHANNELS), example: 'facebook' },
]
