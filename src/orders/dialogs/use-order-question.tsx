import type { OrderRow } from '@/data/orders/orders'
import { untilSeen } from '@/data/query'
import { toast } from '@/lib/toast'
import { newsOf, type Standing } from '@/orders/standing'
import { Alert } from '@/ui/base/alert'
import { useRecordForm } from '@/ui/form/record-form'
import { useLatestStandings } from './use-latest-standings'

export const tellChanged = () => toast.error('This order has just changed. Look at it before you go on.')

interface Answer {
  reason: string
  /** Whether the goods go back to the shelf. */
  restock: boolean
  now: Standing
}

/**
 * The form of a question about one order. `note` says what has changed since its user saw that order. What changes while the
 * question stands open is told in the same way, and the question waits for another answer: `unlessChanged` sends nothing.
 */
export function useOrderQuestion(open: boolean, order: OrderRow) {
  const { seen, latest } = useLatestStandings(open, [order])
  const form = useRecordForm({
    open,
    ...latest,
    start: ([now]: Standing[] = seen): Answer => ({ reason: '', restock: true, now }),
  })
  const shown = form.watch('now')
  const news = newsOf(seen[0], shown)
  return {
    form,
    order: { ...order, ...shown },
    note: news && <Alert variant="warning" title={`This order has changed: ${news}.`} />,
    unlessChanged: (send: (answer: Answer) => unknown) => (answer: Answer) => {
      if (!newsOf(shown, answer.now)) return send(answer)
      tellChanged()
      return untilSeen()
    },
  }
}
