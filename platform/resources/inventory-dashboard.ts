/*
 * Works out the inventory dashboard from the ledger of movements and the stock lines of the
 * moment. dashboardOf takes the figures of the period and of the one it is compared with, and
 * hands them to helpers for health, pace of selling, ageing and charts. Movements carry signed
 * quantities, in above zero and out below, so several results are negated before they are shown.
 * Paces are worked out twice, by product for dead stock and by size for reordering. The route
 * strips the cost figures at the end.
 */
import type { ChartData, Period } from '@/data/insights/reports-figures'
import { COST_FIGURES, type InventoryDashboard } from '@/data/inventory/inventory'
import { DAY } from '@/lib/time'
import { withoutCosts } from '../core/costs'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { latestFirst, type Query, within } from '../core/query'
import type { Shop } from '../core/world'
import { metric } from '../engines/insights/health'
import { percent, performance, periodOf, stepsOf } from '../engines/insights/periods'
import { incoming, unitsOnTheWay } from '../engines/inventory/purchase-figures'
import { showLot } from '../engines/inventory/stock-answers'
import {
  byGoods,
  goodsOf,
  reservedOf,
  type StockLine,
  stockLines,
  stockValue,
  unitsOf,
} from '../engines/inventory/stock-figures'
import { type Goods, goodsName, lots, type Movement, movements, products, warehouses } from '../records/stock'
import { summaryOf, worthByCategory } from './inventory'

const units = (some: Movement[]) => some.reduce((total, { quantity }) => total + quantity, 0)
const value = (some: Movement[]) => sum(some.map(({ cost, quantity }) => cents(cost) * quantity))
const ofType = (some: Movement[], ...types: Movement['type'][]) => some.filter(({ type }) => types.includes(type))

/** What the ledger says about some days. Transfers stay in the house. */
function figuresOf(shop: Shop, from: string, to: string) {
  const moved = movements(shop).where(
    ({ type, created_at }) => type !== 'transfer' && within(shop.dayOf(created_at), from, to),
  )
  // Returns are set off against sales, and restocks against waste. Sales of -10 and returns of 2
  // make 8 sold, and more returns than sales give a number below zero.
  return {
    moved,
    left: moved.filter(({ quantity }) => quantity < 0),
    sold: -units(ofType(moved, 'sale', 'return')),
    received: ofType(moved, 'purchase', 'in'),
    wasted: ofType(moved, 'waste', 'restock'),
  }
}

type Figures = ReturnType<typeof figuresOf>

/** Cash lies idle in what lasts for months; what lasts for days is gone before more has come. */
const daysOfStock = (days: number | null) =>
  days !== null && days < 14 ? metric(days, 'days', 14, 7) : metric(days, 'days', 90, 180)

const tenths = (figure: number) => Math.round(figure * 10) / 10

function healthOf(now: Figures, { days }: Period, lines: StockLine[], dead: string): InventoryDashboard['health'] {
  const onHand = unitsOf(lines)
  // With 300 on hand and 120 sold in 30 days, stock lasts 75 days. Without net sales there is no
  // pace to divide by, and days of stock is null.
  const isSelling = now.sold > 0
  // An empty shelf four times a year is good, twice is fair.
  const share = days / 365
  // The yearly marks shrink with the period: for 30 days 4 becomes about 0.33 and 2 about 0.16.
  // 120 sold against 300 on hand is a turnover of 0.4.
  return {
    turnover: metric(onHand > 0 ? tenths(now.sold / onHand) : null, 'times', 4 * share, 2 * share),
    days_of_stock: daysOfStock(isSelling ? Math.round(onHand / (now.sold / days)) : null),
    availability: metric(percent(lines.filter((line) => !line.isOut).length, lines.length), 'percent', 95, 85),
    sell_through: metric(percent(now.sold, now.sold + onHand), 'percent', 20, 8),
    waste_rate: metric(percent(-units(now.wasted), -units(now.left)), 'percent', 2, 5),
    dead_stock_share: metric(percent(cents(dead), stockValue(lines)), 'percent', 10, 25),
  }
}

