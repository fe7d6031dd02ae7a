import { NO_VARIATIONS, type PriceAdjustment, type ProductInput, type VariantInput } from '@/data/catalogue/products'
import type { Call } from '../../core/call'
import { cents, money } from '../../core/money'
import { invalid } from '../../core/refusal'
import { toSlug, unused } from '../../core/slug'
import type { Shop } from '../../core/world'
import { type ProductRecord, products, removedVariants, type VariantRecord, warehouses } from '../../records/stock'
import { openStock } from '../inventory/stock'
import { adjustStock } from '../inventory/stock-adjustments'
import { clearStock, countStock, handOn, handOnSerials, onHand, openVariant, rowsOf } from './variant-stock'

const EMPTY: Omit<ProductRecord, 'id' | 'name' | 'slug' | 'created_at' | 'updated_at'> = {
  product_type: 'simple',
  sku: null,
  barcode: null,
  price: '0.00',
  discount_price: null,
  cost_price: null,
  wholesale_price: null,
  wholesale_enabled: false,
  wholesale_tiers: [],
  category_id: null,
  brand_id: null,
  tax_rate_id: null,
  tax_inclusive: false,
  supplier_id: null,
  warehouse_id: null,
  unit: 'pcs',
  weight: null,
  extra_shipping_fee: null,
  channels: 'both',
  track_inventory: true,
  tracks_expiry: false,
  tracks_serial: false,
  stock_status: 'in_stock',
  low_stock_threshold: null,
  is_active: true,
  short_description: null,
  description: null,
  meta_title: null,
  meta_description: null,
  label_ids: [],
  media_ids: [],
  variants: [],
  deleted_at: null,
}

export const freeSlug = (shop: Shop, name: string) =>
  unused(toSlug(name) || 'product', (slug) => products(shop).first((one) => one.slug === slug) !== undefined)

/** A product with everything that is not given left empty. */
export const newProduct = (shop: Shop, values: Partial<ProductRecord> & { name: string }) => ({
  ...EMPTY,
  slug: values.slug ?? freeSlug(shop, values.name),
  created_at: shop.stamp(),
  updated_at: shop.stamp(),
  ...values,
})

/** A variant with everything that is not given left empty. */
export const newVariant = (shop: Shop, values: Partial<VariantRecord>): VariantRecord => ({
  product_id: 0,
  name: '',
  attributes: {},
  sku: null,
  price: '0.00',
  discount_price: null,
  cost_price: null,
  wholesale_price: null,
  low_stock_threshold: null,
  is_active: true,
  media_id: null,
  ...values,
  id: shop.world.nextId('variants'),
})

/** Scanners and lists tell no capitals apart, and nobody sees a blank behind a code. */
export const plainCode = (code?: string | null) => (code ?? '').trim().toLowerCase()

/**
 * Every code that a product, deleted ones included, or one of its variants uses, as `plainCode` writes it; or only those
 * that are wanted, since an import asks for each of its rows.
 */
export function codesIn(shop: Shop, wanted?: Set<string>) {
  const codes: { product: ProductRecord; field: 'sku' | 'barcode'; code: string }[] = []
  for (const product of products(shop).all()) {
    const add = (field: 'sku' | 'barcode', text: string | null) => {
      const code = plainCode(text)
      if (code && (!wanted || wanted.has(code))) codes.push({ product, field, code })
    }
    add('sku', product.sku)
    add('barcode', product.barcode)
    for (const { sku } of product.variants) add('sku', sku)
  }
  return codes
}

/** What is left out, or cleared, is none to judge. */
const isAmount = (value?: number | string | null) => value === undefined || value === null || Number(value) >= 0

const AMOUNTS = {
  price: 'Type a price of 0 or more.',
  discount_price: 'Type a price of 0 or more.',
  cost_price: 'Type a cost of 0 or more.',
  wholesale_price: 'Type a price of 0 or more.',
  low_stock_threshold: 'Type a number of units.',
}

type Priced = { [Field in keyof typeof AMOUNTS]?: number | string | null }

/** What nobody can have meant by the figures of a product or variant. Absent ones are those that are stored. */
function figureProblems(input: Priced, stored?: Priced): Record<string, string> {
  const { price, discount_price = stored?.discount_price } = input
  const isRaised = cents(discount_price) > cents(price ?? stored?.price)
  return {
    ...(isRaised && { discount_price: 'The reduced price cannot be above the price.' }),
    ...Object.fromEntries(Object.entries(AMOUNTS).filter(([field]) => !isAmount(input[field as keyof Priced]))),
  }
}

const isUnits = (value: number) => Number.isInteger(value) && value >= 0

const stillDeleted = ({ name }: ProductRecord) => `“${name}” is deleted. Restore it first.`

/** Switches a product on or off. */
export function switchProduct(product: ProductRecord, is_active: boolean) {
  if (is_active && product.deleted_at) throw invalid(stillDeleted(product))
  product.is_active = is_active
}

