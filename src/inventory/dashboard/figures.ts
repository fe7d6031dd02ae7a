import { COST_FIGURES, type InventoryDashboard } from '@/data/inventory/inventory'
import type { BadgeVariant } from '@/ui/base/badge'
import type { ChartSpec } from '@/ui/figures/chart-card'
import type { FigureSpec } from '@/ui/figures/figure-strip'
import type { HealthSpec } from '@/ui/figures/health-grid'
import type { PerformanceSpec } from '@/ui/figures/performance-grid'

/** What the inventory dashboard shows of each figure, and where its rules draw a line. */

type Named<Spec, Part extends keyof InventoryDashboard> = (Spec & { key: keyof InventoryDashboard[Part] & string })[]

export const INVENTORY_HEALTH_SPECS: Named<HealthSpec, 'health'> = [
  {
    key: 'turnover',
    label: 'Stock turnover',
    help: 'How many times the shelf emptied over the window. Under 1× means most of what you hold did not sell in the period.',
  },
  {
    key: 'days_of_stock',
    label: 'Days of stock',
    help: 'How long what you hold lasts at the rate it sold in this period. Too few and you risk running out; far too many and your cash sits on a shelf.',
  },
  {
    key: 'availability',
    label: 'Availability',
    help: 'Share of tracked SKUs that have stock right now. Every point under 100% is a product a customer cannot buy.',
  },
  {
    key: 'sell_through',
    label: 'Sell-through',
    help: 'Of everything that was available in the window, the share that sold. A low figure means you hold more than you move.',
  },
  {
    key: 'waste_rate',
    label: 'Waste rate',
    help: 'Of everything that left stock, the share that was written off — damage, expiry, shrinkage — rather than sold.',
  },
  {
    key: 'dead_stock_share',
    label: 'Dead stock',
    help: 'Share of your stock value that had no sale at all in the window. Blank when no product has a cost price.',
  },
]

export const INVENTORY_PERFORMANCE_SPECS: Named<PerformanceSpec, 'performance'> = [
  { key: 'units_in', label: 'Units received', href: '/dashboard/inventory/receive', goodWhenUp: true },
  { key: 'units_out', label: 'Units sold', href: '/dashboard/inventory/movements', goodWhenUp: true },
  { key: 'received_value', label: 'Stock received', goodWhenUp: true },
  { key: 'waste_value', label: 'Waste value', href: '/dashboard/inventory/waste', goodWhenUp: false },
  { key: 'movements', label: 'Movements', href: '/dashboard/inventory/movements', goodWhenUp: true },
]

export const INVENTORY_POSITION_SPECS: Named<FigureSpec, 'position'> = [
  {
    key: 'stock_value',
    label: 'Stock at cost',
    help: 'Quantity on hand times cost price, across every product. Zero when products have no cost price. The accounting dashboard shows the same figure.',
  },
  {
    key: 'units_on_hand',
    label: 'Units on hand',
    format: 'count',
    help: 'All physical units in every warehouse, including those already reserved for an order.',
  },
  {
    key: 'total_skus',
    label: 'SKUs tracked',
    format: 'count',
    help: 'Products, or each of their sizes, that you keep stock of.',
  },
  {
    key: 'low_stock_count',
    label: 'Low stock',
    format: 'count',
    tone: 'warning',
    help: "SKUs at or below their reorder threshold: the warehouse's own when it is set, else the product's, else 10.",
  },
  {
    key: 'out_of_stock_count',
    label: 'Out of stock',
    format: 'count',
    tone: 'destructive',
    help: 'SKUs at or below zero. These cannot be sold right now.',
  },
]

/** The figures for who may see cost prices, or for somebody else. */
export const shownTo = <Spec extends { key: string }>(specs: Spec[], seesCosts: boolean) =>
  seesCosts ? specs : specs.filter(({ key }) => !COST_FIGURES.includes(key))

const NO_VALUE = 'No stock value — set cost prices on your products'

export const CHARTS: Named<ChartSpec, 'charts'> = [
  {
    key: 'trend',
    title: 'Stock in vs out',
    description: 'Units received against units that left stock, across the selected range.',
    type: 'line',
    series: ['received', 'sold'],
    seriesLabels: { received: 'Received', sold: 'Out' },
    height: 300,
    className: 'xl:col-span-2',
  },
  {
    key: 'stock_age',
    title: 'How long stock has been sitting',
    description:
      'As of today. Units on hand by how long since they were last received — the inventory equivalent of an ageing report.',
    type: 'bar',
    series: ['units'],
    seriesLabels: { units: 'Units' },
    emptyText: 'No stock on hand',
  },
  {
    key: 'top_movers',
    title: 'Top movers',
    description: 'Units that left stock in the selected range. Products deleted since are still counted and marked.',
    type: 'bar',
    series: ['units'],
    seriesLabels: { units: 'Units out' },
    emptyText: 'Nothing moved in this range',
  },
  {
    key: 'value_by_warehouse',
    title: 'Stock value by warehouse',
    description: 'As of today. Where your money physically sits. Smaller warehouses fold into Other.',
    type: 'donut',
    series: ['value'],
    emptyText: NO_VALUE,
  },
  {
    key: 'value_by_category',
    title: 'Stock value by category',
    description: 'As of today. What kind of stock your money is in. Smaller categories fold into Other.',
    type: 'donut',
    series: ['value'],
    emptyText: NO_VALUE,
  },
]

/** How urgent it is that something lasts so many days. Decided before the days are rounded. */
const urgencyOf = (days: number) => (days < 7 ? 'risk' : days < 14 ? 'soon' : 'fine')

export function coverColor(days: number | null) {
  if (days === null) return 'text-muted-text'
  return { risk: 'text-destructive', soon: 'text-warning', fine: 'text-success' }[urgencyOf(days)]
}

interface CoverMark {
  text: string
  /** Without one it is plain text. */
  badge?: BadgeVariant
}

/** What a list says of how long a product lasts. */
export function coverMark({ on_hand, days_of_cover }: { on_hand: number; days_of_cover: number | null }): CoverMark {
  if (on_hand < 0) return { text: 'Oversold', badge: 'destructive' }
  if (days_of_cover === null) return { text: '—' }
  if (days_of_cover <= 0) return { text: 'Out', badge: 'destructive' }
  const days = `${Math.round(days_of_cover)}d`
  const urgency = urgencyOf(days_of_cover)
  if (urgency === 'fine') return { text: days }
  return { text: `${days} left`, badge: urgency === 'risk' ? 'destructive' : 'warning' }
}