/** Each product, or each size, with its pace of selling, and when it last sold. */
function pacesOf(shop: Shop, now: Figures, { days }: Period, lines: StockLine[], about: (one: Goods) => unknown) {
  // The key from about must be the same for a movement and for its stock row, since both maps are
  // looked up with the keys of the lines.
  const trade = new Map(groupBy(ofType(now.moved, 'sale', 'return'), about))
  // Taken from the whole ledger, not just the period, so that last_out_at can name a sale from
  // long before.
  const sales = new Map(
    groupBy(
      movements(shop).where(({ type }) => type === 'sale'),
      about,
    ),
  )
  // Pace is net of returns and not below zero, but has_sold looks at sales alone. Eight sold and
  // eight returned make a pace of 0 with has_sold true, so the product is neither reordered nor
  // counted as dead.
  return groupBy(lines, ({ row }) => about(row)).map(([key, held]) => ({
    product: held[0].product,
    held,
    on_hand: unitsOf(held),
    available: unitsOf(held) - reservedOf(held),
    has_sold: ofType(trade.get(key) ?? [], 'sale').length > 0,
    last_out_at: (sales.get(key) ?? []).reduce<string | null>(
      (last, { created_at }) => (last && last > created_at ? last : created_at),
      null,
    ),
    pace: Math.max(0, -units(trade.get(key) ?? [])) / days,
  }))
}

type Pace = ReturnType<typeof pacesOf>[number]

/**
 * Serves both as the limit for reordering and as the target. At 2 a day with 20 available, 20 is
 * below 60, cover is 10 days, and with 15 on the way 25 are suggested. A line stays listed with 0
 * suggested when enough is coming.
 */
const ENOUGH_DAYS = 30

/**
 * What is promised to open orders will not be there for the next customer. What a supplier is bringing need not be
 * ordered again.
 */
const reorder = (shop: Shop, paces: Pace[]): InventoryDashboard['reorder'] =>
  paces
    .filter(({ held, pace, available }) => held[0].isOffered && pace > 0 && available < pace * ENOUGH_DAYS)
    .map(({ held: [line], on_hand, available, pace }) => ({
      product_id: line.product.id,
      product_variant_id: line.row.product_variant_id,
      name: goodsName(line),
      on_hand,
      daily_velocity: Math.round(pace * 100) / 100,
      days_of_cover: Math.max(0, tenths(available / pace)),
      reorder_suggested: Math.max(0, Math.ceil(pace * ENOUGH_DAYS - available - unitsOnTheWay(shop, line.row))),
    }))
    .sort((a, b) => a.days_of_cover - b.days_of_cover)

/** What lies there without a single sale in the period. */
const deadStock = (paces: Pace[]): InventoryDashboard['dead_stock'] =>
  paces
    .filter(({ on_hand, has_sold }) => on_hand > 0 && !has_sold)
    .map(({ product, held, on_hand, last_out_at }) => ({
      product_id: product.id,
      name: product.name,
      on_hand,
      last_out_at,
      value: money(stockValue(held)),
    }))
    .sort((a, b) => cents(b.value) - cents(a.value))

/** What left the shelves most, also of what the shop no longer has. */
function topMovers(shop: Shop, { left }: Figures) {
  const nameOf = (id: number) => {
    const product = products(shop).get(id)
    // A product marked as deleted keeps its name with the note; when no record is found at all,
    // its id is shown as the name.
    return product && !product.deleted_at ? product.name : `${product?.name ?? `#${id}`} (deleted)`
  }
  // left holds what went out for other reasons too, such as waste, not sales alone.
  return groupBy(left, ({ product_id }) => product_id)
    .map(([id, some]) => ({ name: nameOf(id), value: -units(some) }))
    .sort((a, b) => b.value - a.value)
    .slice(0, SHOWN)
}

/**
 * topMovers and folded cut at the same number, so the chart of top movers has no Other entry.
 */
const SHOWN = 6

/** The largest entries; the small ones fold into "Other". */
function folded(series: string, entries: { name: string; value: number }[]): ChartData {
  const sorted = entries.filter((one) => one.value > 0).sort((a, b) => b.value - a.value)
  const rest = sum(sorted.slice(SHOWN).map((one) => one.value))
  const shown = [...sorted.slice(0, SHOWN), ...(rest > 0 ? [{ name: 'Other', value: rest }] : [])]
  return { labels: shown.map((one) => one.name), series: { [series]: shown.map((one) => one.value) } }
}

/**
 * Kept in rising order, because stockAge takes the first band that fits; the endless last one
 * makes sure that some band does.
 */
const AGES = [
  { label: '0–30 days', to: 30 },
  { label: '31–60 days', to: 60 },
  { label: '61–90 days', to: 90 },
  { label: 'Over 90 days', to: Number.POSITIVE_INFINITY },
]

