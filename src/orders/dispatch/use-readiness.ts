import { useEffect, useEffectEvent, useState } from 'react'
import { type DispatchPreflightRow, usePreflightDispatch } from '@/data/delivery/dispatch'
import { tellUnsent } from '@/data/lost-answer'
import { isPaidTwice } from '@/data/orders/order-figures'
import { useLatestOrders } from '@/data/orders/orders'
import { isRefused } from '@/lib/api'
import { sayWhileWaiting } from '@/lib/waiting'
import { tellLeftOut } from '@/orders/dialogs/left-out'
import { readyIds } from './readiness'

export type Readiness = ReturnType<typeof useReadiness>

/** What speaks against sending an order because of its payments; none where no payments could be read. */
type Notes = ReadonlyMap<number, string> | undefined

const WAITS = 'A payment awaits verification. The courier would collect it again.'
const UNREAD = 'Its payments could not be read.'

/** Keeps parcels whose payments could not be read just now, and says so. Who may not read any sends them all the same. */
export function isKept(error: unknown) {
  if (isRefused(error)) return false
  tellUnsent(error, 'Not sent yet: what was paid meanwhile could not be read. Try again.')
  return true
}

/** Which orders of a batch can go, and which of them shall. */
export function useReadiness(orderIds: number[], onFailed: () => void) {
  const preflight = usePreflightDispatch()
  const orders = useLatestOrders(orderIds)
  const [{ rows, notes }, setChecked] = useState<{ rows?: DispatchPreflightRow[]; notes?: Notes }>({})
  const [selected, select] = useState<ReadonlySet<number>>(new Set())
  const [isChecking, setChecking] = useState(false)

  /** Whoever packs may not see what waits for approval, but does see the orders, unless his role says otherwise. */
  const readNotes = async (): Promise<{ notes: Notes; error: unknown }> => {
    const { data, isSuccess, error } = await sayWhileWaiting(() => orders.refetch())
    if (!isSuccess) return { notes: undefined, error }
    const waiting = data.orders.filter(isPaidTwice).map(({ id }) => [id, WAITS] as const)
    return { notes: new Map([...waiting, ...data.unread.map((id) => [id, UNREAD] as const)]), error }
  }
  /** Nothing can be sent while the orders are looked at. */
  const look = async (work: () => Promise<void>) => {
    setChecking(true)
    await work().finally(() => setChecking(false))
  }

  const check = () =>
    look(async () => {
      try {
        const [{ data }, { notes }] = await Promise.all([preflight.mutateAsync(orderIds), readNotes()])
        setChecked({ rows: data, notes })
        // Whoever ticks the others has read what stands beside them.
        select(new Set([...readyIds(data)].filter((id) => !notes?.has(id))))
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
      const { notes: now, error } = await readNotes()
      if (!now && isKept(error)) return
      const newsOf = (id: number) => (now?.get(id) === notes?.get(id) ? undefined : now?.get(id))
      const ids = [...selected].filter((id) => !newsOf(id))
      setChecked({ rows, notes: now })
      select(new Set(ids))
      const chosen = rows?.filter((row) => selected.has(row.order_id)) ?? []
      tellLeftOut(
        chosen.flatMap(({ order_id, order_number }) => {
          const why = newsOf(order_id)
          return why ? [{ number: order_number, why }] : []
        }),
      )
      if (ids.length > 0) go(ids)
    })

  return {
    rows,
    /** What is wrong with the payments of an order. */
    paymentNote: (id: number) => (notes ? notes.get(id) : UNREAD),
    selected,
    select,
    check,
    isChecking,
    send,
  }
}
