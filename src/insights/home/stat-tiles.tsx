/*
 * Turns the figures of the home read into tiles and lays them out in two cards: trade on top in
 * large tiles, the state of orders, stock and payments below. Plain functions describe the tiles,
 * and StatTiles adds only whether they are loading or large. As they accept an object without
 * figures, the same functions also make the tiles that wait, with their titles, icons and links
 * already in place.
 */
import {
  Banknote,
  CircleCheck,
  CircleX,
  Hourglass,
  Package,
  Scale,
  ShoppingBag,
  Users,
  WalletMinimal,
} from 'lucide-react'
import type { HomeDashboard } from '@/data/insights/home'
import { type Amount, sumMoney, toNumber } from '@/lib/money'
import { TourStep } from '@/shell/tour/tour-step'
import { Card } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { formatCurrency } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { HomeStatTile, type HomeTileProps } from './home-tile'

/**
 * What a tile says about itself. The two left out depend on the place and the moment, and
 * StatTiles sets them.
 */
type Tile = Omit<HomeTileProps, 'isLoading' | 'isLarge'>

const count = (value: number | undefined) => countText(toNumber(value))
const money = (value: Amount) => formatCurrency(value)

/**
 * Partial, so that an empty object will do while nothing is known. The titles also serve as keys
 * and must differ within a card.
 */
const tradeTiles = (home: Partial<HomeDashboard>): Tile[] => [
  {
    title: 'Orders Today',
    value: count(home.orders_today),
    second: `Total: ${count(home.orders_total)} orders`,
    icon: ShoppingBag,
    tone: 'brand',
    href: '/dashboard/orders',
  },
  {
    title: 'Sales Today',
    value: money(home.sales_value_today),
    second: `All-time: ${money(home.sales_value_total)}`,
    icon: Banknote,
    tone: 'emerald',
    href: '/dashboard/reports',
  },
  { title: 'Customers', value: count(home.customers_total), icon: Users, tone: 'blue', href: '/dashboard/customers' },
  {
    title: 'Pending Orders',
    value: count(home.pending_orders),
    second: `Processing: ${count(home.processing_orders)}`,
    icon: Hourglass,
    tone: 'amber',
    href: '/dashboard/orders?status=pending',
  },
]

const stateTiles = (home: Partial<HomeDashboard>): Tile[] => [
  {
    title: 'Completed',
    value: count(home.completed_orders),
    icon: CircleCheck,
    tone: 'emerald',
    href: '/dashboard/orders?status=completed',
  },
  {
    title: 'Cancelled',
    value: count(home.cancelled_orders),
    icon: CircleX,
    tone: 'brand',
    href: '/dashboard/orders?status=cancelled',
  },
  {
    title: 'Low Stock Items',
    value: count(home.low_stock_count),
    icon: Package,
    tone: 'amber',
    href: '/dashboard/products?stock=low',
  },
  {
    title: 'Awaiting Approval',
    value: count(home.pending_payment_approvals),
    second: 'Manual payments to review',
    icon: WalletMinimal,
    tone: 'amber',
    href: '/dashboard/accounting/manual-claims',
  },
]

/**
 * Income less expenses: 1000 and 400 give 600, as the expense is negated and sumMoney adds the
 * two. VAT is only mentioned, on a line of its own and when it is above zero; it is not subtracted
 * here.
 */
const profitTile = (home: Partial<HomeDashboard>): Tile => ({
  title: 'Net P&L',
  value: money(sumMoney([home.income_total, -toNumber(home.expense_total)])),
  second:
    `Income ${money(home.income_total)} · Exp ${money(home.expense_total)}` +
    (toNumber(home.vat_total) > 0 ? `\nVAT in the income ${money(home.vat_total)}` : ''),
  icon: Scale,
  tone: 'brand',
  href: '/dashboard/reports',
  // It explains itself in more words than the others.
  className: '@4xl:basis-1/4!',
})

interface StatTilesProps {
  home: HomeDashboard | undefined
  /** What the shop earns is only for who may see its books. */
  seesProfit: boolean
}

/** The shop in nine figures. Until they are known, their places hold still. */
export function StatTiles({ home, seesProfit }: StatTilesProps) {
  const isLoading = !home
  // Whether the profit tile is there depends on seesProfit and not on the figures, so the card
  // keeps its four or five columns when they arrive.
  const states = [...stateTiles(home ?? {}), ...(seesProfit ? [profitTile(home ?? {})] : [])]
  return (
    <>
      <TourStep id="dashboard.stats">
        <Card className="tiles-2 overflow-hidden @2xl:tiles-4">
          {tradeTiles(home ?? {}).map((tile) => (
            <HomeStatTile key={tile.title} {...tile} isLoading={isLoading} isLarge />
          ))}
        </Card>
      </TourStep>
      <Card className={cn('tiles-2 overflow-hidden', seesProfit ? '@4xl:tiles-5' : '@4xl:tiles-4')}>
        {states.map((tile) => (
          <HomeStatTile key={tile.title} {...tile} isLoading={isLoading} />
        ))}
      </Card>
    </>
  )
}
