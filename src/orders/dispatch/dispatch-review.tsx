import { LoaderCircle, Shield, Sparkles } from 'lucide-react'
import { useState } from 'react'
import { type DispatchPreflightRow, useSetCourierArea } from '@/data/delivery/dispatch'
import { useBulkRecheckFraud } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { type FixKind, isBlocked, isFlagged } from './readiness'
import { ReadinessTable } from './readiness-table'
import { StayingFoot } from './staying-dialog'
import type { Readiness } from './use-readiness'

interface DispatchReviewProps {
  readiness: Readiness
  orderIds: number[]
  onFix: (kind: FixKind, row: DispatchPreflightRow) => void
  onSend: (orderIds: number[], acknowledgeFlagged: boolean) => void
  isSending: boolean
  onCancel: () => void
}

/** Every order of the batch with what keeps it, and the choice of those that go. */
export function DispatchReview({ readiness, orderIds, onFix, onSend, isSending, onCancel }: DispatchReviewProps) {
  const { rows, paymentNote, selected, select, isChecking } = readiness
  if (!rows) {
    return (
      <div role="status" aria-label="Checking the orders" className="grid place-items-center py-16">
        <LoaderCircle aria-hidden className="size-6 animate-spin text-muted-text" />
      </div>
    )
  }
  // Whoever ticked a flagged order has read its flag.
  const acknowledged = rows.some((row) => selected.has(row.order_id) && isFlagged(row))
  return (
    <>
      <ReviewTools readiness={readiness} rows={rows} orderIds={orderIds} />
      <ReadinessTable
        rows={rows}
        paymentNote={paymentNote}
        selected={selected}
        onSelect={select}
        onFix={onFix}
        onLeave={onCancel}
        busy={isChecking || isSending}
      />
      <StayingFoot>
        <p className="mr-auto text-muted-text max-md:w-full">
          {selected.size} of {rows.length} selected to dispatch
        </p>
        <Button variant="outline" onClick={onCancel}>
          Cancel
        </Button>
        <Button
          loading={isSending || isChecking}
          disabled={selected.size === 0}
          onClick={() => readiness.send((ids) => onSend(ids, acknowledged))}
        >
          Dispatch {selected.size}
        </Button>
      </StayingFoot>
    </>
  )
}

interface ReviewToolsProps extends Pick<DispatchReviewProps, 'readiness' | 'orderIds'> {
  rows: DispatchPreflightRow[]
}

/** What can be mended, or looked up, for many orders at once. */
function ReviewTools({ readiness: { check, isChecking }, rows, orderIds }: ReviewToolsProps) {
  const [running, setRunning] = useState<'areas' | 'fraud'>()
  const setArea = useSetCourierArea()
  const recheckFraud = useBulkRecheckFraud()
  const areas = rows.flatMap(({ order_id, needs_courier_area, suggested_courier_location_id: area }) =>
    needs_courier_area && area !== null ? [{ orderId: order_id, courierLocationId: area }] : [],
  )
  const unchecked = rows.filter((row) => !isBlocked(row) && row.fraud_checked_at === null).length
  if (areas.length === 0 && unchecked === 0) return null

  const run = async (task: typeof running, work: () => Promise<unknown>) => {
    setRunning(task)
    await work()
    setRunning(undefined)
    check()
  }
  const fillAreas = () =>
    setArea.each(areas, {
      done: (count) => `Delivery location set for ${count} order(s)`,
      failed: (failed, count) => `${failed} of ${count} could not be set`,
    })
  const busy = isChecking || running !== undefined
  return (
    <div className="flex flex-wrap gap-2 px-4 pb-3 max-md:*:flex-auto md:px-5">
      {areas.length > 0 && (
        <Button
          variant="outline"
          size="sm"
          loading={running === 'areas'}
          disabled={busy}
          onClick={() => run('areas', fillAreas)}
        >
          {running !== 'areas' && <Sparkles aria-hidden />}
          Fill {areas.length} delivery location{areas.length > 1 && 's'} from address
        </Button>
      )}
      {unchecked > 0 && (
        <Button
          variant="outline"
          size="sm"
          loading={running === 'fraud'}
          disabled={busy}
          onClick={() => run('fraud', () => recheckFraud.each(orderIds, {}))}
        >
          {running !== 'fraud' && <Shield aria-hidden />}
          Run fraud check ({unchecked})
        </Button>
      )}
    </div>
  )
}
