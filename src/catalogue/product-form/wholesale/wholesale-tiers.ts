import type { WholesaleTier, WholesaleTierInput } from '@/data/catalogue/products'
import { optionalNumber, textOf } from '@/ui/field-texts'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'

/** A price for larger quantities while it is edited: texts as typed. */
export interface TierRow {
  /** Null: the tier holds for the whole product. */
  product_variant_id: number | null
  min_qty: string
  /** Empty: no upper bound. */
  max_qty: string
  price: string
}

export const emptyTierRow = (product_variant_id: number | null = null): TierRow => ({
  product_variant_id,
  min_qty: '',
  max_qty: '',
  price: '',
})

export const tierRowsFrom = (tiers: WholesaleTier[]): TierRow[] =>
  tiers.map(({ product_variant_id, min_qty, max_qty, price }) => ({
    product_variant_id,
    min_qty: textOf(min_qty),
    max_qty: textOf(max_qty),
    price,
  }))

export const tiersToInput = (rows: TierRow[]): WholesaleTierInput[] =>
  rows.map(({ product_variant_id, min_qty, max_qty, price }) => ({
    product_variant_id,
    min_qty: Number(min_qty),
    max_qty: optionalNumber(max_qty) ?? null,
    price: Number(price),
  }))

/** What is wrong with each tier, by its position. The tiers of one variant, or of the product, share no quantity. */
export function checkWholesaleTiers(rows: TierRow[]): Record<number, string> {
  const problems: Record<number, string> = {}
  const scopes = new Map<number | null, { position: number; from: number; to: number }[]>()
  for (const [position, row] of rows.entries()) {
    const problem = problemWith(row)
    if (problem) problems[position] = problem
    const scope = scopes.get(row.product_variant_id) ?? []
    scope.push({
      position,
      from: optionalNumber(row.min_qty) ?? 0,
      to: optionalNumber(row.max_qty) ?? Number.POSITIVE_INFINITY,
    })
    scopes.set(row.product_variant_id, scope)
  }
  for (const scope of scopes.values()) {
    scope.sort((a, b) => a.from - b.from)
    for (const [place, { position, from, to }] of scope.entries()) {
      if (place > 0 && from <= scope[place - 1].to) problems[position] = 'Overlaps another tier'
      if (to === Number.POSITIVE_INFINITY && place < scope.length - 1) {
        problems[position] = 'Open-ended tier must be last'
      }
    }
  }
  return problems
}

function problemWith({ min_qty, max_qty, price }: TierRow) {
  if (isBarcode(min_qty) || isBarcode(max_qty)) return BARCODE_TYPED
  const from = optionalNumber(min_qty)
  if (from === undefined || from < 1) return 'Min qty must be ≥ 1'
  if (!((optionalNumber(price) ?? -1) >= 0)) return 'Price required'
  if (isBarcodeAmount(price)) return BARCODE_FOR_AMOUNT
  if ((optionalNumber(max_qty) ?? from) < from) return 'Max must be ≥ min'
}
