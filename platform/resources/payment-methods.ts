import type { PaymentMethod, PaymentMethodConfig } from '@/data/payments'
import { define } from '../core/module'
import type { Shop } from '../core/world'

/** Credentials leave the platform only when they are asked for. */
export interface PaymentMethodRecord extends PaymentMethod {
  credentials: Record<string, string>
}

export const paymentMethods = (shop: Shop) => shop.table<PaymentMethodRecord>('payment-methods', 'This payment method')

type Context = 'pos' | 'online_order' | 'payment_link' | 'income'

const CONTEXTS: Record<PaymentMethod['type'], Context[]> = {
  cash: ['pos', 'income'],
  cod: ['pos', 'online_order'],
  manual: ['pos', 'online_order', 'payment_link', 'income'],
  gateway: ['online_order', 'payment_link'],
}

const offeredIn = (type: PaymentMethod['type']) => ({
  context_pos: CONTEXTS[type].includes('pos'),
  context_online_order: CONTEXTS[type].includes('online_order'),
  context_payment_link: CONTEXTS[type].includes('payment_link'),
  context_income: CONTEXTS[type].includes('income'),
})

const add = (shop: Shop, type: PaymentMethod['type'], label: string, config: PaymentMethodConfig = {}) =>
  paymentMethods(shop).add({
    type,
    label,
    logo_url: null,
    is_active: true,
    sort_order: paymentMethods(shop).all().length + 1,
    ...offeredIn(type),
    config,
    credentials: {},
  })

export default define({
  found: (shop) => {
    add(shop, 'cash', 'Cash')
    add(shop, 'cod', 'Cash on delivery')
  },
  seed: (shop) => {
    add(shop, 'manual', 'City Bank', {
      sub_type: 'bank',
      account_name: 'Nishat Fashion House',
      account_number: '1502 4477 0183',
      branch_name: 'Dhanmondi',
      routing_number: '225261189',
    })
    add(shop, 'manual', 'bKash (personal)', {
      sub_type: 'mfs',
      account_name: 'Nusrat Jahan Mitu',
      account_number: '01700000001',
      instructions: 'Send the money, then give us the transaction number.',
    })
    const bkash = add(shop, 'gateway', 'bKash', { gateway_slug: 'bkash', sandbox: true })
    bkash.credentials = { app_key: 'demo-app', app_secret: 'demo-secret', username: 'demo', password: 'demo-password' }
    add(shop, 'gateway', 'Nagad', { gateway_slug: 'nagad', sandbox: true }).is_active = false
  },
})
