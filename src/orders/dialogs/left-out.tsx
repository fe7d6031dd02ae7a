import { lostNote } from '@/data/lost-answer'
import { errorText } from '@/lib/api'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { type Reason, reasonText, tellReasons } from '@/orders/reasons'
import type { Standing } from '@/orders/standing'
import { Alert } from '@/ui/base/alert'

/** Names the orders of a selection that don't go along, each with its reason. */
export const LeftOut = ({ orders }: { orders: Reason[] }) =>
  orders.length > 0 && (
    <Alert variant="warning" title={titleOf(orders)}>
      <div className="max-h-40 overflow-y-auto">
        {orders.map((order) => (
          <p key={order.number}>{reasonText(order)}</p>
        ))}
      </div>
    </Alert>
  )

const titleOf = (orders: Reason[]) => `${countOf(orders.length, 'order')} left out`

/** The same once the others are on their way. */
export const tellLeftOut = (orders: Reason[]) =>
  orders.length > 0 && toast.warning(titleOf(orders), tellReasons(orders))

/** Names those that have failed, below the message of a change of several orders. */
export const refusalsOf = (orders: Standing[]) => (refusals: { input: { id: number }; reason: unknown }[]) =>
  tellReasons(
    refusals.map(({ input, reason }) => ({
      number: orders.find(({ id }) => id === input.id)?.order_number,
      why: lostNote(reason) ?? errorText(reason, 'Refused.'),
    })),
  )