/** What is wrong with a form, by field. */
function problemsWith(shop: Shop, input: Partial<ProductInput>, stored?: ProductRecord) {
  const isOther = ({ id }: ProductRecord) => id !== stored?.id
  const holderOf = codeHolders(shop, input, isOther)
  const problems: Record<string, string> = figureProblems(input, stored)
  if (stored ? input.name?.trim() === '' : !input.name?.trim()) problems.name = 'Type a name.'
  if (!isAmount(input.weight)) problems.weight = 'Type a weight of 0 or more.'
  if (!isAmount(input.extra_shipping_fee)) problems.extra_shipping_fee = 'Type a fee of 0 or more.'
  if (input.wholesale_price_tiers?.some(({ min_qty, price }) => !(min_qty >= 1 && price >= 0))) {
    problems.wholesale_price_tiers = 'A wholesale price needs a quantity of 1 or more, and a price.'
  }
  if (stored?.deleted_at && input.is_active) problems.is_active = stillDeleted(stored)
  if (input.product_type === 'variable' && (input.variants ?? stored?.variants ?? []).length === 0) {
    problems.variants = NO_VARIATIONS
  }
  if (input.warehouse_id && !warehouses(shop).get(input.warehouse_id)) {
    problems.warehouse_id = 'This warehouse is no longer there.'
  }
  if (input.slug && products(shop).first((one) => one.slug === input.slug && isOther(one))) {
    problems.slug = 'Another product uses this link already.'
  }
  const skuHolder = holderOf('sku', input.sku)
  if (skuHolder) problems.sku = `${skuHolder} uses the SKU ${input.sku} already.`
  const barcodeHolder = holderOf('barcode', input.barcode)
  if (barcodeHolder) problems.barcode = `${barcodeHolder} uses the barcode ${input.barcode} already.`
  if (input.current_stock && !isUnits(input.current_stock)) problems.current_stock = 'Type a whole number of units.'
  return { ...problems, ...variantProblems(shop, input, holderOf, stored) }
}

const skusIn = ({ sku, variants = [] }: Partial<ProductInput>) =>
  [sku, ...variants.map((one) => one.sku)].map(plainCode)

/** Says who has a code already. Nobody finds a deleted product without being told that it is one. */
function codeHolders(shop: Shop, input: Partial<ProductInput>, isOther: (product: ProductRecord) => boolean) {
  const wanted = new Set([...skusIn(input), plainCode(input.barcode)])
  const taken = codesIn(shop, wanted).filter(({ product }) => isOther(product))
  return (field: 'sku' | 'barcode', code?: string | null) => {
    const product = taken.find((one) => one.field === field && one.code === plainCode(code))?.product
    return product && (product.deleted_at ? `The deleted product “${product.name}”` : 'Another product')
  }
}

function variantProblems(
  shop: Shop,
  input: Partial<ProductInput>,
  holderOf: ReturnType<typeof codeHolders>,
  product?: ProductRecord,
) {
  const problems: Record<string, string> = {}
  const skus = skusIn(input)
  for (const [index, variant] of (input.variants ?? []).entries()) {
    const { sku, stock } = variant
    const stored = product?.variants.find(({ id }) => id === variant.id)
    for (const [field, text] of Object.entries(figureProblems(variant, stored))) {
      problems[`variants.${index}.${field}`] = text
    }
    if (sku && (holderOf('sku', sku) || skus.indexOf(plainCode(sku)) <= index)) {
      problems[`variants.${index}.sku`] = `The SKU ${sku} is in use already.`
    }
    // What was sold without being counted may stay below zero.
    const isAsBefore = product && variant.id && stock === onHand(shop, product.id, variant.id)
    if (stock && !isUnits(stock) && !isAsBefore) problems[`variants.${index}.stock`] = 'Type a whole number of units.'
  }
  return problems
}

const amount = (value: number | string | null | undefined) =>
  value === undefined || value === null ? value : money(value)

const trimmed = (code: string | null | undefined) => code?.trim() ?? code

/** The values without the absent ones, which keep what is stored. */
const given = <T extends object>(values: T) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as Partial<T>

const prices = (input: Partial<ProductInput> | VariantInput) => ({
  price: amount(input.price) ?? undefined,
  discount_price: amount(input.discount_price),
  cost_price: amount(input.cost_price),
  wholesale_price: amount(input.wholesale_price),
})

/**
 * The variant that is meant: one of the product's, or one that was taken off it and is offered again, so that it gets back
 * what orders still have of it.
 */
function idOf(shop: Shop, product: ProductRecord, { id, name }: VariantInput) {
  if (product.variants.some((one) => one.id === id)) return id
  const removed = removedVariants(shop).first((one) => one.product_id === product.id && one.name === name)
  if (removed) removedVariants(shop).remove(removed.id)
  return removed?.id
}

function readVariant(shop: Shop, product: ProductRecord, input: VariantInput): VariantRecord {
  const { name, attributes, low_stock_threshold, media_id } = input
  const stored = product.variants.find((one) => one.id === input.id) ?? {
    ...newVariant(shop, { product_id: product.id }),
    ...(input.id && { id: input.id }),
  }
  return {
    ...stored,
    ...given({ name, attributes, sku: trimmed(input.sku), low_stock_threshold, media_id, ...prices(input) }),
  }
}

