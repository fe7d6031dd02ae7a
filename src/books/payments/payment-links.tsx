/*
 * Shows totals, a searchable paged table and the overlays for payment links. The search text
 * drives both the list and the summary, so the figures follow what is searched for. A row's action
 * stores its link and the panel's name, and the details, the paid dialog and the cancel question
 * read from that one record. The table stands inside Awaited with the summary, so it depends on
 * that read as well as on its own.
 */
import { Link2 } from 'lucide-react'
import { useState } from 'react'
import {
  type PaymentLink,
  useCancelPaymentLink,
  usePaymentLinks,
  usePaymentLinksSummary,
} from '@/data/payments/payment-links'
import { countOf } from '@/lib/count-of'
import { Alert } from '@/ui/base/alert'
import { Awaited } from '@/ui/base/awaited'
import { EmptyState } from '@/ui/base/empty-state'
import { Money } from '@/ui/figures/money'
import { StatRow } from '@/ui/figures/stat-row'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { PaidLinkDialog } from './paid-link-dialog'
import { type LinkPanel, paymentLinkColumns } from './payment-link-columns'
import { PaymentLinkDetails } from './payment-link-details'

/** What customers were asked to pay online, and how far that has come. */
export function PaymentLinks() {
  const [search, setSearch] = useState('')
  // Paging is not done in the table: the page goes into the query, and the meta of the answer goes
  // back to the table through manual.
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const list = usePaymentLinks({ search, page: apiPage, per_page: pageSize })
  // Takes the search but no page, so turning pages leaves the figures alone.
  const summary = usePaymentLinksSummary({ search })
  // One link at a time is shared by the three panels. It can still be undefined, hence the guards
  // below.
  const { row: link, show, close, panel } = useOpenRecord<PaymentLink, LinkPanel>()
  // The question is closed only on success; after a failure it stays open for another try.
  const cancel = useCancelPaymentLink()
  // Counts as 0 until the summary has come, which keeps the warning from showing early.
  const claimed = summary.data?.awaiting_verification ?? 0
  return (
    <>
      <StatRow
        read={summary}
        stats={[
          { label: 'Total links', value: summary.data?.total },
          { label: 'Open', value: summary.data?.open },
          { label: 'Paid', value: summary.data?.paid },
          { label: 'Outstanding', value: summary.data && <Money value={summary.data.outstanding} /> },
        ]}
      />
      <Awaited read={summary}>
        {claimed > 0 && (
          <Alert variant="warning" title={`${countOf(claimed, 'payment claim')} awaiting verification`}>
            These are not confirmed payments. Review them on the Approvals tab before treating the money as received.
          </Alert>
        )}
        <DataTable
          columns={paymentLinkColumns(useIsMobile(), show)}
          data={list.data?.data}
          read={list}
          what="Payment links"
          selectable={false}
          searchPlaceholder="Search payment links…"
          searchValue={search}
          onSearchChange={(text) => {
            setSearch(text)
            // A narrower search may have fewer pages: asked from the third page, a search with a
            // single page of hits would otherwise show nothing.
            setPage(0)
          }}
          manualPagination={manual(list.data?.meta)}
          emptyState={
            <EmptyState
              icon={Link2}
              title="No payment links yet"
              description="Send one from an order or an income to be paid online."
            />
          }
          exportName="payment-links"
        />
      </Awaited>
      <PaymentLinkDetails {...panel('view')} link={link} />
      <PaidLinkDialog {...panel('paid')} link={link} />
      <ConfirmDialog
        {...panel('cancel')}
        title="Cancel payment link?"
        description={`"${link?.payable?.label ?? 'This link'}" can no longer be paid once cancelled.`}
        confirmLabel="Cancel link"
        loading={cancel.isPending}
        onConfirm={() => link && cancel.mutate(link.id, { onSuccess: close })}
      />
    </>
  )
}
