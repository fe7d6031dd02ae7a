import type { PaymentMethod } from '@/data/payments/payment-methods'

export const inOrder = (methods: PaymentMethod[]) => [...methods].sort((a, b) => a.sort_order - b.sort_order)

/**
 * What to store, in turn, so that a method of an ordered list changes places with its neighbour. The two get their
 * places in the list. The others keep what they have, unless the two would then not stand beside each other.
 */
export function placesAfterMove(methods: PaymentMethod[], from: number, to: number) {
  const moved = [...methods]
  moved[to] = methods[from]
  moved[from] = methods[to]
  const places = moved.map(({ id }, sort_order) => ({ id, sort_order }))
  const kept = moved.map((method, place) => (place === from || place === to ? place : method.sort_order))
  const fits = kept.every((place, index) => index === 0 || kept[index - 1] < place)
  const others = places.filter(({ sort_order: place }) => place !== from && place !== to && kept[place] !== place)
  return [places[to], places[from], ...(fits ? [] : others)]
}
