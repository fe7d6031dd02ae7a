import { useQueryClient } from '@tanstack/react-query'
import { Printer } from 'lucide-react'
import { useState } from 'react'
import { type Order, type OrderRow, SALES, useLatestOrders } from '@/data/orders/orders'
import { reload } from '@/data/query'
import { errorText } from '@/lib/api'
import { toast } from '@/lib/toast'
import { sayWhileWaiting } from '@/lib/waiting'
import { tellLeftOut } from '@/orders/dialogs/left-out'
import type { Reason } from '@/orders/reasons'
import { sortPapers } from '@/orders/standing'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadDialog = () => import('./invoices-dialog')

interface BulkInvoicePrintProps {
  /** The selected rows, in the order in which they print. */
  orders: OrderRow[]
  /** Some bulk action is running. */
  busy: boolean
}

/** Prints the invoices of all selected orders in one job. */
export function BulkInvoicePrint({ orders, busy }: BulkInvoicePrintProps) {
  const [found, setFound] = useState<{ orders: Order[]; left: Reason[] }>({ orders: [], left: [] })
  const [open, setOpen] = useState(false)
  const cache = useQueryClient()
  const latest = useLatestOrders(orders.map(({ id }) => id))

  const load = async () => {
    const { data, isSuccess, error } = await sayWhileWaiting(() => latest.refetch())
    if (!isSuccess) return void toast.error(errorText(error, 'Failed to load orders for printing'))
    const { going, left } = sortPapers(orders, data)
    // The list is out of date, too.
    if (left.length > 0) void reload(cache, SALES)
    if (going.length === 0) return void tellLeftOut(left)
    setFound({ orders: going, left })
    setOpen(true)
  }
  return (
    <>
      <Button variant="ghost" size="sm" disabled={busy} loading={latest.isFetching} onClick={load}>
        {!latest.isFetching && <Printer aria-hidden />}
        Print invoices
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} {...found} />
    </>
  )
}
