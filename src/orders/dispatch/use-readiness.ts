import { useEffect, useEffectEvent, useState } from 'react'
import { type DispatchPreflightRow, usePreflightDispatch } from '@/data/delivery/dispatch'
import { readyIds } from './readiness'

export type Readiness = ReturnType<typeof useReadiness>

/** Which orders of a batch can go, and which of them shall. Only the latest check counts. */
export function useReadiness(orderIds: number[], onFailed: () => void) {
  const preflight = usePreflightDispatch()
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

  return { rows, selected, select, check, isChecking: preflight.isPending }
}
