/*
 * The referral page, fed by a single paged read. The same summary carries the link and terms for
 * the card, the totals for the figures and the rows for the table. Turning a page of the table
 * therefore asks for the whole summary again, with another page of shops in it.
 */
import { Store, TrendingUp, Users } from 'lucide-react'
import { useReferrals } from '@/data/billing/billing'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { StatRow } from '@/ui/figures/stat-row'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { referralColumns } from './referral-columns'
import { ReferralLinkCard } from './referral-link-card'

/** The shop's referral link, and what it has brought in so far. */
export default function ReferralPage() {
  // The server does the paging: apiPage goes into the request, and the table is steered by the
  // meta that comes back.
  const { apiPage, manual } = useTablePagination()
  const read = useReferrals(apiPage)
  const summary = read.data?.data
  // Both are undefined until the summary is there. The figures count as loading for as long as the
  // totals are missing, since the earned amount is put together as text and would otherwise read
  // "৳undefined". A failed first load replaces all of this; a failed later one leaves it standing.
  const { totals, meta } = summary ?? {}
  return (
    <>
      <PageHeader
        title="Refer & Earn"
        description="Share Marquelo with another shop owner. They get free days, you get wallet credit."
      />
      {read.isLoadingError ? (
        <LoadFailed what="Your referral link" read={read} />
      ) : (
        <div className="grid grid-cols-1 gap-4">
          <ReferralLinkCard summary={summary} />
          <StatRow
            className="mb-0"
            isLoading={!totals}
            stats={[
              { label: 'Shops referred', icon: Users, value: totals?.total },
              { label: 'Currently earning', icon: Store, value: totals?.qualified },
              { label: 'Total earned', icon: TrendingUp, value: `৳${totals?.earned}` },
            ]}
          />
          <DataTable
            columns={referralColumns}
            data={summary?.referrals}
            read={read}
            what="The referred shops"
            searchable={false}
            selectable={false}
            exportName="referrals"
            emptyState={
              <EmptyState
                icon={Store}
                title="No shops yet"
                description="Send your link to a shop owner you know. Whoever signs up on it appears here."
              />
            }
            manualPagination={{ ...manual(meta), pageSize: meta?.per_page ?? 20, pageSizeOptions: false }}
          />
        </div>
      )}
    </>
  )
}
