import { useQuery, useQueryClient } from '@tanstack/react-query'
import { changeRow } from '@/data/change-row'
import { type ChangeWords, type List, type One, queryString, useChange } from '@/data/query'
import { get, patch, post, remove } from '@/lib/api'
import type { PaymentGateway } from './payment-gateways'

export interface PaymentMethodConfig {
  /** Of a manual method: a bank account or a mobile wallet that the payer pays into by hand. */
  sub_type?: 'bank' | 'mfs'
  account_name?: string
  account_number?: string
  branch_name?: string | null
  routing_number?: string | null
  instructions?: string | null
  /** Of a gateway. */
  gateway_slug?: PaymentGateway
  sandbox?: boolean
}

/** A way in which the store takes money, and where it is offered. */
export interface PaymentMethod {
  id: number
  type: 'cash' | 'cod' | 'manual' | 'gateway'
  label: string
  logo_url: string | null
  is_active: boolean
  sort_order: number
  context_pos: boolean
  context_online_order: boolean
  context_payment_link: boolean
  context_income: boolean
  config: PaymentMethodConfig
}

export type PaymentContext = 'pos' | 'online_order' | 'payment_link' | 'income' | 'expense'

export interface PaymentMethodInput extends Omit<PaymentMethod, 'id' | 'logo_url' | 'sort_order' | 'config'> {
  logo_media_id?: number | null
  sort_order?: number
  /** `credentials` only when new values were typed; a secret left blank keeps the stored one. */
  config: PaymentMethodConfig & { credentials?: Record<string, string> }
}

const METHODS = '/v1/accounting/payment-methods'

const methodsKey = (context: PaymentContext | undefined, all: boolean) => ['payment-methods', context ?? null, all]

/** The methods offered in a context, or every method, inactive ones too, with `all`. */
export const usePaymentMethods = (context?: PaymentContext, all = false) =>
  useQuery({
    queryKey: methodsKey(context, all),
    queryFn: () => get<List<PaymentMethod>>(`${METHODS}${queryString(all ? { all } : { context })}`),
  })

const METHODS_READ = [['payment-methods']]

// What is sent may hold the credentials of a gateway.
export const useCreatePaymentMethod = (words: ChangeWords<PaymentMethodInput, One<PaymentMethod>> = {}) =>
  useChange(
    (body: PaymentMethodInput, request_key) => post<One<PaymentMethod>>(METHODS, { ...body, request_key }),
    METHODS_READ,
    { ...words, secret: true },
  )

export interface PaymentMethodChange {
  id: number
  body: Partial<PaymentMethodInput>
}

export function useUpdatePaymentMethod(words: ChangeWords<PaymentMethodChange, unknown> = {}) {
  const cache = useQueryClient()
  return useChange(
    async ({ id, body }: PaymentMethodChange) => {
      await patch(`${METHODS}/${id}`, body)
      // Not the settings of a gateway: what was typed there is secret.
      const { config, logo_media_id, ...seen } = body
      changeRow(cache, methodsKey(undefined, true), (row: PaymentMethod) => row.id === id, seen)
    },
    METHODS_READ,
    { ...words, secret: true },
  )
}

interface PaymentMethodMove {
  method: PaymentMethod
  direction: 'up' | 'down'
  /** What has to be stored, in turn. */
  places: Pick<PaymentMethod, 'id' | 'sort_order'>[]
}

export const useMovePaymentMethod = () =>
  useChange(
    async ({ places }: PaymentMethodMove) => {
      for (const { id, sort_order } of places) await patch(`${METHODS}/${id}`, { sort_order })
    },
    METHODS_READ,
    {
      done: (_, { method, direction }) => `${method.label} moved ${direction}`,
      failed: 'Failed to reorder payment methods',
    },
  )

/** Takes it out of use. What was paid through it keeps its name. */
export const useDeletePaymentMethod = (words?: ChangeWords<PaymentMethod, unknown>) =>
  useChange(({ id }: PaymentMethod) => remove(`${METHODS}/${id}`), METHODS_READ, {
    done: (_, { label }) => `${label} deactivated`,
    failed: 'Failed to deactivate payment method',
    ...words,
  })

export const useRevealGatewayCredentials = () =>
  useChange(
    (id: number) => post<One<{ credentials: Record<string, string> }>>(`${METHODS}/${id}/reveal-credentials`),
    [],
    { failed: 'Failed to reveal credentials', secret: true },
  )
