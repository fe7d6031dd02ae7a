import { CalendarClock, CalendarX2, Lock, TriangleAlert, Truck } from 'lucide-react'
import type { InventoryDashboard } from '@/data/inventory/inventory'
import { countOf } from '@/lib/count-of'
import { FigureRow } from '@/ui/figures/figure-row'
import { HeadlineCard, HeadlinePanel } from '@/ui/figures/headline-card'
import { Money } from '@/ui/figures/money'
import { SectionLabel } from '@/ui/figures/section-label'
import { coverColor } from './figures'

type Supply = InventoryDashboard['supply']

/** What is about to change the stock: how long it lasts, what is on its way, and what may be lost. */
export const SupplyPanel = ({ supply }: { supply: Supply | undefined }) => (
  <section>
    <SectionLabel hint="as of today — the date filter does not change these">What's coming and going</SectionLabel>
    <HeadlineCard
      label="Stock cover left"
      help="At the rate you sold in the selected range, how many days the unreserved stock lasts. Units already promised to an order are left out: they will not be there for the next customer."
      figure={supply && cover(supply)}
    >
      <HeadlinePanel title="On its way in">{supply && <Incoming incoming={supply.incoming} />}</HeadlinePanel>
      <HeadlinePanel title="At risk on the shelf">{supply && <AtRisk at_risk={supply.at_risk} />}</HeadlinePanel>
    </HeadlineCard>
  </section>
)

const cover = ({ cover_days: days, committed: { available_units, units } }: Supply) => ({
  text: days === null ? '—' : `${Math.round(days)}d`,
  color: coverColor(days),
  note:
    days === null
      ? 'Nothing sold in this range, so there is no rate to project from.'
      : `${available_units.toLocaleString()} units free · ${units.toLocaleString()} reserved`,
})

const Incoming = ({ incoming: { value, units, purchase_orders, overdue } }: Pick<Supply, 'incoming'>) => (
  <>
    <ul>
      <FigureRow
        label="Incoming stock"
        icon={Truck}
        href="/dashboard/purchase-orders"
        help="Units on purchase orders that are placed but not yet fully received. Drafts are left out: a draft is a shopping list, not a commitment."
        value={value !== undefined && <Money value={value} />}
        note={`${units.toLocaleString()} units · ${countOf(purchase_orders, 'PO')}`}
      />
      {overdue.purchase_orders > 0 && (
        <FigureRow
          label="Late from supplier"
          icon={TriangleAlert}
          tone="danger"
          href="/dashboard/purchase-orders"
          help="Purchase orders past the date the supplier promised. A purchase order carries a real expected date, so this is genuinely late."
          value={overdue.value !== undefined && <Money value={overdue.value} />}
          note={countOf(overdue.purchase_orders, 'purchase order')}
        />
      )}
    </ul>
    {units === 0 && (
      <p className="mx-4 my-2 rounded-control bg-muted px-3 py-2 text-table text-muted-text">
        Nothing on order. Anything you sell now comes out of what is already on the shelf.
      </p>
    )}
  </>
)

const AtRisk = ({ at_risk: { expired_lots, expiring_30_lots, dead_stock_value } }: Pick<Supply, 'at_risk'>) => (
  <ul>
    <FigureRow
      label="Expired batches"
      icon={CalendarX2}
      tone={expired_lots > 0 ? 'danger' : 'default'}
      href="/dashboard/inventory/expiry"
      help="Batches past their expiry date that still count as stock. Write them off or return them — until then your stock value is overstated."
      value={expired_lots.toLocaleString()}
      note="lots to act on"
    />
    <FigureRow
      label="Expiring in 30 days"
      icon={CalendarClock}
      tone={expiring_30_lots > 0 ? 'warning' : 'default'}
      href="/dashboard/inventory/expiry"
      help="Batches that expire within a month. Discount or move them while they can still sell."
      value={expiring_30_lots.toLocaleString()}
      note="lots"
    />
    {dead_stock_value !== undefined && (
      <FigureRow
        label="Dead stock value"
        icon={Lock}
        href="/dashboard/inventory/movements"
        help="Stock with no sale at all in the selected range. Zero when products have no cost price."
        value={<Money value={dead_stock_value} />}
        note="not moving"
      />
    )}
  </ul>
)
