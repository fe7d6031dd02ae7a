/*
 * Shows the parcels whose cash a courier collected, and books the payout. The filters drive one
 * read, whose rows feed the table, the total in the toolbar and the choice of what to settle. A
 * row's button, the bulk action and "Settle all" merely put parcels into the open record; the
 * confirm dialog tells what that choice books and is the one place that sends it. With the filter
 * on paid-out parcels, the same page is a look back without a way to settle.
 */
import { HandCoins } from 'lucide-react'
import { useState } from 'react'
import { OwnTillNote } from '@/books/entries/till-note'
import { type CourierSettlementRow, useSettleConsignments, useUnsettledConsignments } from '@/data/delivery/settlements'
import { useCan } from '@/lib/me'
import { sumMoney } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { formatExactCurrency } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { settlementColumns } from './settlement-columns'
import { SettlementFilterPanel, type SettlementFilters } from './settlement-filter-panel'

/**
 * One of the three amounts, added up over the given parcels. The callers choose the parcels: the
 * listed ones for the toolbar, the chosen ones for the dialog.
 */
const total = (parcels: CourierSettlementRow[], amount: 'gross' | 'fee' | 'net') =>
  sumMoney(parcels.map((parcel) => parcel[amount]))

/** Cash that couriers collected at the door, until they have paid it out. */
export default function CourierSettlementsPage() {
  // Starts with the outstanding parcels of all couriers and dates.
  const [filters, setFilters] = useState<SettlementFilters>({ paidOut: false })
  const { courierId, delivered, paidOut } = filters
  // The range is spread, so its ends become parameters of their own; without a range the spread
  // adds nothing.
  const list = useUnsettledConsignments({ courierId, ...delivered, settled: paidOut })
  // Empty until the read answers. The toolbar gets the raw data instead, because it has to tell
  // "still reading" from "none".
  const parcels = list.data?.data ?? []
  const settle = useSettleConsignments()
  // The open record is a list: one parcel from a row, the ticked ones, or all that are listed. It
  // falls back to an empty list because the dialog's text is built on each render, also while
  // nothing is chosen.
  const { row: chosen = [], show, close, panel } = useOpenRecord<CourierSettlementRow[], 'settle'>()
  // A courier service gives each of its parcels a number; the shop's own rider brings notes.
  const byRider = chosen.filter((parcel) => !parcel.consignment_id)
  const isNarrow = useIsMobile()
  // Decides over all three ways to settle: without it the row button, the selection and "Settle
  // all" go together. Paid-out parcels must not be offered again, whatever the user's rights.
  const maySettle = useCan()('accounting.create') && !paidOut
  return (
    <>
      <PageHeader
        title="Courier COD"
        description="Cash that couriers collected for you. Settle it once they have paid it out."
        breadcrumbs={[{ label: 'Cashbook', href: '/dashboard/accounting/cashbook' }, { label: 'Courier COD' }]}
      />
      <DataTable
        columns={settlementColumns({
          isNarrow,
          isSettling: settle.isResting,
          onSettle: maySettle ? (parcel) => show('settle', [parcel]) : undefined,
        })}
        data={list.data?.data}
        read={list}
        what="Parcels"
        searchPlaceholder="Search order or consignment…"
        exportName="courier-cod"
        exportTitle={paidOut ? 'Settled courier COD' : 'Unsettled courier COD'}
        emptyState={
          <EmptyState
            icon={HandCoins}
            title="No cash with couriers"
            description="Parcels paid for at the door wait here until their courier has paid out."
          />
        }
        selectable={maySettle}
        bulkActions={({ ids }) => (
          <Button
            variant="ghost"
            size="sm"
            disabled={settle.isResting}
            onClick={() =>
              show(
                'settle',
                parcels.filter(({ id }) => ids.includes(id)),
              )
            }
          >
            <HandCoins aria-hidden />
            Settle Courier
          </Button>
        )}
        filterActive={Boolean(courierId || delivered?.from || delivered?.to || paidOut)}
        filterPanel={<SettlementFilterPanel filters={filters} onChange={setFilters} />}
        toolbar={
          <SettleBar
            parcels={list.isLoadingError ? [] : list.data?.data}
            paidOut={paidOut}
            disabled={settle.isResting}
            onSettle={maySettle ? () => show('settle', parcels) : undefined}
          />
        }
      />
      <ConfirmDialog
        {...panel('settle')}
        title="Settle courier?"
        description={
          <>
            {whatItBooks(chosen)}
            {byRider.length > 0 && ` Your own rider brings ${formatExactCurrency(total(byRider, 'gross'))} of it.`}
            {byRider.length > 0 && <OwnTillNote kind="income" />}
          </>
        }
        confirmLabel="Confirm received"
        variant="default"
        loading={settle.isPending}
        onConfirm={() => settle.mutate({ ids: chosen.map(({ id }) => id) }, { onSuccess: close })}
      />
    </>
  )
}

interface SettleBarProps {
  /** Absent while they are read. */
  parcels: CourierSettlementRow[] | undefined
  /**
   * Adds a remark to the total. The button goes by `onSettle` alone.
   */
  paidOut: boolean
  disabled: boolean
  /**
   * Absent for those who may not settle and for parcels already paid out; the total still shows.
   */
  onSettle?: () => void
}

/** What the listed parcels come to, and the way to settle them all. */
function SettleBar({ parcels, paidOut, disabled, onSettle }: SettleBarProps) {
  // Undefined means still reading, and holds the place of the bar. The page passes an empty list
  // when the first read fails, so that no placeholder stays beside the error.
  if (!parcels) return <Skeleton className="h-control-small w-full" />
  if (parcels.length === 0) return null
  return (
    <div className="flex w-full flex-wrap items-center justify-between gap-2">
      <p className="text-table text-muted-text">
        <b className="font-semibold text-heading tabular-nums">{formatExactCurrency(total(parcels, 'gross'))}</b> across{' '}
        {parcels.length} parcel(s)
        {paidOut && ' · already paid out'}
      </p>
      {onSettle && (
        <Button size="sm" disabled={disabled} onClick={onSettle}>
          <HandCoins aria-hidden />
          Settle all {parcels.length}
        </Button>
      )}
    </div>
  )
}

/**
 * Cash is the sum of the net amounts, and the fees are named as an expense where they come to more
 * than zero. A parcel with 1,000 collected, a fee of 60 and 940 net reads as 940 in cash and 60 as
 * a delivery expense; with no fee, the second half is left out. The page's test looks for the
 * words around both sums.
 */
function whatItBooks(parcels: CourierSettlementRow[]) {
  const fees = total(parcels, 'fee')
  const expense = fees > 0 ? `, and ${formatExactCurrency(fees)} as a delivery expense` : ''
  return `This books ${formatExactCurrency(total(parcels, 'net'))} as cash received for ${parcels.length} parcel(s)${expense}. The figures come from the courier's own reported collection and charge — only confirm once the money is actually in hand. Fees for parcels without cash are not in it: write them down under Parties, with “Add expense” beside the courier.`
}
