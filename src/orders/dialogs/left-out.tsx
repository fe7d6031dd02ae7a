import { TriangleAlert } from 'lucide-react'
import { lostNote } from '@/data/lost-answer'
import { errorText } from '@/lib/api'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { firstFew } from '@/orders/first-few'
import type { Standing } from '@/orders/standing'
import { Alert, AlertDescription, AlertTitle } from '@/ui/base/alert'

/** Names the orders of a selection that don't go along, each with its reason. */
export const LeftOut = ({ orders }: { orders: string[] }) =>
  orders.length > 0 && (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertTitle>{titleOf(orders)}</AlertTitle>
      <AlertDescription className="max-h-40 overflow-y-auto">
        {orders.map((order) => (
          <p key={order}>{order}</p>
        ))}
      </AlertDescription>
    </Alert>
  )

const titleOf = (orders: string[]) => `${countOf(orders.length, 'order')} left out`

/** The same once the others are on their way. */
export const tellLeftOut = (orders: string[]) => orders.length > 0 && toast.warning(titleOf(orders), firstFew(orders))

/** Names those that have failed, below the message of a change of several orders. */
export const refusalsOf = (orders: Standing[]) => (refusals: { input: { id: number }; reason: unknown }[]) =>
  firstFew(
    refusals.map(({ input, reason }) => {
      const number = orders.find(({ id }) => id === input.id)?.order_number
      return `#${number}: ${lostNote(reason) ?? errorText(reason, 'Refused.')}`
    }),
  )
