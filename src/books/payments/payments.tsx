/*
 * Lists payments in both directions under their totals. The filters live here, search and paging
 * in the list state; together they make the list's query, while the totals get the filters and the
 * search only. A change in the filter panel goes back into the state here, which feeds both reads.
 */
import { ArrowDownLeft, ArrowUpRight, Wallet } from 'lucide-react'
import { useState } from 'react'
import { type PaymentFilters, type PaymentRecord, usePayments, usePaymentsSummary } from '@/data/payments/payments'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { StatRow } from '@/ui/figures/stat-row'
import { formatCurrency, formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useListState } from '@/ui/table/list-state'
import { PaymentFilterPanel } from './payment-filter-panel'

/** What moved money, and what it adds up to. */
export function Payments() {
  const [filters, setFilters] = useState<PaymentFilters>({})
  // asked goes into the query, table turns the answer into props for the DataTable, and
  // toFirstPage is called on each change of filters.
  const { asked, table, toFirstPage } = useListState()
  const list = usePayments({ ...filters, ...asked })
  // Only the search is taken from asked, so turning pages does not ask for new totals.
  const summary = usePaymentsSummary({ ...filters, search: asked.search })
  return (
    <>
      <StatRow
        read={summary}
        stats={[
          { label: 'Received', value: formatCurrency(summary.data?.in), icon: ArrowDownLeft },
          { label: 'Paid out', value: formatCurrency(summary.data?.out), icon: ArrowUpRight },
          { label: 'Payments', value: summary.data?.count, icon: Wallet },
        ]}
      />
      <DataTable
        {...table(list)}
        columns={paymentColumns(useIsMobile())}
        what="Payments"
        selectable={false}
        searchPlaceholder="Search reference, note or method…"
        emptyState={
          <EmptyState
            icon={Wallet}
            title="No payments yet"
            description="Whatever comes in or goes out is listed here, by each method."
          />
        }
        exportName="payments"
        exportFields={[
          { header: 'Category', value: ({ category }) => category?.name },
          { header: 'Reference', value: ({ reference_number }) => reference_number },
        ]}
        filterActive={Object.values(filters).some(Boolean)}
        filterPanel={
          <PaymentFilterPanel
            filters={filters}
            onChange={(changes) => {
              // A cleared filter arrives as undefined and must overwrite the old value: {
              // direction: 'in' } merged with { direction: undefined } lifts the restriction, and
              // filterActive then finds no truthy value.
              setFilters({ ...filters, ...changes })
              // The newly filtered list may have fewer pages than the one now open.
              toFirstPage()
            }}
          />
        }
      />
    </>
  )
}

/**
 * Names a payment by its party, else by its category, else by its event. Only null and undefined
 * are passed over, so an empty name would stand.
 */
const purposeOf = ({ party, category, event }: PaymentRecord) => party?.name ?? category?.name ?? event

/**
 * The sign comes from the direction, not from the amount: whatever is not 'in' is shown as not
 * positive.
 */
const Amount = ({ payment: { amount, direction } }: { payment: PaymentRecord }) => (
  <SignedAmount value={amount} positive={direction === 'in'} />
)

/**
 * Narrow screens get the amount in the date cell, since its own column is marked to be hidden in
 * mobile cards.
 */
const paymentColumns = (isNarrow: boolean): Column<PaymentRecord>[] => [
  {
    accessorKey: 'occurred_on',
    header: 'Date',
    cell: (payment) => (
      <div className="flex items-center justify-between gap-2">
        {formatDate(payment.occurred_on)}
        {isNarrow && <Amount payment={payment} />}
      </div>
    ),
  },
  { id: 'method', header: 'Method', accessorFn: ({ method }) => method?.label ?? '—' },
  {
    id: 'for',
    header: 'For',
    accessorFn: purposeOf,
    // The dash is added for display only; accessorFn yields the bare result of purposeOf.
    cell: (payment) => (
      <div className="grid">
        {purposeOf(payment) ?? '—'}
        <span className="text-small text-muted-text">{payment.reference_number}</span>
      </div>
    ),
    className: 'min-w-48 whitespace-normal',
  },
  {
    accessorKey: 'direction',
    header: 'Direction',
    // Like the sign of the amount, this knows two cases: 'in', and everything else as paid out.
    cell: ({ direction }) =>
      direction === 'in' ? <Badge variant="success">Received</Badge> : <Badge variant="secondary">Paid out</Badge>,
  },
  {
    accessorKey: 'amount',
    header: 'Amount',
    align: 'right',
    isAmount: true,
    cell: (payment) => <Amount payment={payment} />,
    meta: { hideInMobileCard: true },
  },
]
