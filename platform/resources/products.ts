/*
 * Answers the product routes of a shop: listing, showing, saving, duplicating, removing,
 * restoring, bulk changes and prices. A list request passes its query through filtered and
 * findProducts, is cut by pageOrAll, and only then are the remaining rows turned into answers by
 * showProducts. Most edits of an existing product run through changing, which alters the stored
 * record in place, stamps it and writes the audit trail. Removal first asks historyOf whether the
 * product may vanish or has to stay with a deleted_at mark, and the deletion preview gives that
 * same answer without acting on it.
 */
import type { PriceAdjustment, ProductSort } from '@/data/catalogue/products'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { pageOrAll } from '../core/page-or-all'
import { matches, type Query } from '../core/query'
import { notFound } from '../core/refusal'
import * as s from '../core/shape'
import { unused } from '../core/slug'
import type { Shop } from '../core/world'
import { showProducts } from '../engines/catalogue/product-answers'
import {
  changePrices,
  codesIn,
  freeSlug,
  newProduct,
  newVariant,
  openShelves,
  plainCode,
  saveProduct,
  switchProduct,
  visibleInput,
} from '../engines/catalogue/product-input'
import { seedProducts } from '../engines/demo/product-seed'
import { availableStock } from '../engines/inventory/stock'
import { linesByProduct, stockLines, unitsOf, verdictOn } from '../engines/inventory/stock-figures'
import { branchOf } from '../records/categories'
import { holdsMedia } from '../records/media'
import { orders } from '../records/orders'
import { purchaseOrders } from '../records/purchases'
import { isForSale, movements, type ProductRecord, products, serials } from '../records/stock'

export { products }

type Choice = { ids: number[]; action: 'activate' | 'deactivate' | 'delete' }

const choice = s.body<Choice>({ ids: s.list(s.id), action: s.oneOf(['activate', 'deactivate', 'delete']) })

/**
 * The list may hold nulls, since a product can lack a SKU or barcode; whoever reads it has to
 * allow for them.
 */
const codesOf = ({ sku, barcode, variants }: ProductRecord) => [sku, barcode, ...variants.map((one) => one.sku)]

/** The products whose name or code holds the text. A whole code comes first, since a scanner types it. */
function findProducts(rows: ProductRecord[], text?: string) {
  // Without a search text no product is exact, so the sort below leaves the rows as they came.
  const isExact = (product: ProductRecord) =>
    codesOf(product).some((code) => text && code?.toLowerCase() === text.toLowerCase())
  // The sort is stable: exact hits move to the front, and within both groups the order chosen by
  // the caller remains. With an exact b and an inexact a the result is 1 - 0 = 1, which puts b
  // first.
  return rows
    .filter((product) => matches(text, product.name, ...codesOf(product)))
    .sort((a, b) => Number(isExact(b)) - Number(isExact(a)))
}

/**
 * Products with equal stamps are ordered by id in the created and updated sorts, so that pages
 * don't shuffle them. The two name sorts have no such second key and leave equal names in the
 * order they came in.
 */
const ORDERS: Record<ProductSort, (a: ProductRecord, b: ProductRecord) => number> = {
  'created_at:desc': (a, b) => b.created_at.localeCompare(a.created_at) || b.id - a.id,
  'created_at:asc': (a, b) => a.created_at.localeCompare(b.created_at) || a.id - b.id,
  'updated_at:desc': (a, b) => b.updated_at.localeCompare(a.updated_at) || b.id - a.id,
  'name:asc': (a, b) => a.name.localeCompare(b.name),
  'name:desc': (a, b) => b.name.localeCompare(a.name),
}

/**
 * Gathers the stock lines once and returns a function that judges one product after another from
 * them. Call it once per request, not once per product.
 */
function verdictsOn(shop: Shop) {
  const linesOf = linesByProduct(shop)
  return (product: ProductRecord) => verdictOn(product, linesOf(product))
}

/**
 * The status "archived" shows only products with a deleted_at mark; any other status, or none,
 * shows only those without. A stock filter of "low" picks low stock, and any other text there
 * picks what is out of stock. Sorting has to come before findProducts, which keeps that order
 * behind the exact hits.
 */
function filtered(shop: Shop, query: Query) {
  const status = query.text('status')
  const stock = query.text('stock')
  const category = query.number('category_id')
  const branch = category ? branchOf(shop, category) : []
  // The verdicts need the shop's stock lines, so they are prepared only when a stock filter is
  // asked for; undefined switches both stock filters off.
  const verdicts = stock ? verdictsOn(shop) : undefined
  const rows = products(shop)
    .where((product) => (product.deleted_at !== null) === (status === 'archived'))
    .filter((product) => status !== 'active' || product.is_active)
    .filter((product) => status !== 'draft' || !product.is_active)
    .filter((product) => !category || branch.includes(product.category_id ?? 0))
    // What was switched off isn't missing.
    .filter((product) => !verdicts || isForSale(product))
    .filter((product) => !verdicts || verdicts(product)[stock === 'low' ? 'is_low_stock' : 'is_out_of_stock'])
    .sort(ORDERS[query.text('sort') as ProductSort] ?? ORDERS['created_at:desc'])
  return findProducts(rows, query.text('q'))
}

