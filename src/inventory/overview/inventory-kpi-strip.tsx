import type { ReactNode } from 'react'
import type { InventorySummary, useInventorySummary } from '@/data/inventory/inventory'
import { useCan } from '@/lib/me'
import { Card } from '@/ui/base/card'
import { SkeletonText } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Figure } from '@/ui/figures/figure-section'
import { FiguresFailed } from '@/ui/figures/figures-failed'
import { LabelWithHelp } from '@/ui/figures/label-with-help'
import { formatCurrency, formatExactCurrency, useFormatConfig } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { stockFigures } from './stock-figures'

interface Kpi {
  label: string
  value: (figures: ReturnType<typeof stockFigures>) => ReactNode
  /** Written on the value, for who points at it. */
  exact?: (figures: ReturnType<typeof stockFigures>) => string
  help?: string
  href?: string
  color?: string
}

/** Only for who may see cost prices. */
const VALUE: Kpi = {
  label: 'Inventory value',
  value: ({ value }) => formatCurrency(value),
  exact: ({ value }) => formatExactCurrency(value),
  help: 'Stock on hand valued at cost — available quantity × cost price. Hover the figure for the exact amount.',
}

const LARGE: Kpi[] = [
  { label: 'Units on hand', value: ({ onHand }) => countText(onHand) },
  {
    label: 'Available',
    value: ({ available }) => countText(available),
    help: 'On hand minus units already committed to open orders — what you can actually sell today.',
    color: 'text-success',
  },
  {
    label: 'Reserved',
    value: ({ reserved }) => countText(reserved),
    help: "Physically in the warehouse but held for orders that haven't shipped yet.",
  },
]

const SMALL: Kpi[] = [
  { label: 'SKUs', value: ({ skus }) => countText(skus), href: '/dashboard/products' },
  { label: 'In stock', value: ({ inStock }) => countText(inStock), color: 'text-success' },
  {
    label: 'Low stock',
    value: ({ low }) => countText(low),
    href: '/dashboard/products?stock=low',
    color: 'text-warning',
  },
  {
    label: 'Out of stock',
    value: ({ out }) => countText(out),
    href: '/dashboard/products?stock=out',
    color: 'text-destructive',
  },
  { label: 'Warehouses', value: ({ warehouses }) => countText(warehouses), href: '/dashboard/inventory/warehouses' },
  { label: 'Categories', value: ({ categories }) => countText(categories), href: '/dashboard/categories' },
]

/** What the whole shop holds. */
export function InventoryKpiStrip({ read }: { read: ReturnType<typeof useInventorySummary> }) {
  useFormatConfig()
  const summary = read.data?.data
  const seesCosts = useCan()('catalog.products.cost_price.view')
  if (read.isLoadingError) {
    return <FiguresFailed what="The stock figures" read={read} className="mb-4" />
  }
  return (
    <Card className="@container mb-3 overflow-hidden">
      <div className={seesCosts ? 'tiles-2 @2xl:tiles-4' : 'tiles-3'}>
        {(seesCosts ? [VALUE, ...LARGE] : LARGE).map((kpi) => (
          <KpiFigure key={kpi.label} {...kpi} summary={summary} size="lg" />
        ))}
      </div>
      <div className="tiles-2 @sm:tiles-3 @2xl:tiles-6">
        {SMALL.map((kpi) => (
          <KpiFigure key={kpi.label} {...kpi} summary={summary} />
        ))}
      </div>
    </Card>
  )
}

interface KpiFigureProps extends Kpi {
  /** Absent while it loads. */
  summary: InventorySummary | undefined
  size?: 'lg'
}

function KpiFigure({ label, value, exact, help, href, color = 'text-heading', summary, size }: KpiFigureProps) {
  const figures = summary && stockFigures(summary)
  return (
    <Figure label={help ? <LabelWithHelp label={label} help={help} /> : label} href={href}>
      <p
        title={figures && exact?.(figures)}
        className={cn(
          'font-semibold whitespace-nowrap tabular-nums',
          size ? 'text-title-large' : 'text-title-small',
          color,
        )}
      >
        {figures ? value(figures) : <SkeletonText className="w-16" />}
      </p>
    </Figure>
  )
}
