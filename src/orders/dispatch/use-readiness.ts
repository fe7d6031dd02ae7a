import { useEffect, useEffectEvent, useState } from 'react'
import { type DispatchPreflightRow, usePreflightDispatch } from '@/data/delivery/dispatch'
import { useLatestOrders } from '@/data/orders/orders'
import { tellLeftOut } from '@/orders/dialogs/left-out'
import { paymentNote, readyIds } from './readiness'

export type Readiness = ReturnType<typeof useReadiness>

type PaymentNotes = ReadonlyMap<number, string>

/** Which orders of a batch can go, and which of them shall. */
export function useReadiness(orderIds: number[], onFailed: () => void) {
  const preflight = usePreflightDispatch()
  const orders = useLatestOrders(orderIds)
  const [checked, setChecked] = useState<{ rows?: DispatchPreflightRow[]; paymentNotes: PaymentNotes }>({
    paymentNotes: new Map(),
  })
  const [selected, select] = useState<ReadonlySet<number>>(new Set())
  const [isChecking, setChecking] = useState(false)
  const { rows, paymentNotes } = checked

  // Whoever packs may not see what waits for approval, but does see the orders.
  const readPayments = async (): Promise<PaymentNotes> => {
    const { data } = await orders.refetch()
    return new Map(
      orderIds.flatMap((id) => {
        const note = paymentNote(data?.find((order) => order.id === id))
        return note ? [[id, note]] : []
      }),
    )
  }
  /** Runs a look at the orders, during which nothing can be sent. */
  const look = async (work: () => Promise<void>) => {
    setChecking(true)
    await work().finally(() => setChecking(false))
  }

  const check = () =>
    look(async () => {
      try {
        const [{ data }, notes] = await Promise.all([preflight.mutateAsync(orderIds), readPayments()])
        setChecked({ rows: data, paymentNotes: notes })
        // Whoever ticks the others has read what stands beside them.
        select(new Set([...readyIds(data)].filter((id) => !notes.has(id))))
      } catch {
        // What was checked before stays in sight.
        rows || onFailed()
      }
    })
  const checkAtOpening = useEffectEvent(check)
  useEffect(() => void checkAtOpening(), [])

  return {
    rows,
    paymentNotes,
    selected,
    select,
    check,
    isChecking,
    /** Hands on what was chosen, without the orders for which somebody has paid since they were checked. */
    send: (go: (ids: number[]) => void) =>
      look(async () => {
        const notes = await readPayments()
        const isPaid = (id: number) => notes.has(id) && !paymentNotes.has(id)
        const ids = [...selected].filter((id) => !isPaid(id))
        setChecked({ rows, paymentNotes: notes })
        select(new Set(ids))
        tellLeftOut(
          (rows ?? []).flatMap(({ order_id: id, order_number }) =>
            selected.has(id) && isPaid(id) ? [`#${order_number}: ${notes.get(id)}`] : [],
          ),
        )
        if (ids.length > 0) go(ids)
      }),
  }
}
