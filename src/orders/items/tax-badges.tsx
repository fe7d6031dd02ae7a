import type { Order } from '@/data/orders/orders'
import { useSettings } from '@/data/settings/settings'
import { useTaxRates } from '@/data/settings/tax'
import { orderTaxClasses } from '@/data/settings/tax-classes'
import { toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'

/** True when each product brings its own tax, so that nobody types it on the order. */
export function useTaxPerProduct() {
  const settings = useSettings().data?.data
  return settings?.tax_enabled === true && settings.tax_mode === 'product'
}

/** The taxes behind an order's tax amount. */
export function TaxBadges({ order }: { order: Pick<Order, 'tax'> }) {
  const settings = useSettings().data?.data
  const perProduct = useTaxPerProduct()
  const rates = useTaxRates().data?.data ?? []
  const chosen = settings?.tax_mode === 'product' ? [] : (settings?.order_tax_rate_ids ?? [])
  const classes = toNumber(order.tax) > 0 ? orderTaxClasses(rates, chosen) : []
  if (classes.length === 0 && !perProduct) return null
  return (
    <div className="flex flex-wrap justify-end gap-1">
      {classes.map((rate) => (
        <Badge key={rate.id} variant="secondary">
          {`${rate.name} ${toNumber(rate.rate)}%`}
        </Badge>
      ))}
      {perProduct && <Badge variant="outline">Computed per product</Badge>}
    </div>
  )
}
