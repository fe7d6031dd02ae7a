import { cents, sum } from '../core/money'

interface Sold {
  items: { price: string; quantity: number; returned: number }[]
  shipping: string
  total: string
}

export const isWhollyBack = ({ items }: Pick<Sold, 'items'>) => items.every((item) => item.returned >= item.quantity)

/**
 * What an order is still worth once some of its goods have come back: they take their share of discount and tax along.
 * The delivery charge stays until everything is back.
 */
export function worthOf({ items, shipping, total }: Sold) {
  if (isWhollyBack({ items })) return 0
  const worthOfUnits = (units: (item: Sold['items'][number]) => number) =>
    sum(items.map((item) => cents(item.price) * units(item)))
  const sold = worthOfUnits((item) => item.quantity)
  if (sold === 0) return cents(total)
  // A discount beyond the goods' price is taken off the delivery.
  const goods = Math.max(0, cents(total) - cents(shipping))
  const back = (goods * worthOfUnits((item) => item.returned)) / sold
  return cents(cents(total) - cents(back))
}