/**
 * The list that a form sends takes the place of the stored one. What is no longer there loses its units, unless the
 * product is sold as one thing again.
 */
function replaceVariants(shop: Shop, product: ProductRecord, sent: VariantInput[]) {
  const inputs = sent.map((input) => ({ ...input, id: idOf(shop, product, input) }))
  const kept = product.variants.map((one) => one.id).filter((id) => inputs.some((input) => input.id === id))
  const isDivided = product.variants.length === 0 && inputs.length > 0
  const piles = isDivided ? clearStock(shop, product.id, null, 'Divided into variants') : []
  const former: (number | null)[] = isDivided ? [null] : []
  for (const variant of product.variants) {
    if (kept.includes(variant.id)) continue
    former.push(variant.id)
    piles.push(...clearStock(shop, product.id, variant.id, 'Variant removed'))
    removedVariants(shop).add(variant)
  }
  product.variants = inputs.map((input) => readVariant(shop, product, input))
  if (inputs.length === 0) {
    for (const pile of piles) handOn(shop, pile, { product_id: product.id, product_variant_id: null }, pile.units)
  }
  for (const [index, { stock }] of inputs.entries()) {
    const variant = product.variants[index]
    if (stock === undefined) continue
    if (kept.includes(variant.id)) countStock(shop, variant, stock)
    else openVariant(shop, variant, stock, piles)
  }
  const opened = product.variants.filter(({ id }) => !kept.includes(id))
  handOnSerials(shop, product, former, opened)
}

/** Leaves out what a product costs when it comes from somebody who cannot see it, and its stock from who may not change that. */
export function visibleInput(call: Call, given: ProductInput): ProductInput {
  const { can } = call
  const input = can('inventory.update') ? given : withoutCounts(given)
  if (can('catalog.products.cost_price.view')) return input
  const { cost_price: _, ...rest } = input
  return { ...rest, variants: input.variants?.map(({ cost_price: _, ...variant }) => variant) }
}

/** A new size may bring its units along, as a new product does. */
const withoutCounts = (input: ProductInput): ProductInput => ({
  ...input,
  variants: input.variants?.map(({ stock, ...variant }) => (variant.id ? variant : { ...variant, stock })),
})

function refuse(problems: Record<string, string>) {
  const [problem] = Object.values(problems)
  if (problem) throw invalid(problem, problems)
}

/** Changes some prices of a product, or of one of its variants. */
export function changePrices(
  priced: ProductRecord | VariantRecord,
  input: Pick<PriceAdjustment, 'price' | 'discount_price'>,
) {
  refuse(figureProblems(input, priced))
  Object.assign(priced, given(prices(input)))
}

/** Stores what a form sends as a new product, or over one. Its stock changes through the ledger. */
export function saveProduct(shop: Shop, input: Partial<ProductInput>, stored?: ProductRecord) {
  refuse(problemsWith(shop, input, stored))
  if (stored) return fill(shop, stored, input)

  const product = products(shop).add(newProduct(shop, { name: input.name ?? '' }))
  const { current_stock, sync_to_accounts } = input
  fill(shop, product, input)
  // What has variants is stocked by variant.
  if (current_stock && product.track_inventory && product.variants.length === 0) {
    const opening = { product_id: product.id, type: 'in' as const, quantity: current_stock, reason: 'Opening stock' }
    adjustStock(shop, { ...opening, sync_to_accounts })
  }
  return product
}

function fill(shop: Shop, product: ProductRecord, input: Partial<ProductInput>) {
  const { variants, wholesale_price_tiers, current_stock: _, sync_to_accounts: __, ...fields } = input
  Object.assign(
    product,
    given({
      ...fields,
      ...prices(input),
      name: input.name?.trim(),
      slug: input.slug || undefined,
      sku: trimmed(input.sku),
      barcode: trimmed(input.barcode),
      unit: input.unit === null ? '' : input.unit,
      channels: input.channels || undefined,
      stock_status: input.stock_status || undefined,
      weight: amount(input.weight),
      extra_shipping_fee: amount(input.extra_shipping_fee),
      wholesale_tiers: wholesale_price_tiers?.map((tier) => ({ ...tier, price: money(tier.price) })),
      updated_at: shop.stamp(),
    }),
  )
  if (variants) replaceVariants(shop, product, variants)
  openShelves(shop, product)
  return product
}

/** Lists what is sold of a product in the stock, though nothing of it is there yet. */
export function openShelves(shop: Shop, product: ProductRecord) {
  const sold = product.variants.length > 0 ? product.variants.map((variant) => variant.id) : [null]
  for (const product_variant_id of sold) {
    if (rowsOf(shop, product.id, product_variant_id).length > 0) continue
    openStock(shop, { product_id: product.id, product_variant_id })
  }
}
