import { type BulkCells, type BulkColumn, CAPTIONS } from '@/data/bulk-entry'
import { ORDER_LINK_CHANNELS } from '@/data/order-links'
import { ORDER_STATUSES } from '@/data/order-status'
import { titleize } from '@/data/order-wording'
import { SkuCombobox } from './sku-combobox'

const isPickup = (cells: BulkCells) => cells.fulfillment_type === 'pickup'
const isMissing = (value: unknown) => String(value ?? '').trim() === ''
const hasLines = ({ items }: BulkCells) => Array.isArray(items) && items.length > 0

const optionsOf = (values: readonly string[]) =>
  values.map((value) => ({ value, label: titleize(value.replaceAll('_', ' ')) }))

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
    validate: (cells) =>
      !isPickup(cells) && (isMissing(cells.district) || isMissing(cells.city))
        ? 'District and upazila are required for a delivery order'
        : undefined,
  },
  { key: 'upazila_id', label: 'Upazila id', type: 'hidden', internalOnly: true },
  { key: 'district', label: 'District name', alsoCalled: CAPTIONS.district, type: 'hidden', example: 'Dhaka' },
  {
    key: 'city',
    label: 'Upazila name',
    alsoCalled: CAPTIONS.upazila,
    type: 'hidden',
    jsonKey: 'upazila',
    example: 'Dhanmondi',
  },
  {
    key: 'product',
    label: 'Product',
    alsoCalled: ['SKU', 'Product code'],
    required: true,
    requiredUnless: hasLines,
    cell: productCell,
  },
  { key: 'quantity', label: 'Quantity', alsoCalled: ['Qty', 'পরিমাণ'], type: 'number', example: '1' },
  { key: 'price', label: 'Unit price override', type: 'number', example: '' },
  {
    key: 'items',
    label: 'Additional products',
    type: 'lines',
    addLabel: 'Add another product',
    fields: [
      { key: 'product', label: 'Product', required: true, cell: productCell },
      { key: 'quantity', label: 'Qty', type: 'number' },
      { key: 'price', label: 'Unit price', type: 'number' },
    ],
  },
  { key: 'discount', label: 'Discount', type: 'number', example: '0' },
  { key: 'shipping', label: 'Delivery charge', type: 'number', example: '80' },
  { key: 'note', label: 'Note', example: 'Call before delivery' },
  { key: 'status', label: 'Status', type: 'select', options: optionsOf(ORDER_STATUSES), example: 'pending' },
  { key: 'channel', label: 'Channel', type: 'select', options: optionsOf(ORDER_LINK_CHANNELS), example: 'facebook' },
]
