import { useEffect, useEffectEvent, useState } from 'react'
import { type DispatchPreflightRow, usePreflightDispatch } from '@/data/delivery/dispatch'
import { tellFailure } from '@/data/lost-answer'
import { isPaidTwice } from '@/data/orders/order-figures'
import { useLatestOrders } from '@/data/orders/orders'
import { isRefused } from '@/lib/api'
import { tellLeftOut } from '@/orders/dialogs/left-out'
import { readyIds } from './readiness'

export type Readiness = ReturnType<typeof useReadiness>

/** Orders of which a payment awaits verification; none where payments could not be read. */
type Paid = ReadonlySet<number> | undefined

const WAITS = 'A payment awaits verification. The courier would collect it again.'

/** Which orders of a batch can go, and which of them shall. */
export function useReadiness(orderIds: number[], onFailed: () => void) {
  const preflight = usePreflightDispatch()
  const orders = useLatestOrders(orderIds)
  const [{ rows, paid }, setChecked] = useState<{ rows?: DispatchPreflightRow[]; paid?: Paid }>({})
  const [selected, select] = useState<ReadonlySet<number>>(new Set())
  const [isChecking, setChecking] = useState(false)

  /** Whoever packs may not see what waits for approval, but does see the orders, unless his role says otherwise. */
  const readPaid = async () => {
    const { data, isSuccess, error } = await orders.refetch()
    return { paid: isSuccess ? new Set(data.filter(isPaidTwice).map(({ id }) => id)) : undefined, error }
  }
  /** Nothing can be sent while the orders are looked at. */
  const look = async (work: () => Promise<void>) => {
    setChecking(true)
    await work().finally(() => setChecking(false))
  }

  const check = () =>
    look(async () => {
      try {
        const [{ data }, { paid }] = await Promise.all([preflight.mutateAsync(orderIds), readPaid()])
        setChecked({ rows: data, paid })
        // Whoever ticks the others has read what stands beside them.
        select(new Set([...readyIds(data)].filter((id) => !paid?.has(id))))
      } catch {
        // What was checked before stays in sight.
        rows || onFailed()
      }
    })
  const checkAtOpening = useEffectEvent(check)
  useEffect(() => void checkAtOpening(), [])

  /** Hands on what was chosen, without the orders for which somebody has paid since they were checked. */
  const send = (go: (ids: number[]) => void) =>
    look(async () => {
      const { paid: now, error } = await readPaid()
      if (!now && !isRefused(error)) {
        return tellFailure(error, 'Not sent yet: what was paid meanwhile could not be read. Try again.')
      }
      const isLeft = (id: number) => Boolean(now?.has(id) && !paid?.has(id))
      const ids = [...selected].filter((id) => !isLeft(id))
      setChecked({ rows, paid: now })
      select(new Set(ids))
      const left = rows?.filter((row) => selected.has(row.order_id) && isLeft(row.order_id)) ?? []
      tellLeftOut(left.map((row) => ({ number: row.order_number, why: WAITS })))
      if (ids.length > 0) go(ids)
    })

  return {
    rows,
    /** What is wrong with the payments of an order. */
    paymentNote: (id: number) => (paid ? (paid.has(id) ? WAITS : undefined) : 'Its payments could not be read.'),
    selected,
    select,
    check,
    isChecking,
    send,
  }
}
