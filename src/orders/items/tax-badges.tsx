import { isTaxIncluded } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { percentOf, percentWithin } from '@/data/percent-of'
import { useSettings } from '@/data/settings/settings'
import { type TaxRate, useTaxRates } from '@/data/settings/tax'
import { orderTaxClasses, taxRateName } from '@/data/settings/tax-classes'
import { sumMoney, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'

/** True when all orders take the default tax class, so that nobody types the tax on one. */
export function useTaxPerProduct() {
  const settings = useSettings().data?.data
  return settings?.tax_enabled === true && settings.tax_mode === 'product'
}

/** Whether these rates make up the order's tax. It may have been typed, or stem from before they were changed. */
function explains(rates: TaxRate[], order: Order) {
  const base = Math.max(0, sumMoney([order.subtotal, -toNumber(order.discount)]))
  const taxOf = isTaxIncluded(order) ? percentWithin : percentOf
  return taxOf(base, sumMoney(rates.map(({ rate }) => rate))) === toNumber(order.tax)
}

/** The taxes behind an order's tax amount. */
export function TaxBadges({ order }: { order: Order }) {
  const settings = useSettings().data?.data
  const perProduct = useTaxPerProduct()
  const rates = useTaxRates().data?.data ?? []
  const chosen = settings?.tax_mode === 'product' ? [] : (settings?.order_tax_rate_ids ?? [])
  const now = orderTaxClasses(rates, chosen)
  const classes = toNumber(order.tax) > 0 && explains(now, order) ? now : []
  if (classes.length === 0 && !perProduct) return null
  return (
    <div className="flex flex-wrap justify-end gap-1">
      {classes.map((rate) => (
        <Badge key={rate.id} variant="secondary">
          {taxRateName(rate)}
        </Badge>
      ))}
      {perProduct && <Badge variant="outline">Default class</Badge>}
    </div>
  )
}
