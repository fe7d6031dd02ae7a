import { FRAME, type One } from '@/data/query'
import { get } from '@/lib/api'

export type EntryKind = 'income' | 'expense'

export type CashEventKind =
  'sale' | 'expense' | 'collection' | 'bill_payment' | 'refund' | 'capital' | 'purchase_receipt' | 'restock' | 'cogs'

/** The reference of whatever was there before the books began. Nobody has earned or spent that here. */
export const OPENING = 'OPENING'

/** The category of bought goods. What these cost counts when they are sold. */
export const PRODUCT_PURCHASE = 'Product Purchase'

export interface Named {
  id: number
  name: string
}

/** Every list that an entry, its payments or a settlement may change. */
export const BOOKS = [
  ['incomes'],
  ['expenses'],
  ['parties'],
  ['categories'],
  ['cashbook'],
  ['accounting-log'],
  ['transactions'],
  ['summary'],
  ['accounting-dashboard'],
  ['payments'],
  ['manual-payment-claims'],
  ...FRAME,
]

export const ROOT = '/v1/accounting'

export const read = <T>(path: string, signal?: AbortSignal) => get<T>(`${ROOT}/${path}`, signal)
export const readData = async <T>(path: string, signal?: AbortSignal) => (await read<One<T>>(path, signal)).data
