/*
 * Turns the texts and choices of the product form into the record that is sent, for new and stored
 * products alike. Fields that nobody typed are first filled from others through helpers such as
 * `slugOf` and `barcodeOf`. Optional fields are then compared with what the form was opened with,
 * which tells an emptied field from one that never held anything. Variants and tiers are converted
 * by their own modules, and an opening stock is added for new products only.
 */
import type { MediaRef } from '@/data/catalogue/media'
import type { ProductInput } from '@/data/catalogue/products'
import { clearable, idOrNull, optionalNumber } from '@/ui/field-texts'
import { slugify } from '@/ui/slug'
import {
  barcodeOf,
  metaDescriptionOf,
  metaTitleOf,
  type ProductValues,
  slugOf,
  socialImageOf,
  tiersInUse,
} from './product-values'
import { variantsToInput } from './variations/variation-row'
import { tiersToInput } from './wholesale/wholesale-tiers'

/** The record as the server takes it. `opened` is what the form of a stored product began with. */
export function productBody(values: ProductValues, opened?: ProductValues): ProductInput {
  const isSimple = values.product_type === 'simple'
  // A field emptied by the user becomes null, one that was empty from the start stays undefined. A
  // barcode "880" that is deleted gives null; on a new product an empty barcode gives undefined.
  const text = (typed: string, was?: string | null) => clearable(typed || undefined, typed, was ?? '')
  // The same rule for amounts. The typed text goes along with the number, because an undefined
  // number alone does not tell whether something was emptied.
  const number = (field: 'weight' | 'extra_shipping_fee' | 'low_stock_threshold' | PriceField) =>
    clearable(optionalNumber(values[field]), values[field], opened?.[field])
  // An empty price goes out as 0, and `productProblems` lets that happen only for a variable
  // product, whose rows have their own prices. Variants and tiers are sent as empty lists when
  // they do not apply, not left out.
  return {
    name: values.name.trim(),
    slug: slugify(slugOf(values)) || undefined,
    price: optionalNumber(values.price) ?? 0,
    product_type: values.product_type,
    short_description: text(values.short_description, opened?.short_description),
    description: text(values.description, opened?.description),
    category_id: idOrNull(values.category_id),
    brand_id: idOrNull(values.brand_id),
    tax_rate_id: idOrNull(values.tax_rate_id),
    tax_inclusive: values.tax_inclusive,
    supplier_id: idOrNull(values.supplier_id),
    warehouse_id: idOrNull(values.warehouse_id),
    sku: text(values.sku, opened?.sku),
    barcode: text(barcodeOf(values), opened?.barcode),
    weight: number('weight'),
    unit: values.unit,
    extra_shipping_fee: number('extra_shipping_fee'),
    channels: values.channels,
    discount_price: number('discount_price'),
    cost_price: number('cost_price'),
    wholesale_price: number('wholesale_price'),
    wholesale_enabled: values.wholesale_enabled,
    track_inventory: values.track_inventory,
    ...trackingOf(values),
    stock_status: values.stock_status,
    low_stock_threshold: number('low_stock_threshold'),
    meta_title: text(metaTitleOf(values), opened?.meta_title),
    meta_description: text(metaDescriptionOf(values), opened?.meta_description),
    is_active: values.is_active,
    label_ids: values.label_ids,
    media_ids: idsOf([values.thumbnail, ...values.gallery, socialImageOf(values)]),
    variants: isSimple ? [] : variantsToInput(values.variants, opened?.variants),
    wholesale_price_tiers: values.wholesale_enabled ? tiersToInput(tiersInUse(values)) : [],
    ...(!opened && openingStockOf(values)),
  }
}

/**
 * The prices that may be empty. The selling price is not among them, as it is always sent as a
 * number.
 */
type PriceField = 'discount_price' | 'cost_price' | 'wholesale_price'

/** Left to the server until one of the two was chosen. */
const trackingOf = ({ tracks_expiry, tracks_serial }: ProductValues) =>
  tracks_expiry === null && tracks_serial === null
    ? {}
    : { tracks_expiry: Boolean(tracks_expiry), tracks_serial: Boolean(tracks_serial) }

/** A picture that stands in two places is kept once. */
const idsOf = (pictures: (MediaRef | null)[]) => [...new Set(pictures.flatMap((picture) => picture?.id || []))]

/** Whether a new product begins with units that can be counted here. Those of variants stand in their rows. */
export const hasOpeningStock = ({
  product_type,
  track_inventory,
}: Pick<ProductValues, 'product_type' | 'track_inventory'>) => product_type === 'simple' && track_inventory

/**
 * Gives nothing for variants or uncounted goods. Typed "3" gives a stock of 3 and the choice about
 * the accounts; "0" gives the stock alone, since no units means no entry in the books; an empty
 * text leaves the stock undefined.
 */
function openingStockOf(values: ProductValues): Partial<ProductInput> {
  if (!hasOpeningStock(values)) return {}
  const current_stock = optionalNumber(values.current_stock)
  return { current_stock, ...((current_stock ?? 0) > 0 && { sync_to_accounts: values.sync_to_accounts }) }
}
