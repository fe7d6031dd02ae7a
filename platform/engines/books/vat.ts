import { groupBy } from '../../core/group'
import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type Posting, postings } from '../../records/books'
import { type OrderRecord, orders } from '../../records/orders'
import { balanceOf } from './book-figures'

const isTaxed = ({ tax }: OrderRecord) => cents(tax) > 0

export const chargesVat = (shop: Shop) => orders(shop).first(isTaxed) !== undefined

/** Goods that came back took their VAT along. The delivery charge holds none. */
function vatOf({ tax, total, shipping }: OrderRecord, rows: Posting[]) {
  const booked = -balanceOf(rows, 'sales')
  const goods = cents(total) - cents(shipping)
  if (booked <= 0 || goods <= 0) return 0
  return cents((cents(tax) * Math.max(0, booked - cents(shipping))) / goods)
}

/** How much of what was earned in some days is VAT, which the shop only keeps until it is paid. */
export function vatIn(shop: Shop, from = '', to = '9999') {
  const taxed = new Map(
    orders(shop)
      .where(isTaxed)
      .map((order) => [order.order_number, order]),
  )
  const sales = postings(shop).where(({ lines, occurred_on }) => Boolean(lines.sales) && occurred_on <= to)
  return sum(
    groupBy(sales, ({ entry }) => entry?.reference_number).flatMap(([reference, rows]) => {
      const order = taxed.get(reference ?? '')
      const before = rows.filter(({ occurred_on }) => occurred_on < from)
      return order ? [vatOf(order, rows), -vatOf(order, before)] : []
    }),
  )
}
