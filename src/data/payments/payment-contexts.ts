import type { PaymentContext, PaymentMethod } from './payment-methods'

const FLAGS = ['context_pos', 'context_online_order', 'context_payment_link', 'context_income'] as const

/** Where a method is offered, as its record says it. */
export type ContextFlag = (typeof FLAGS)[number]

/** Where each type of method may be offered. */
export const CONTEXTS_OF: Record<PaymentMethod['type'], ContextFlag[]> = {
  cash: ['context_pos', 'context_income'],
  cod: ['context_pos', 'context_online_order'],
  manual: [...FLAGS],
  gateway: ['context_online_order', 'context_payment_link'],
}

/** Every flag of a method: on where its type may be offered, unless it is wanted off. */
export const offeredIn = (type: PaymentMethod['type'], wanted: Partial<Record<ContextFlag, boolean>> = {}) =>
  Object.fromEntries(FLAGS.map((flag) => [flag, CONTEXTS_OF[type].includes(flag) && (wanted[flag] ?? true)])) as Record<
    ContextFlag,
    boolean
  >

/** Whether a method can be chosen in a context; expenses are paid by what incomes are. */
export const isOffered = (method: PaymentMethod, context?: PaymentContext) =>
  method.is_active && (!context || method[`context_${context === 'expense' ? 'income' : context}`])
