import * as z from 'zod/mini'
import type { StockAdjustmentBody, WasteInput } from '@/data/inventory/inventory'
import { plainDigits } from '@/lib/digits'
import { toNumber } from '@/lib/money'
import { idOrNull } from '@/ui/field-texts'
import { filled } from '@/ui/form/rules'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'

/** A quantity that somebody types to change stock by hand. */
export const wholeQuantity = z.pipe(
  z.pipe(z.string(), z.transform(plainDigits)),
  z.string().check(
    z.refine((text) => text !== '', { error: 'Enter a quantity', abort: true }),
    z.refine((text) => /^\d+$/.test(text) && Number(text) > 0, 'Enter a whole quantity above zero'),
    z.refine((text) => !isBarcode(text), BARCODE_TYPED),
  ),
)

/** What one unit costs, empty where nobody says. */
export const unitCost = z.string().check(z.refine((text) => !isBarcodeAmount(text), BARCODE_FOR_AMOUNT))

/** Ids are texts, empty while nothing is chosen. */
const fields = {
  product_id: filled('Select a product'),
  product_variant_id: z.string(),
  warehouse_id: z.string(),
  direction: z.enum(['in', 'out']),
  quantity: wholeQuantity,
  unit_cost: unitCost,
  reason: z.string(),
  sync_to_accounts: z.boolean(),
}

export const adjustmentRules = z.object(fields)
export const wasteRules = z.object({ ...fields, reason: filled('A reason is required for waste') })

export type AdjustmentValues = z.infer<typeof adjustmentRules>

const placeOf = ({ product_id, product_variant_id, warehouse_id }: AdjustmentValues) => ({
  product_id: Number(product_id),
  product_variant_id: idOrNull(product_variant_id),
  warehouse_id: idOrNull(warehouse_id),
})

export const wasteBody = (values: AdjustmentValues): WasteInput => ({
  ...placeOf(values),
  quantity: Number(values.quantity),
  reason: values.reason.trim(),
})

/** What is recorded in the accounts says its direction by the type; else the quantity is signed. */
export function adjustmentBody(values: AdjustmentValues): StockAdjustmentBody {
  const { direction, sync_to_accounts, unit_cost } = values
  const quantity = Number(values.quantity)
  return {
    ...placeOf(values),
    ...(sync_to_accounts
      ? { type: direction, quantity, reference_type: 'product', sync_to_accounts }
      : { type: 'adjustment', quantity: direction === 'in' ? quantity : -quantity }),
    unit_cost: unit_cost ? toNumber(unit_cost) : undefined,
    reason: values.reason.trim() || undefined,
  }
}
