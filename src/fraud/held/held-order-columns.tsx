import { Check, X } from 'lucide-react'
import type { ReactNode } from 'react'
import type { RiskAssessment } from '@/data/fraud/fraud'
import type { Order } from '@/data/orders/orders'
import { TrustScoreBadge } from '@/fraud/score/trust-score-badge'
import { orderAddress } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { formatCurrency, formatPhone } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { Absent, actionsColumn, dateColumn, moneyColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RowActions } from '@/ui/table/row-actions'

/** What can be done with an order that is held. */
export type Verdict = 'release' | 'reject'

interface ColumnContext {
  isNarrow: boolean
  assessmentOf: (order: Order) => RiskAssessment | undefined
  /** An order was just judged. */
  isResting: boolean
  onJudge: (verdict: Verdict, order: Order) => void
}

const buyerOf = ({ customer, recipient_name }: Order) => customer?.name || recipient_name || 'Guest'

const hidden = { hideInMobileCard: true }

export const heldOrderColumns = ({ isNarrow, assessmentOf, isResting, onJudge }: ColumnContext): Column<Order>[] => [
  {
    accessorKey: 'order_number',
    header: 'Order',
    className: 'min-w-28',
    cell: (order) => {
      const link = <RowLink href={orderAddress(order.id)}>{order.order_number}</RowLink>
      return isNarrow ? <CardHead order={order} link={link} score={assessmentOf(order)?.trust_score} /> : link
    },
  },
  {
    id: 'customer',
    accessorFn: (order) => `${buyerOf(order)} ${order.recipient_phone ?? ''}`,
    header: 'Customer',
    className: 'min-w-40 whitespace-normal',
    cell: (order) => (
      <>
        <p className="font-medium text-heading">{buyerOf(order)}</p>
        {order.recipient_phone && <p className="tabular-nums">{formatPhone(order.recipient_phone)}</p>}
      </>
    ),
    meta: { ...hidden, exportValue: buyerOf },
  },
  {
    id: 'score',
    header: 'Score',
    cell: (order) => {
      const assessment = assessmentOf(order)
      return assessment ? <TrustScoreBadge score={assessment.trust_score} /> : <Absent />
    },
    meta: { ...hidden, exportValue: (order) => assessmentOf(order)?.trust_score ?? '' },
  },
  moneyColumn('total', 'Total', { meta: hidden }),
  dateColumn('created_at', 'Held since', { meta: { ...hidden, exportValue: (order) => order.created_at } }),
  actionsColumn((order) => (
    <RowActions>
      <Button
        variant="outline"
        size="sm"
        aria-label={`Release ${order.order_number}`}
        disabled={isResting}
        onClick={() => onJudge('release', order)}
      >
        <Check aria-hidden />
        Release
      </Button>
      <Button
        variant="ghost"
        size="sm"
        className="text-destructive"
        aria-label={`Reject ${order.order_number}`}
        disabled={isResting}
        onClick={() => onJudge('reject', order)}
      >
        <X aria-hidden />
        Reject
      </Button>
    </RowActions>
  )),
]

interface CardHeadProps {
  order: Order
  link: ReactNode
  score?: number
}

const CardHead = ({ order, link, score }: CardHeadProps) => (
  <div className="grid gap-0.5 text-table font-normal text-text">
    <p className="flex items-center justify-between gap-2">
      {link}
      {score !== undefined && <TrustScoreBadge score={score} />}
    </p>
    <p>
      {buyerOf(order)}
      {order.recipient_phone && ` · ${formatPhone(order.recipient_phone)}`}
    </p>
    <p className="text-muted-text">
      <span className="font-medium text-heading tabular-nums">{formatCurrency(order.total)}</span> · held{' '}
      <SmartTimestamp date={order.created_at} />
    </p>
  </div>
)
