import { useEffect, useEffectEvent, useState } from 'react'
import { type DispatchPreflightRow, usePreflightDispatch } from '@/data/delivery/dispatch'
import { useOrdersById } from '@/data/orders/orders'
import { isFirstWait } from '@/ui/last-known'
import { paymentNote, readyIds } from './readiness'

export type Readiness = ReturnType<typeof useReadiness>

/** Which orders of a batch can go, and which of them shall. Only the latest check counts. */
export function useReadiness(orderIds: number[], onFailed: () => void) {
  const preflight = usePreflightDispatch()
  // Whoever packs may not see what waits for approval, but does see the orders.
  const orders = useOrdersById(orderIds)
  const [rows, setRows] = useState<DispatchPreflightRow[]>()
  const [selected, select] = useState<ReadonlySet<number>>(new Set())

  const check = () =>
    preflight.mutate(orderIds, {
      onSuccess: ({ data }) => {
        setRows(data)
        select(readyIds(data))
      },
      // What was checked before stays in sight.
      onError: () => rows || onFailed(),
    })
  const checkAtOpening = useEffectEvent(check)
  useEffect(() => checkAtOpening(), [])

  return {
    /** Awaited together with what the orders say of their payments. */
    rows: orders.some(isFirstWait) ? undefined : rows,
    paymentNotes: new Map(orderIds.map((id, index) => [id, paymentNote(orders[index])])),
    selected,
    select,
    check,
    isChecking: preflight.isPending,
  }
}
