/*
 * Describes the table of referred shops: how each field is read, headed and drawn. On a narrow
 * screen only the shop's name is a column, so its cell also carries the status and the earnings
 * that the wide columns would show.
 */
import type { ReferralSummary } from '@/data/billing/billing'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

type Referral = ReferralSummary['referrals'][number]

/**
 * Typed over the known statuses, so a new one in the type needs an entry before this compiles.
 */
const REFERRAL_STATUSES: Record<Referral['status'], { label: string; variant: BadgeVariant }> = {
  pending: { label: 'Signed up', variant: 'secondary' },
  qualified: { label: 'Earning', variant: 'success' },
  expired: { label: 'Ended', variant: 'outline' },
}

/** A status that this version doesn't know is shown as it comes. */
const statusOf = ({ status }: Referral) => REFERRAL_STATUSES[status] ?? { label: status, variant: 'outline' }

/** Credit is taka, whatever the shop counts in, and stands as the platform has written it. */
export const referralColumns: Column<Referral>[] = [
  {
    accessorKey: 'store_name',
    header: 'Shop',
    // The second line is hidden from the md width up, where the columns of their own take over.
    cell: (row) => (
      <>
        <span className="font-medium text-heading">{row.store_name}</span>
        <span className="block text-small font-normal text-muted-text md:hidden">
          {statusOf(row).label} · ৳{row.total_earned} earned
        </span>
      </>
    ),
  },
  {
    id: 'status',
    // Gives the column the words as its value, so what reads that value gets "Signed up" and not
    // "pending".
    accessorFn: (row) => statusOf(row).label,
    header: 'Status',
    cell: (row) => <Badge variant={statusOf(row).variant}>{statusOf(row).label}</Badge>,
    ...onlyWide,
  },
  {
    accessorKey: 'joined_at',
    header: 'Joined',
    // Without the check, a null date would be drawn as a day around the start of 1970. The format
    // follows the browser's locale.
    cell: ({ joined_at }) => (joined_at ? new Date(joined_at).toLocaleDateString() : '—'),
    ...onlyWide,
  },
  {
    accessorKey: 'total_earned',
    header: 'Earned',
    align: 'right',
    isAmount: true,
    cell: (row) => <span className="text-success">৳{row.total_earned}</span>,
    ...onlyWide,
  },
]
