import type { Shop } from '../core/world'
import { settings } from '../resources/settings'
import { orders } from './order-records'
import { shopTime } from './shop-time'

const ALPHABET = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'

const randomText = (length: number) =>
  Array.from(crypto.getRandomValues(new Uint32Array(length)), (value) => ALPHABET[value % ALPHABET.length]).join('')

/** The running number, and the stretch of time in which it counts. */
export const orderCount = (shop: Shop) => shop.value('order-count', () => ({ period: '', last: 0 }))

/** The number of the next order as the shop's settings write it. Only a placed order uses one up. */
export function nextOrderNumber(shop: Shop) {
  const { invoice_number_strategy: strategy, invoice_number_digits: digits, ...rest } = settings(shop)
  const prefix = rest.invoice_number_prefix || 'INV-'
  const [year, month] = shopTime(shop).split('-')
  const period = { never: '', yearly: `${year}-`, monthly: `${year}-${month}-` }[rest.invoice_number_reset_period]

  const count = orderCount(shop)
  const before = count.period === period ? count.last : 0
  const write = {
    sequential: (attempt: number) => period + String(before + attempt).padStart(digits, '0'),
    random: () => randomText(digits),
    datetime: (attempt: number) =>
      shopTime(shop, new Date(shop.now().getTime() + (attempt - 1) * 1000)).replaceAll(/\D/g, ''),
  }[strategy]

  for (let attempt = 1; ; attempt++) {
    const order_number = prefix + write(attempt)
    if (orders(shop).first((order) => order.order_number === order_number)) continue
    return { order_number, use: () => Object.assign(count, { period, last: before + attempt }) }
  }
}
