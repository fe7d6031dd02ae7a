import { payOrder } from 'platform/engines/orders/orders'
import type { Platform } from 'platform/platform'
import { orders } from 'platform/records/orders'
import { paymentMethods } from 'platform/records/payment-methods'
import { page } from 'vitest/browser'

/** What the tests of the order screens have in common. */

export function findOrder({ world }: Pick<Platform, 'world'>, number: string) {
  const order = orders([...world.shops.values()][0]).first((one) => one.order_number === number)
  if (!order) throw new Error(`There is no order ${number}`)
  return { order, path: `/v1/sales/orders/${order.id}` }
}

/** Pays a part of an order by hand, so that somebody has to verify it. */
export function payByHand({ world }: Pick<Platform, 'world'>, number: string, amount = 100) {
  const [shop] = world.shops.values()
  const bank = paymentMethods(shop).first(({ type }) => type === 'manual')
  payOrder(shop, findOrder({ world }, number).order, { amount, payment_method_id: bank?.id }, null)
}

/** The changes of orders that the page has sent. */
export const sentChanges = ({ requests }: Platform) =>
  requests.filter(({ call }) => !call.startsWith('GET') && /orders/.test(call))

/** Chooses an option of a labelled field in the dialog on top. */
export async function choose(field: string, option: string) {
  await page.getByRole('dialog').last().getByLabelText(field).click()
  await page.getByRole('option', { name: option, exact: true }).click()
}
