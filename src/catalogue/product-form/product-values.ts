import { generateSku } from '@/data/bulk/bulk-entry'
import type { MediaRef } from '@/data/catalogue/media'
import {
  type Product,
  type ProductType,
  productType,
  type SalesChannel,
  type StockStatus,
} from '@/data/catalogue/products'
import { toNumber } from '@/lib/money'
import { textOf } from '@/ui/field-texts'
import { slugify } from '@/ui/slug'
import { type OnHand, onHandOf } from './stock-question'
import { rowsFromVariants, type VariationRow } from './variations/variation-row'
import { type TierRow, tierRowsFrom } from './wholesale/wholesale-tiers'

/**
 * A product while it is edited: texts as typed, ids as texts. While a new product is written, some fields follow
 * others until they are changed themselves; null, or "thumbnail", stands for that.
 */
export interface ProductValues {
  is_active: boolean
  product_type: ProductType
  name: string
  slug: string | null
  short_description: string
  description: string
  category_id: string
  brand_id: string
  tax_rate_id: string
  tax_inclusive: boolean
  supplier_id: string
  warehouse_id: string
  sku: string
  barcode: string | null
  weight: string
  unit: string
  extra_shipping_fee: string
  channels: SalesChannel
  price: string
  discount_price: string
  cost_price: string
  wholesale_price: string
  current_stock: string
  sync_to_accounts: boolean
  thumbnail: MediaRef | null
  gallery: MediaRef[]
  label_ids: number[]
  variants: VariationRow[]
  /** Of the stored product as it is by now; it only says what a save would do to it. */
  on_hand: OnHand
  wholesale_enabled: boolean
  tiers: TierRow[]
  track_inventory: boolean
  /** Null: nobody has chosen yet, and the server decides. */
  tracks_expiry: boolean | null
  tracks_serial: boolean | null
  stock_status: StockStatus
  low_stock_threshold: string
  meta_title: string | null
  meta_description: string | null
  social_image: MediaRef | 'thumbnail' | null
}

export const META_TITLE_LENGTH = 60
export const META_DESCRIPTION_LENGTH = 160

export const slugOf = ({ slug, name }: Pick<ProductValues, 'slug' | 'name'>) => slug ?? slugify(name)

export const barcodeOf = ({ barcode, sku }: Pick<ProductValues, 'barcode' | 'sku'>) => barcode ?? sku

export const metaTitleOf = ({ meta_title, name }: Pick<ProductValues, 'meta_title' | 'name'>) =>
  meta_title ?? name.slice(0, META_TITLE_LENGTH)

export const metaDescriptionOf = ({
  meta_description,
  short_description,
}: Pick<ProductValues, 'meta_description' | 'short_description'>) =>
  meta_description ?? short_description.slice(0, META_DESCRIPTION_LENGTH)

export const socialImageOf = ({ social_image, thumbnail }: Pick<ProductValues, 'social_image' | 'thumbnail'>) =>
  social_image === 'thumbnail' ? thumbnail : social_image

const INVENTORY_DEFAULTS = {
  track_inventory: true,
  tracks_expiry: null,
  tracks_serial: null,
  stock_status: 'in_stock',
  low_stock_threshold: '5',
} as const

const PRODUCT_FIELD_DEFAULTS: Omit<ProductValues, 'sku'> = {
  is_active: true,
  product_type: 'simple',
  name: '',
  slug: null,
  short_description: '',
  description: '',
  category_id: '',
  brand_id: '',
  tax_rate_id: '',
  tax_inclusive: false,
  supplier_id: '',
  warehouse_id: '',
  barcode: null,
  weight: '',
  unit: 'pcs',
  extra_shipping_fee: '',
  channels: 'both',
  price: '',
  discount_price: '',
  cost_price: '',
  wholesale_price: '',
  current_stock: '0',
  sync_to_accounts: false,
  thumbnail: null,
  gallery: [],
  label_ids: [],
  variants: [],
  on_hand: { available: 0, reserved: 0 },
  wholesale_enabled: false,
  tiers: [],
  ...INVENTORY_DEFAULTS,
  meta_title: null,
  meta_description: null,
  social_image: 'thumbnail',
}

export const newProductValues = (): ProductValues => ({ ...PRODUCT_FIELD_DEFAULTS, sku: generateSku() })

/** A product with variations is stored at 0 while it has no price of its own. Sold as one thing again, it needs one. */
const ownPrice = (product: Product) =>
  productType(product) === 'variable' && toNumber(product.price) === 0 ? '' : textOf(product.price)

export const valuesOf = (product: Product): ProductValues => ({
  is_active: product.is_active,
  product_type: productType(product),
  name: textOf(product.name),
  slug: textOf(product.slug),
  short_description: textOf(product.short_description),
  description: textOf(product.description),
  category_id: textOf(product.category_id),
  brand_id: textOf(product.brand_id),
  tax_rate_id: textOf(product.tax_rate_id),
  tax_inclusive: Boolean(product.tax_inclusive),
  supplier_id: textOf(product.supplier_id),
  warehouse_id: textOf(product.warehouse_id),
  sku: textOf(product.sku),
  barcode: textOf(product.barcode),
  weight: textOf(product.weight),
  unit: product.unit || 'pcs',
  extra_shipping_fee: textOf(product.extra_shipping_fee),
  channels: product.channels ?? 'both',
  price: ownPrice(product),
  discount_price: textOf(product.discount_price),
  cost_price: textOf(product.cost_price),
  wholesale_price: textOf(product.wholesale_price),
  current_stock: '0',
  sync_to_accounts: false,
  thumbnail: product.thumbnail ?? null,
  gallery: product.gallery ?? [],
  label_ids: (product.labels ?? []).map((label) => label.id),
  variants: rowsFromVariants(product.variants ?? []),
  on_hand: onHandOf(product),
  wholesale_enabled: product.wholesale_enabled ?? product.wholesale_tiers?.length > 0,
  tiers: tierRowsFrom(product.wholesale_tiers ?? []),
  track_inventory: product.track_inventory ?? true,
  tracks_expiry: product.tracks_expiry ?? false,
  tracks_serial: product.tracks_serial ?? false,
  stock_status: product.stock_status ?? 'in_stock',
  low_stock_threshold: product.low_stock_threshold === undefined ? '5' : textOf(product.low_stock_threshold),
  meta_title: textOf(product.meta_title),
  meta_description: textOf(product.meta_description),
  social_image: product.social_image ?? null,
})

/** Without those of variants that are no longer there. */
export function tiersInUse({ tiers, variants }: Pick<ProductValues, 'tiers' | 'variants'>) {
  const ids = variants.map((row) => row.id)
  return tiers.filter((tier) => tier.product_variant_id === null || ids.includes(tier.product_variant_id))
}