/**
 * These figures cover the whole shop without its deleted products and ignore the filters of the
 * list. The stock counts take only products that are for sale, as the stock filter does, so a
 * figure and its filtered list agree.
 */
function countsOf(shop: Shop) {
  const kept = products(shop).where((product) => !product.deleted_at)
  const verdicts = kept.filter(isForSale).map(verdictsOn(shop))
  return {
    total: kept.length,
    active: kept.filter((product) => product.is_active).length,
    low_stock: verdicts.filter((one) => one.is_low_stock).length,
    out_of_stock: verdicts.filter((one) => one.is_out_of_stock).length,
  }
}

/** What ties a product to the past, so that it cannot simply vanish. */
function historyOf(shop: Shop, id: number) {
  const isAbout = (one: { product_id: number }) => one.product_id === id
  // Each entry is a count or a yes/no, so that one test for truthiness can judge them together.
  // With 0 on hand, 0 orders and three times false the product may vanish; a single past order is
  // enough to keep it.
  const history = {
    on_hand: unitsOf(stockLines(shop, isAbout)),
    order_count: orders(shop).where((order) => order.items.some(isAbout)).length,
    in_purchase_orders: purchaseOrders(shop).first((order) => order.items.some(isAbout)) !== undefined,
    has_serials: serials(shop).first(isAbout) !== undefined,
    has_movements: movements(shop).first(isAbout) !== undefined,
  }
  return { will_deactivate: Object.values(history).some(Boolean), ...history }
}

const subject = ({ id, name }: ProductRecord) => ({ type: 'product', id, label: name })

/**
 * Takes a product out of the catalogue. One with a history stays among the deleted ones, where nobody can buy it; restored,
 * it is sold again if it was before.
 */
function removeProduct(call: Call, id: number) {
  const product = products(call.shop).find(id)
  // Has to be asked before anything is removed, because it decides between the mark and the real
  // removal.
  const deactivated = historyOf(call.shop, id).will_deactivate
  // Only deleted_at is set. The is_active switch stays untouched, and that is how a restored
  // product returns to its earlier state.
  if (deactivated) product.deleted_at = call.shop.stamp()
  else products(call.shop).remove(id)
  trail(call, 'deleted', subject(product))
  return { deactivated }
}

const show = (call: Call, product: ProductRecord) => showProducts(call, [product])[0]

/** Changes a product and keeps what changed in the audit trail. */
function changing(call: Call, id: number, change: (product: ProductRecord) => void) {
  // The change works on the stored record itself, so the state before it must be cloned first,
  // deeply enough to cover variants and tiers. A change that throws leaves neither a new stamp nor
  // a trail entry.
  const product = products(call.shop).find(id)
  const before = structuredClone(product)
  change(product)
  product.updated_at = call.shop.stamp()
  const { updated_at: _, ...after } = product
  trail(call, 'updated', subject(product), before, after)
  return { data: show(call, product) }
}

/**
 * Adds a switched-off copy with its own name, slug and SKUs. The product is stored first and its
 * variants follow, since each variant needs the id of the copy.
 */
function duplicate({ shop }: Call, original: ProductRecord) {
  const taken = new Set(codesIn(shop).map(({ code }) => code))
  // A missing SKU stays missing. Otherwise "TS-1" becomes "TS-1-COPY", or another free code if
  // that is taken, compared in the form plainCode gives.
  const freshSku = (sku: string | null) => sku && unused(`${sku}-COPY`, (text) => taken.has(plainCode(text)))
  const name = `${original.name} (copy)`
  // The id and both stamps are left behind because the copy is a new record. The clone keeps
  // nested lists from being shared with the original.
  const { id: _, created_at: __, updated_at: ___, ...copied } = structuredClone(original)
  const copy = products(shop).add(
    newProduct(shop, {
      ...copied,
      name,
      slug: freeSlug(shop, name),
      sku: freshSku(original.sku),
      barcode: null,
      is_active: false,
      variants: [],
    }),
  )
  // Variants keep the order of the original, and the tiers below depend on it to find their
  // counterpart by position.
  copy.variants = original.variants.map((variant) =>
    newVariant(shop, { ...variant, product_id: copy.id, sku: freshSku(variant.sku) }),
  )
  // Wholesale tiers still point to the variants of the original and have to be moved over. A tier
  // for the original's second variant is found at position 1 and gets the id of the copy's variant
  // at position 1. A tier with a null variant stays as it is.
  copy.wholesale_tiers = copy.wholesale_tiers.flatMap((tier) => {
    if (tier.product_variant_id === null) return tier
    // That of a variant which has been removed must not become everybody's price.
    const position = original.variants.findIndex((variant) => variant.id === tier.product_variant_id)
    return position < 0 ? [] : { ...tier, product_variant_id: copy.variants[position].id }
  })
  // Runs last, when the copy has its variants.
  openShelves(shop, copy)
  return copy
}

