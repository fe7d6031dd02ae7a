/*
 * Checks the form's values before a save and lists each problem with the path of its field, a text
 * for that field and, for some, a notice to be shown elsewhere. An empty list means that the
 * product may be saved. Most checks guard against empty fields and against a barcode scanned into
 * a number field. Variations and wholesale tiers are looked at only where the product uses them.
 */
import { NO_VARIATIONS } from '@/data/catalogue/products'
import { optionalNumber } from '@/ui/field-texts'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'
import { type ProductValues, tiersInUse } from './product-values'
import type { VariationRow } from './variations/variation-row'
import { checkWholesaleTiers } from './wholesale/wholesale-tiers'

export interface Problem {
  /** Where it stands: "variants.3.price". */
  field: string
  /** What the field says. */
  message: string
  /** What is told besides, for what may lie far from the save button. */
  notice?: string
}

const NAME = 'Product name is required'
const PRICE = 'Selling price is required'
/** Besides the price: a scanner types into whatever field has the focus. */
const AMOUNTS = ['discount_price', 'cost_price', 'wholesale_price', 'extra_shipping_fee'] as const

/** What keeps a product from being saved, from the top of the form to its bottom. */
export function productProblems(values: ProductValues): Problem[] {
  const problems: Problem[] = []
  const isVariable = values.product_type === 'variable'
  if (!values.name.trim()) problems.push({ field: 'name', message: NAME, notice: NAME })
  // A variable product may leave this empty, as its rows have prices of their own. What has been
  // typed is checked for both kinds.
  if (!values.price.trim()) {
    if (!isVariable) problems.push({ field: 'price', message: PRICE, notice: PRICE })
  } else if (!isAmount(values.price)) problems.push({ field: 'price', message: 'Enter a valid price' })
  for (const field of AMOUNTS) {
    if (isBarcodeAmount(values[field])) problems.push({ field, message: BARCODE_FOR_AMOUNT })
  }
  // The units of a variable product stand in its rows, where `variationProblem` looks at them.
  if (!isVariable && isBarcode(values.current_stock)) problems.push({ field: 'current_stock', message: BARCODE_TYPED })
  if (values.track_inventory && isBarcode(values.low_stock_threshold)) {
    problems.push({
      field: 'low_stock_threshold',
      message: BARCODE_TYPED,
      notice: `Low Stock Threshold: ${BARCODE_TYPED}`,
    })
  }
  if (isVariable) {
    if (values.variants.length === 0)
      problems.push({ field: 'variants', message: NO_VARIATIONS, notice: NO_VARIATIONS })
    problems.push(...values.variants.flatMap(variationProblem))
  }
  // `tiersInUse` drops the tiers of variants that are gone. Without it, an unfinished tier that
  // the form no longer shows could block the save.
  if (values.wholesale_enabled && Object.keys(checkWholesaleTiers(tiersInUse(values))).length > 0) {
    const message = 'Fix the wholesale tier errors before saving'
    problems.push({ field: 'tiers', message, notice: message })
  }
  return problems
}

/**
 * An empty text counts as -1 and fails, "0" passes, and so does any positive number that does not
 * look like a barcode.
 */
const isAmount = (typed: string) => (optionalNumber(typed) ?? -1) >= 0 && !isBarcodeAmount(typed)

/**
 * Reports one problem per row at most: price, then stock, then discount. The position becomes part
 * of the path, so it has to be the row's index in `variants`.
 */
function variationProblem({ name, price, discount_price, stock }: VariationRow, position: number): Problem[] {
  const notice = `Variation "${name || 'Untitled'}" needs a valid price (discount ≤ price)`
  if (!isAmount(price)) return [{ field: `variants.${position}.price`, message: 'Enter a valid price', notice }]
  if (isBarcode(stock)) {
    return [
      { field: `variants.${position}.stock`, message: BARCODE_TYPED, notice: `Variation "${name}": ${BARCODE_TYPED}` },
    ]
  }
  // The price is known to be a number by now. An empty discount counts as 0 and passes; 5 against
  // 5 passes too, and 6 against 5 is refused.
  if ((optionalNumber(discount_price) ?? 0) <= Number(price)) return []
  return [{ field: `variants.${position}.discount_price`, message: 'Above the price', notice }]
}
