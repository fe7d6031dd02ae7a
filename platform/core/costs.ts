import type { Call } from './call'

/** Leaves out, at any depth, the figures that tell cost prices to who may not see them. */
export function withoutCosts<T>({ can }: Pick<Call, 'can'>, figures: T, telling: string[]): T {
  if (can('catalog.products.cost_price.view')) return figures
  return JSON.parse(JSON.stringify(figures, (key, value) => (telling.includes(key) ? undefined : value)))
}
