import type { Product } from '@/data/catalogue/products'
import type { StockTransfer } from '@/data/inventory/inventory'
import type { VariantChoice } from '@/inventory/goods/variant-picker'
import { idOrNull, textOf } from '@/ui/field-texts'
import type { useRecordForm } from '@/ui/form/record-form'
import { isBarcode } from '@/ui/scan/barcode'

/** What a screen wants to move. */
export interface ShiftTarget {
  /** 0 leaves the choice of products to the user. */
  product_id: number
  product_variant_id?: number | null
  /** Given where the goods are known but not their variant: the user says which one. */
  variants?: VariantChoice[]
  label: string
  from_warehouse_id?: number
  to_warehouse_id?: number
  /** What the source is taken to hold until it has been checked. */
  available?: number
}

export interface ShiftLine {
  id: string
  /** Ids are texts, empty while nothing is chosen. */
  variantId: string
  quantity: string
}

export interface ShiftGroup {
  id: string
  product: Product | null
  lines: ShiftLine[]
}

export interface ShiftStockForm {
  from: string
  to: string
  reason: string
  /** Of the single item, with its variant. */
  variantId: string
  quantity: string
  /** The products that the user picks. */
  groups: ShiftGroup[]
}

export const newLine = (): ShiftLine => ({ id: crypto.randomUUID(), variantId: '', quantity: '1' })
export const newGroup = (): ShiftGroup => ({ id: crypto.randomUUID(), product: null, lines: [newLine()] })

export const startShift = (target: ShiftTarget | null): ShiftStockForm => ({
  from: textOf(target?.from_warehouse_id),
  to: textOf(target?.to_warehouse_id),
  reason: '',
  variantId: textOf(target?.product_variant_id),
  quantity: '1',
  groups: [newGroup()],
})

interface PlannedTransfer {
  /** Of the line that asks for it. */
  line?: string
  transfer: StockTransfer
}

/** What has to be moved, in the order of the form. Lines without a product or a quantity ask for nothing. */
export function plannedTransfers(target: ShiftTarget, form: ShiftStockForm): PlannedTransfer[] {
  const where = { from_warehouse_id: Number(form.from), to_warehouse_id: Number(form.to) }
  if (!form.from || !form.to || form.from === form.to) return []
  const plan = (product_id: number, { variantId, quantity }: Omit<ShiftLine, 'id'>, line?: string) => ({
    line,
    transfer: {
      product_id,
      product_variant_id: idOrNull(variantId),
      ...where,
      quantity: Number(quantity),
      reason: form.reason || undefined,
    },
  })
  const planned = target.product_id
    ? target.variants?.length && !form.variantId
      ? []
      : [plan(target.product_id, form)]
    : form.groups.flatMap(({ product, lines }) => (product ? lines.map((line) => plan(product.id, line, line.id)) : []))
  return planned.filter(({ transfer }) => transfer.quantity > 0)
}

/** Whether a code was scanned where a quantity belongs. */
export const holdsBarcode = ({ quantity, groups }: ShiftStockForm) =>
  [quantity, ...groups.flatMap(({ lines }) => lines.map((line) => line.quantity))].some(isBarcode)

/** The form without the lines whose goods have been moved. */
export function withoutLines(groups: ShiftGroup[], moved: Set<string | undefined>): ShiftGroup[] {
  const left = groups
    .map((group) => ({ ...group, lines: group.lines.filter((line) => !moved.has(line.id)) }))
    .filter((group) => group.lines.length > 0)
  return left.length > 0 ? left : [newGroup()]
}

export type ShiftForm = ReturnType<typeof useRecordForm<ShiftStockForm>>
