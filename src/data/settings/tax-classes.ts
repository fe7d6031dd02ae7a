import type { TaxRate } from './tax'

/** The rates that tax an order as a whole: those chosen for orders, in their order, else the default one. */
export function orderTaxClasses(rates: TaxRate[], chosenIds: number[]) {
  const active = rates.filter((rate) => rate.is_active)
  if (chosenIds.length === 0) return active.filter((rate) => rate.is_default).slice(0, 1)
  return chosenIds.flatMap((id) => active.find((rate) => rate.id === id) ?? [])
}

/** A rate beside an amount. Many call it "VAT 5%" already. */
export const taxRateName = ({ name, rate }: TaxRate) => (name.includes('%') ? name : `${name} ${Number(rate)}%`)

/** A rate as pickers name it. */
export const taxRateLabel = ({ name, rate, is_default }: TaxRate) =>
  `${name} (${Number(rate)}%)${is_default ? ' · default' : ''}`
