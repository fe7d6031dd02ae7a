import * as z from 'zod/mini'
import type { MediaRef } from '@/data/catalogue/media'
import { type ContextFlag, offeredIn } from '@/data/payments/payment-contexts'
import { GATEWAY_CREDENTIAL_FIELDS, type PaymentGateway } from '@/data/payments/payment-gateways'
import type { PaymentMethod, PaymentMethodConfig, PaymentMethodInput } from '@/data/payments/payment-methods'
import type { useRecordForm } from '@/ui/form/record-form'
import { phoneProblem, storedPhone } from '@/ui/input/phone-number'

/** What the form of a payment method holds, whatever its type. */
export interface MethodValues extends Record<ContextFlag, boolean> {
  type: PaymentMethod['type']
  label: string
  /** Only one that was chosen in this form. */
  logo: MediaRef | null
  is_active: boolean
  sub_type: 'bank' | 'mfs'
  account_name: string
  account_number: string
  /** The number of a mobile account. */
  phone: string
  branch_name: string
  routing_number: string
  instructions: string
  gateway_slug: PaymentGateway
  sandbox: boolean
  /** Typed or revealed, by their keys; of gateways that were only looked at, too. */
  credentials: Record<string, string>
}

export type MethodForm = ReturnType<typeof useRecordForm<MethodValues>>

/** Every field has a value, so that the server's words about it find their place. */
export const NO_CREDENTIALS: Record<string, string> = Object.fromEntries(
  Object.values(GATEWAY_CREDENTIAL_FIELDS).flatMap((fields) => fields.map(({ key }) => [key, ''])),
)

export function startValues(
  type: PaymentMethod['type'],
  method?: PaymentMethod,
  gateway: PaymentGateway = 'bkash',
): MethodValues {
  const config: PaymentMethodConfig = method?.config ?? {}
  const isMobile = config.sub_type === 'mfs'
  return {
    type,
    label: method?.label ?? '',
    logo: null,
    is_active: method?.is_active ?? true,
    context_pos: method?.context_pos ?? true,
    context_online_order: method?.context_online_order ?? true,
    context_payment_link: method?.context_payment_link ?? true,
    context_income: method?.context_income ?? true,
    sub_type: config.sub_type ?? 'bank',
    account_name: config.account_name ?? '',
    account_number: isMobile ? '' : (config.account_number ?? ''),
    phone: isMobile ? (config.account_number ?? '') : '',
    branch_name: config.branch_name ?? '',
    routing_number: config.routing_number ?? '',
    instructions: config.instructions ?? '',
    gateway_slug: config.gateway_slug ?? gateway,
    sandbox: config.sandbox ?? true,
    credentials: NO_CREDENTIALS,
  }
}

/** Some providers of mobile accounts put a check digit behind the phone number. */
const isAccountWithCheck = (digits: string) => /^8801\d{10}$/.test(digits) && !phoneProblem(digits.slice(0, -1))

/** What is wrong with the number of a mobile account: money that customers send to a wrong one is hard to get back. */
function accountProblem(number: string) {
  const stored = storedPhone(number)
  return isAccountWithCheck(stored) ? undefined : phoneProblem(stored)
}

export const methodRules = z.custom<MethodValues>().check(({ value, issues }) => {
  const refuse = (field: 'label' | 'account_name' | 'account_number' | 'phone', message: string) =>
    issues.push({ code: 'custom', input: value, path: [field], message })
  const require = (field: Parameters<typeof refuse>[0], what: string) => {
    if (!value[field].trim()) refuse(field, `${what} is required`)
  }
  require('label', 'Name')
  if (value.type !== 'manual') return
  require('account_name', 'Account holder name')
  if (value.sub_type === 'bank') return require('account_number', 'Account number')
  require('phone', 'Phone number')
  const problem = accountProblem(value.phone)
  if (problem) refuse('phone', problem)
})

const accountOf = ({ sub_type, account_name, ...values }: MethodValues) => ({
  sub_type,
  account_name,
  account_number: sub_type === 'mfs' ? values.phone : values.account_number,
  branch_name: values.branch_name || null,
  routing_number: values.routing_number || null,
  instructions: values.instructions || null,
})

function gatewayOf({ gateway_slug, sandbox, ...values }: MethodValues) {
  const typed = GATEWAY_CREDENTIAL_FIELDS[gateway_slug].flatMap(({ key }) => {
    const value = values.credentials[key]
    return value?.trim() ? [[key, value]] : []
  })
  return { gateway_slug, sandbox, ...(typed.length > 0 && { credentials: Object.fromEntries(typed) }) }
}

const CONFIG_OF: Record<PaymentMethod['type'], (values: MethodValues) => PaymentMethodInput['config']> = {
  cash: () => ({}),
  cod: () => ({}),
  manual: accountOf,
  gateway: gatewayOf,
}

export const toMethodInput = (values: MethodValues): PaymentMethodInput => ({
  type: values.type,
  label: values.label,
  logo_media_id: values.logo?.id,
  is_active: values.is_active,
  ...offeredIn(values.type, values),
  config: CONFIG_OF[values.type](values),
})
