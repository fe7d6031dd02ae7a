import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Location } from '@/data/delivery/locations'
import type { FulfillmentType } from '@/data/orders/order-status'
import { getOrderDetail, type OrderDetail } from '@/data/orders/orders'
import { type ChangeWords, type List, type One, useChange } from '@/data/query'
import { api, get, patch, post, remove } from '@/lib/api'
import type { CartLine } from './counter-cart'

/** A cash counter of the shop. */
export interface Register {
  id: number
  name: string
  /** A short code, shown after the name. */
  code: string | null
  /** Only active registers can be opened. */
  is_active: boolean
  warehouse_id: number | null
  has_open_session: boolean
  created_at: string
}

export type RegisterInput = Pick<Register, 'name' | 'code'>

/** A cart as it is kept on the server. Money is text with two decimals. */
export interface SavedCart {
  customer_id: number | null
  fulfillment: FulfillmentType
  warehouse_id: number | null
  discount: string
  /** The discount as a percentage, if it was typed so: it follows the cart. */
  discount_percent?: string
  tax: string
  /** Whether the cashier typed the tax. Else it follows the shop's rules, whatever they are by then. */
  tax_is_manual?: boolean
  shipping: string
  coupon_code: string | null
  items: (Omit<CartLine, 'key' | 'price' | 'orig' | 'wholesale_tier_label' | 'tiered'> & {
    price: string
    orig: string
  })[]
  /** The street and the place of a delivery, unless they are the customer's own. */
  address?: string
  location?: Location
  /** The order's remark: what was promised, or the number of the device that is sold. */
  remark?: string
  /** Names the sale that the cart becomes, so that two windows which hold it sell it once. */
  sale_key?: string
}

/** A cashier's open till. */
export interface PosSession {
  id: number
  register_id: number
  register: { name: string }
  opening_float: string
  /** What the drawer should hold now. */
  cash_on_hand: string
  cart: SavedCart | null
}

/** Money into or, below zero, out of the drawer. */
export interface CashMovement {
  id: number
  type: 'opening_float' | 'cash_sale' | 'pay_in' | 'pay_out' | 'variance'
  amount: string
  reason: string | null
}

/** The Z-report. */
export interface SessionReport {
  opening_float: string
  cash_sales: string
  pay_in: string
  pay_out: string
  expected_cash: string
  /** Null while the till is open. */
  counted_cash: string | null
  /** Counted less expected. */
  variance: string | null
  order_count: number
  total_sales: string
}

const REGISTERS = '/v1/pos/registers'
const SESSIONS = '/v1/pos/sessions'

export const useRegisters = () =>
  useQuery({
    queryKey: ['pos', 'registers'],
    queryFn: () => get<List<Register>>(REGISTERS),
    staleTime: 60_000,
  })

const LISTED = [['pos', 'registers']]

export const useCreateRegister = (words: ChangeWords<RegisterInput, One<Register>>) =>
  useChange((body: RegisterInput, request_key) => post(REGISTERS, { ...body, request_key }), LISTED, words)

export const useUpdateRegister = () =>
  useChange(({ id, ...body }: RegisterInput & { id: number }) => patch(`${REGISTERS}/${id}`, body), LISTED, {
    done: 'Register updated',
    failed: 'Could not save the register',
  })

export const useDeleteRegister = () =>
  useChange((id: number) => remove(`${REGISTERS}/${id}`), LISTED, {
    done: 'Register removed',
    failed: 'Could not remove the register',
  })

/** The user's own open till; its `data` is null without one. */
export const meSessionRead = queryOptions({
  queryKey: ['pos', 'session'],
  queryFn: () => get<One<PosSession | null>>('/v1/pos/me/session'),
  staleTime: 10_000,
})

export const useMeSession = () => useQuery(meSessionRead)

export const useOpenSession = () =>
  useChange(
    ({ register_id, opening_float }: { register_id: number; opening_float: string }, request_key) =>
      post(SESSIONS, { register_id, opening_float: opening_float || '0', request_key }),
    [['pos', 'session'], ['pos', 'registers'], ['onboarding-status']],
    { done: 'Register opened', failed: 'Could not open the register' },
  )

interface SessionCount {
  id: number
  counted_cash: string
  closing_note?: string
}

const readReport = (id: number | null) => get<One<SessionReport>>(`${SESSIONS}/${id}/report`)

/** An earlier try may have closed the till though its answer got lost: the report tells, and is what the cashier needs. */
async function closeSession({ id, ...count }: SessionCount, request_key: string) {
  try {
    return await post<One<SessionReport>>(`${SESSIONS}/${id}/close`, { ...count, request_key })
  } catch (error) {
    const report = await readReport(id).catch(() => null)
    if (report?.data.counted_cash == null) throw error
    return report
  }
}

export const useCloseSession = () =>
  useChange(
    closeSession,
    [
      ['pos', 'session'],
      ['pos', 'registers'],
    ],
    { failed: 'Could not close the register' },
  )

export const useCashMovements = (sessionId: number | null) =>
  useQuery({
    queryKey: ['pos', 'session', sessionId, 'movements'],
    queryFn: () => get<List<CashMovement>>(`${SESSIONS}/${sessionId}/cash-movements`),
    enabled: sessionId !== null,
  })

interface CashMovementInput {
  type: 'pay_in' | 'pay_out'
  /** Above zero. */
  amount: string
  reason?: string
}

export const useRecordCashMovement = (sessionId: number) =>
  useChange(
    (body: CashMovementInput, request_key) => post(`${SESSIONS}/${sessionId}/cash-movements`, { ...body, request_key }),
    [['pos', 'session']],
    {
      done: (_, { type }) => (type === 'pay_in' ? 'Cash paid in' : 'Cash paid out'),
      failed: 'Could not record the movement',
    },
  )

export const useSessionReport = (sessionId: number | null) =>
  useQuery({
    queryKey: ['pos', 'session', sessionId, 'report'],
    queryFn: () => readReport(sessionId),
    enabled: sessionId !== null,
  })

/** Keeps the cart of a till; sent while the page is being left, the browser still delivers it. */
export const replaceSessionCart = (id: number, cart: SavedCart, isLeaving: boolean) =>
  api(`${SESSIONS}/${id}/cart`, { method: 'PUT', body: cart, auth: true, keepalive: isLeaving })

/**
 * Takes a held cart back to the counter, together with its order, if the user may read that: it alone knows where the cart
 * goes. It is read first, since it ends with this, and kept for another try after a lost answer.
 */
export const useResumeHeld = () => {
  const cache = useQueryClient()
  return useChange(
    async (id: number, request_key) => {
      const queryKey = ['pos', 'held', id]
      await cache.prefetchQuery({ queryKey, queryFn: () => getOrderDetail(id), retry: false })
      const { data: cart } = await post<One<SavedCart>>(`/v1/pos/held/${id}/resume`, { request_key })
      return { cart, order: cache.getQueryData<OrderDetail>(queryKey)?.data }
    },
    [
      ['pos', 'held'],
      ['pos', 'session'],
    ],
  )
}
