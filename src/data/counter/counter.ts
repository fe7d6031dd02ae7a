import { queryOptions, useQueries, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { getProduct, type Product } from '@/data/catalogue/products'
import type { Coupon } from '@/data/customers/coupons'
import type { Warehouse } from '@/data/inventory/warehouses'
import type { OrderLinkChannel } from '@/data/orders/order-links'
import type { FulfillmentType, OrderStatus } from '@/data/orders/order-status'
import type { Order, OrderItem } from '@/data/orders/orders'
import { type ChangeWords, fullQueryString, type List, ONE_PAGE, type One, useChange } from '@/data/query'
import { errorText, get, isForbidden, post, remove } from '@/lib/api'
import type { LineInput } from './counter-cart'
import type { OversoldLine, PosProduct } from './counter-products'
import type { SaleReceipt } from './counter-receipt'

const POS = '/v1/sales/pos'

/** What a code or a name finds among all products that are sold here. */
export const findPosProducts = (text: string, signal?: AbortSignal) =>
  get<List<PosProduct>>(`${POS}/products${fullQueryString({ limit: 50, q: text.trim() })}`, signal)

/** With the tiers of each variant, which only the product's own record tells apart. */
export async function withOwnTiers(product: PosProduct): Promise<PosProduct> {
  if (product.variants.length === 0) return product
  return { ...product, wholesale_tiers: (await getProduct(product.id)).data.wholesale_tiers }
}

const GRID_PAGE = 18

const pageAt = (index: number) => Math.floor(index / GRID_PAGE)

const productsPage = (q: string, category_id: number | undefined, page: number) =>
  queryOptions({
    queryKey: ['pos', 'products', 'infinite', q, category_id ?? null, page],
    queryFn: () =>
      get<List<PosProduct>>(
        `${POS}/products${fullQueryString({ limit: GRID_PAGE, offset: page * GRID_PAGE, q, category_id })}`,
      ),
    staleTime: ONE_PAGE,
  })

/**
 * The products in pages that follow as the user scrolls. Each page is a read of its own: only those in sight are kept up
 * to date, the others when they come into sight again. Those of the last search stay until the next one is answered.
 */
export function usePosProductsInfinite(search = '', categoryId?: number) {
  const q = search.trim()
  const [shown, setShown] = useState({ q, categoryId, pages: 0 })
  const [from, setFrom] = useState(0)
  const [to, setTo] = useState(0)
  const isAnswered = shown.pages > 0 && shown.q === q && shown.categoryId === categoryId
  const first = useQuery({ ...productsPage(q, categoryId, 0), enabled: !isAnswered })
  if (!isAnswered && first.data) setShown({ q, categoryId, pages: 1 })

  const pages = useQueries({
    queries: Array.from({ length: shown.pages }, (_, page) => ({
      ...productsPage(shown.q, shown.categoryId, page),
      enabled: ({ state }: { state: { data?: unknown } }) => !state.data || (page >= from && page <= to),
    })),
  })
  const last = isAnswered ? pages[shown.pages - 1] : first
  const products = first.isLoadingError ? [] : pages.flatMap((page) => page.data?.data ?? [])
  const hasMore = isAnswered && last.data?.data.length === GRID_PAGE
  return {
    isAnswered,
    // A product that moved from one page to the next meanwhile may stand on both.
    products: [...new Map(products.map((product) => [product.id, product])).values()],
    isLoading: last.isLoading && products.length === 0,
    isLoadingMore: isAnswered && last.isLoading,
    hasMore,
    onLoadMore: () => hasMore && setShown({ ...shown, pages: shown.pages + 1 }),
    /** Takes the places of the first and the last product in sight. */
    onSight: (start: number, end: number) => {
      setFrom(pageAt(start))
      setTo(pageAt(end))
    },
    failed: last.isLoadingError ? last : undefined,
  }
}

export const usePosCategories = () =>
  useQuery({
    queryKey: ['pos', 'categories'],
    queryFn: () => get<List<{ id: number; name: string }>>(`${POS}/categories`),
    staleTime: 60_000,
  })

/** The records of a list, none for a user who may not see them. */
async function readIfAllowed<T>(path: string, signal?: AbortSignal): Promise<T[]> {
  try {
    return (await get<List<T>>(path, signal)).data
  } catch (error) {
    if (isForbidden(error)) return []
    throw error
  }
}

/** The barcodes of the products that a code finds, by their ids. */
export async function findBarcodes(code: string, signal?: AbortSignal) {
  const query = fullQueryString({ q: code, per_page: 20 })
  const products = await readIfAllowed<Product>(`/v1/catalog/products${query}`, signal)
  return new Map(products.map(({ id, barcode }) => [id, barcode]))
}

export const useCoupons = () =>
  useQuery({
    queryKey: ['pos', 'coupons'],
    queryFn: () => readIfAllowed<Coupon>('/v1/marketing/coupons'),
    staleTime: 60_000,
  })

export const warehousesRead = queryOptions({
  queryKey: ['warehouses', 'allowed'],
  queryFn: () => readIfAllowed<Warehouse>('/v1/inventory/warehouses'),
  staleTime: 300_000,
})

export const useAllowedWarehouses = () => useQuery(warehousesRead)

/** A cart that was put aside as a draft order. */
export interface HeldOrder {
  id: number
  order_number: string
  items: OrderItem[]
  customer: { name: string; phone: string | null; email: string | null } | null
  total: string
  created_at: string
  /** Once a checkout link was made for it. */
  order_link_url: string | null
}

export const useHeldOrders = () =>
  useQuery({ queryKey: ['pos', 'held'], queryFn: () => get<List<HeldOrder>>(`${POS}/held`) })

/** A payment as the cashier took it. */
export interface TenderInput {
  /** The method's label. */
  method: string
  payment_method_id?: number
  /** Text with two decimals. */
  amount: string
  reference?: string
  proof_media_id?: number
  transaction_ref?: string
}

/** Absent members are left out. */
export interface CartInput {
  items: LineInput[]
  order_type: 'retail' | 'wholesale'
  fulfillment_type: FulfillmentType
  channel: OrderLinkChannel
  discount: number | string
  /** Of a cart that is put aside, and comes back with it. */
  discount_percent?: string
  tax: number | string
  tax_is_manual: boolean
  shipping: number | string
  warehouse_id?: number | null
  register_id?: number
  pos_session_id?: number
  coupon_code?: string
  notes?: string
  /** Absent for a walk-in. */
  customer?: { id: number }
  recipient_name?: string
  recipient_phone?: string
  shipping_line1?: string
  shipping_city?: string
  shipping_area?: string
  shipping_district?: string
  location_id?: number | null
  /** The key with which the cart is sold, be it now or once it is back. What was put aside under it before goes. */
  sale_key?: string
}

export interface SaleInput extends CartInput {
  status: OrderStatus
  /** Books the courier at once. */
  instant_dispatch?: boolean
  payments: TenderInput[]
  /** For a sale on credit. */
  due_date?: string
}

export interface SaleAnswer extends One<Order> {
  meta: {
    receipt: SaleReceipt
    /** Lines sold beyond the stock. */
    stock_warnings: OversoldLine[]
    change: string
  }
}

const postSale = (body: CartInput & { status: OrderStatus; request_key: string }) => post<SaleAnswer>(POS, body)

/** The `sale_key` tells the next customer's cart from one that equals it. */
export const useHoldOrder = () =>
  useChange(
    (cart: CartInput, request_key) => postSale({ ...cart, status: 'draft', request_key }),
    [['pos', 'held'], ['orders']],
  )

/**
 * A customer's goods are sold once, though the cart was changed after a lost answer: the order may have been placed, and
 * is then answered as it was. The shelves follow too: the next customer must not be promised what has just been sold.
 */
export const usePosSale = (request_key: string) =>
  useChange(
    (sale: SaleInput) => postSale({ ...sale, sale_key: request_key, request_key }),
    [['pos', 'held'], ['pos', 'products'], ['pos', 'session'], ['orders']],
    { attempt: request_key },
  )

export const useDeleteHeld = (words: ChangeWords<number, unknown> = {}) =>
  useChange((id: number) => remove(`${POS}/held/${id}`), [['pos', 'held']], words)

/** Keeps what was tendered beyond the total as income instead of handing it back. */
export const useRetainChange = () =>
  useChange(
    ({ orderId, amount }: { orderId: number; amount: number }, request_key) =>
      post(`${POS}/${orderId}/retain-change`, { amount: amount.toFixed(2), request_key }),
    [['pos', 'session']],
    { done: 'Logged as income', failed: 'Could not log the change as income' },
  )

export interface CouponValidation {
  valid: boolean
  coupon: Coupon | null
  discount: number
  /** The delivery charge that the coupon imposes. */
  shippingOverride: number | null
  message: string
  /** For whom it was checked; a guest may have picked somebody for this alone. */
  customerId: number | null
}

/** The cart that a coupon is checked against. */
export interface CouponContext {
  items: LineInput[]
  customerId: number | null
  fulfillmentType: FulfillmentType
  shipping: number
}

interface CouponCheck {
  code: string
  /** The listed coupon with this code, if there is one. */
  coupon: Coupon | null
  context: CouponContext
}

const invalid = (message: string): CouponValidation => ({
  valid: false,
  coupon: null,
  discount: 0,
  shippingOverride: null,
  message,
  customerId: null,
})

async function validateCoupon({ code, coupon, context }: CouponCheck): Promise<CouponValidation> {
  if (!code.trim()) return invalid('Enter a coupon code')
  try {
    const { data } = await post<One<{ discount: string; shipping_override: string | null }>>(`${POS}/validate-coupon`, {
      code: code.trim(),
      items: context.items,
      customer_id: context.customerId,
      fulfillment_type: context.fulfillmentType,
      shipping: context.shipping,
    })
    if (!coupon) return invalid('Coupon applied but not found in the list — refresh and retry.')
    return {
      valid: true,
      coupon,
      discount: Number(data.discount),
      shippingOverride: data.shipping_override == null ? null : Number(data.shipping_override),
      message: 'Coupon applied',
      customerId: context.customerId,
    }
  } catch (error) {
    return invalid(errorText(error, 'Could not validate coupon'))
  }
}

/** Checks a code against a cart. It never fails: a refusal is an invalid result with its reason. */
export const useValidateCoupon = () => useChange(validateCoupon)
