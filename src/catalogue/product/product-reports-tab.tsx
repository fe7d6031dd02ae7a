import { PriceRange } from '@/catalogue/product-price'
import { type Product, type ProductOrders, useProductOrders, useProductStocks } from '@/data/catalogue/products'
import { useCan } from '@/lib/me'
import { toNumber } from '@/lib/money'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { Money } from '@/ui/figures/money'
import { StatRow } from '@/ui/figures/stat-row'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { worthOf } from './figures'

export function ProductReportsTab({ product }: { product: Product }) {
  const seesCost = useCan()('catalog.products.cost_price.view')
  const read = useProductOrders(product.id)
  const worth = worthOf(product, useProductStocks(product.id).data)
  return (
    <div className="grid grid-cols-1 gap-4">
      <StatRow
        stats={[
          { label: 'Units Sold', value: product.total_sold ?? 0 },
          { label: 'Total Revenue', value: <Money value={product.total_revenue} /> },
          ...(seesCost ? [{ label: 'Gross Margin', value: `${worth.margin}%` }] : []),
          { label: 'On Hand', value: worth.onHand },
        ]}
        className="mb-0 max-md:grid-flow-row max-md:grid-cols-2"
      />
      <Card>
        <CardHeader>
          <CardTitle>Valuation</CardTitle>
        </CardHeader>
        <CardContent>
          {seesCost && <DetailRow label="Inventory Value (at cost)" value={<Money value={worth.atCost} />} />}
          <DetailRow label="Potential Revenue (at price)" value={<Money value={worth.atPrice} />} />
          {seesCost && <DetailRow label="Unit Cost" value={<PriceRange product={product} of="cost_price" />} />}
          <DetailRow label="Unit Price" value={<PriceRange product={product} of="price" />} />
        </CardContent>
      </Card>
      {read.isLoadingError && <LoadFailed form="notice" what="The sales trend" read={read} />}
      {read.data && read.data.trend.length > 0 && <Trend months={read.data.trend} />}
    </div>
  )
}

function Trend({ months }: { months: ProductOrders['trend'] }) {
  const most = Math.max(1, ...months.map(({ revenue }) => toNumber(revenue)))
  return (
    <Card>
      <CardHeader>
        <CardTitle>Sales Trend · last 12 months</CardTitle>
      </CardHeader>
      <CardContent className="grid grid-cols-[auto_minmax(0,1fr)_auto_auto] items-center gap-x-3 gap-y-2 text-table tabular-nums">
        {months.map(({ period, revenue, qty }) => (
          <div key={period} className="contents">
            <span className="text-muted-text">{period}</span>
            <span className="h-2 overflow-hidden rounded-full bg-muted">
              <span
                className="block h-full rounded-full bg-chart-1"
                style={{ width: `${(toNumber(revenue) / most) * 100}%` }}
              />
            </span>
            <Money value={revenue} className="text-end text-heading" />
            <span className="text-end text-muted-text">{qty}u</span>
          </div>
        ))}
      </CardContent>
    </Card>
  )
}
