import { ChevronDown, ChevronUp } from 'lucide-react'
import type { RiskAssessment } from '@/data/fraud/fraud'
import { AssessmentBreakdown } from '@/fraud/score/assessment-breakdown'
import { decisionLabel, RiskDecisionBadge } from '@/fraud/score/risk-decision'
import { TrustScoreBadge } from '@/fraud/score/trust-score-badge'
import { orderAddress } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { formatPhone } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { actionsColumn, moneyColumn } from '@/ui/table/column-kinds'
import type { Column, RowOpener } from '@/ui/table/columns'

const hidden = { hideInMobileCard: true }

export const verificationColumns = (isNarrow: boolean): Column<RiskAssessment>[] => [
  {
    accessorKey: 'created_at',
    header: 'When',
    cell: (checkout, { isOpen }) => {
      const time = <SmartTimestamp date={checkout.created_at} />
      if (!isNarrow) return time
      return (
        <div className="grid gap-0.5 text-table font-normal text-muted-text">
          <p className="flex items-center justify-between gap-2 font-semibold text-heading tabular-nums">
            {formatPhone(checkout.phone)}
            <TrustScoreBadge score={checkout.trust_score} />
          </p>
          <p>{time}</p>
          {isOpen && (
            <div className="mt-2 rounded-control bg-muted p-3 text-text">
              <AssessmentBreakdown assessment={checkout} />
            </div>
          )}
        </div>
      )
    },
  },
  {
    accessorKey: 'phone',
    header: 'Phone',
    cell: ({ phone }) => <span className="tabular-nums">{formatPhone(phone)}</span>,
    meta: hidden,
  },
  {
    accessorKey: 'trust_score',
    header: 'Score',
    cell: ({ trust_score }) => <TrustScoreBadge score={trust_score} />,
    meta: hidden,
  },
  {
    accessorKey: 'decision',
    header: 'Decision',
    cell: ({ decision }) => <RiskDecisionBadge decision={decision} />,
    meta: { exportValue: ({ decision }) => decisionLabel(decision) },
  },
  moneyColumn('order_total', 'Order total'),
  {
    accessorKey: 'order_id',
    header: 'Order',
    cell: ({ order_id: id }) =>
      id === null ? (
        <span className="text-muted-text">Not completed</span>
      ) : (
        <RowLink href={orderAddress(id)}>#{id}</RowLink>
      ),
  },
  actionsColumn((_, opener) => <BreakdownButton {...opener} isNarrow={isNarrow} />),
]

function BreakdownButton({ isOpen, toggle, isNarrow }: RowOpener & { isNarrow: boolean }) {
  const Icon = isOpen ? ChevronUp : ChevronDown
  return (
    <Button
      variant={isNarrow ? 'ghost' : 'outline'}
      size={isNarrow ? 'icon' : 'sm'}
      aria-expanded={isOpen}
      aria-label={isNarrow ? `${isOpen ? 'Hide' : 'Show'} breakdown` : undefined}
      onClick={toggle}
    >
      {!isNarrow && 'Breakdown'}
      <Icon aria-hidden />
    </Button>
  )
}