const priceAdjustment = s.body<PriceAdjustment>({
  product_variant_id: s.maybe(s.id),
  price: s.maybe(s.amount),
  discount_price: s.orNull(s.amount),
})

const PRODUCTS = '/v1/catalog/products'

export default define({
  begin: (shop) => {
    // A function is handed over instead of a list, so the products are read when it is called.
    // Products marked as deleted are still in the table and go on holding their pictures, which a
    // restore needs.
    holdsMedia(shop, () =>
      products(shop)
        .all()
        .map(({ name, media_ids, variants }) => ({
          name,
          media_ids: [...media_ids, ...variants.map((variant) => variant.media_id)],
        })),
    )
  },
  seed: seedProducts,
  after: ['warehouses', 'categories', 'brands', 'labels', 'attributes'],
  routes: {
    [`GET ${PRODUCTS}`]: (call) => {
      const answer = pageOrAll(filtered(call.shop, call.query), call.query, { kpis: countsOf(call.shop) })
      return { ...answer, data: showProducts(call, answer.data) }
    },
    [`GET ${PRODUCTS}/{id}`]: (call) => {
      const product = products(call.shop).find(call.id)
      const available = availableStock(call.shop, product.id) ?? 0
      return { data: { ...show(call, product), stock_summary: { totals: { available } } } }
    },
    [`POST ${PRODUCTS}`]: (call) => {
      const product = saveProduct(call.shop, visibleInput(call, call.body))
      trail(call, 'created', subject(product), {}, call.body)
      return { data: show(call, product) }
    },
    [`PUT ${PRODUCTS}/{id}`]: (call) =>
      changing(call, call.id, (product) => {
        // Stock that isn't known counts as 0. The units are compared around the save, as only the
        // result shows whether some were lost: 12 before and 7 after also demands the right to
        // change inventory.
        const unitsNow = () => availableStock(call.shop, product.id) ?? 0
        const before = unitsNow()
        // With the product as third argument the record is changed; the POST route leaves it out
        // and gets a new one.
        saveProduct(call.shop, visibleInput(call, call.body), product)
        // A size that is taken away takes its units along.
        if (product.track_inventory && unitsNow() < before) call.need('inventory.update')
      }),
    [`DELETE ${PRODUCTS}/{id}`]: (call) => removeProduct(call, call.id),
    [`GET ${PRODUCTS}/{id}/deletion-preview`]: ({ shop, id }) => historyOf(shop, products(shop).find(id).id),
    [`POST ${PRODUCTS}/{id}/duplicate`]: (call) => {
      const copy = duplicate(call, products(call.shop).find(call.id))
      trail(call, 'created', subject(copy))
      return { data: show(call, copy) }
    },
    // This doesn't go through changing, so updated_at keeps its old value.
    [`POST ${PRODUCTS}/{id}/restore`]: (call) => {
      const product = products(call.shop).find(call.id)
      product.deleted_at = null
      trail(call, 'restored', subject(product))
      return { data: show(call, product) }
    },
    [`POST ${PRODUCTS}/bulk`]: (call) => {
      const { ids, action } = call.read(choice)
      // One route serves three actions, so the right that is needed can be told only after the
      // body has been read.
      call.need(action === 'delete' ? 'catalog.products.delete' : 'catalog.products.update')
      // Looks up the whole selection before the first change, so that an id which find refuses
      // stops the call while the products are still untouched.
      for (const id of ids) products(call.shop).find(id)
      for (const id of ids) {
        if (action === 'delete') removeProduct(call, id)
        else changing(call, id, (product) => switchProduct(product, action === 'activate'))
      }
      return { data: null }
    },
    [`POST ${PRODUCTS}/{id}/variants/{variant}/toggle-status`]: (call) =>
      changing(call, call.id, ({ variants }) => {
        // The path parameter is text and has to become a number before it can equal an id.
        const variant = variants.find((one) => one.id === Number(call.params.variant))
        if (!variant) throw notFound('This variant')
        variant.is_active = !variant.is_active
      }),
    [`POST ${PRODUCTS}/{id}/adjust-price`]: (call) =>
      changing(call, call.id, (product) => {
        const { product_variant_id, ...prices } = call.read(priceAdjustment)
        // Without a variant id the price belongs to the product itself. With one it must be among
        // this product's own variants, otherwise the call ends as not found.
        const priced = product_variant_id ? product.variants.find((one) => one.id === product_variant_id) : product
        if (!priced) throw notFound('This variant')
        changePrices(priced, prices)
      }),
  },
})