/** How long the units on hand have been in the shop, in whatever warehouse, taking it that the oldest leave first. */
function stockAge(shop: Shop, lines: StockLine[]): ChartData {
  const ages = AGES.map(() => 0)
  // Newest first, because when the oldest leave first, what is left is the latest to come. With 15
  // on hand, 10 that came 5 days ago and 20 that came 40 days ago, 10 count as 0–30 days and 5 as
  // 31–60.
  const came = movements(shop)
    .where((one) => one.quantity > 0 && one.type !== 'transfer')
    .sort(latestFirst)
  const arrivals = new Map(groupBy(came, goodsOf))
  for (const held of byGoods(lines)) {
    // A row below zero counts as nothing, so one oversold warehouse does not hide units lying in
    // another.
    let left = held.reduce((total, { row }) => total + Math.max(0, row.quantity), 0)
    for (const { created_at, quantity } of arrivals.get(goodsOf(held[0].row)) ?? []) {
      const days = (Date.parse(shop.today()) - Date.parse(shop.dayOf(created_at))) / DAY
      const taken = Math.min(left, quantity)
      ages[AGES.findIndex(({ to }) => days <= to)] += taken
      left -= taken
    }
  }
  return { labels: AGES.map(({ label }) => label), series: { units: ages } }
}

function chartsOf(shop: Shop, now: Figures, period: Period, lines: StockLine[]) {
  const steps = stepsOf(period)
  // A step is matched as the beginning of a shop day, so a step that names a month takes in its
  // days.
  const perStep = (some: Movement[]) =>
    steps.map((step) => units(some.filter(({ created_at }) => shop.dayOf(created_at).startsWith(step))))
  return {
    trend: {
      labels: steps,
      series: { received: perStep(now.received), sold: perStep(now.left).map((left) => -left) },
    },
    stock_age: stockAge(shop, lines),
    top_movers: folded('units', topMovers(shop, now)),
    value_by_warehouse: folded(
      'value',
      warehouses(shop)
        .all()
        .map((warehouse) => ({
          name: warehouse.name,
          value: stockValue(lines.filter((line) => line.warehouse === warehouse)),
        })),
    ),
    value_by_category: folded('value', worthByCategory(shop, lines)),
  }
}

function dashboardOf(shop: Shop, query: Query): InventoryDashboard {
  const period = periodOf(shop, query)
  const now = figuresOf(shop, period.from, period.to)
  const before = figuresOf(shop, period.compare_from, period.compare_to)
  const lines = stockLines(shop)
  // By product, so a size that does not sell is not dead while another size of the product does.
  const dead_stock = deadStock(pacesOf(shop, now, period, lines, ({ product_id }) => product_id))
  const dead_stock_value = money(sum(dead_stock.map((one) => one.value)))
  const summary = summaryOf(shop)
  const reserved = reservedOf(lines)
  // Falls below zero when more is promised than lies there; cover_days is then held at 0.
  const available = summary.total_quantity - reserved
  const expiring = lots(shop)
    .where((lot) => lot.quantity > 0)
    .map((lot) => showLot(shop, lot).bucket)

  return {
    period,
    health: healthOf(now, period, lines, dead_stock_value),
    performance: {
      units_in: performance('count', units(now.received), units(before.received)),
      units_out: performance('count', now.sold, before.sold),
      received_value: performance('money', value(now.received), value(before.received)),
      waste_value: performance('money', -value(now.wasted), -value(before.wasted)),
      movements: performance('count', now.moved.length, before.moved.length),
    },
    supply: {
      cover_days: now.sold > 0 ? Math.max(0, tenths(available / (now.sold / period.days))) : null,
      committed: { available_units: available, units: reserved },
      incoming: incoming(shop),
      at_risk: {
        expired_lots: expiring.filter((bucket) => bucket === 'expired').length,
        expiring_30_lots: expiring.filter((bucket) => bucket.startsWith('expiring')).length,
        dead_stock_value,
      },
    },
    position: {
      stock_value: summary.total_stock_value,
      units_on_hand: summary.total_quantity,
      total_skus: summary.total_skus,
      low_stock_count: summary.low_stock_count,
      out_of_stock_count: summary.out_of_stock_count,
    },
    charts: chartsOf(shop, now, period, lines),
    reorder: reorder(shop, pacesOf(shop, now, period, lines, goodsOf)),
    dead_stock,
  }
}

export default define({
  routes: {
    'GET /v1/inventory/dashboard': (call) => {
      const figures = dashboardOf(call.shop, call.query)
      // Both are taken from the unstripped figures and replace the parts already stripped in the
      // answer, so each has to go through withoutCosts itself.
      const { supply, dead_stock } = figures
      return {
        data: {
          ...withoutCosts(call, figures, COST_FIGURES),
          // Elsewhere this is what every figure is called.
          supply: withoutCosts(call, supply, ['value', 'dead_stock_value']),
          dead_stock: withoutCosts(call, dead_stock, ['value']),
        },
      }
    },
  },
})
