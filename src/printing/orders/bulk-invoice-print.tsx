import { Printer } from 'lucide-react'
import { useState } from 'react'
import { getOrderDetail, type OrderDetail } from '@/data/orders/orders'
import { errorText } from '@/lib/api'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadDialog = () => import('./invoices-dialog')

interface BulkInvoicePrintProps {
  /** The selected orders, in the order in which they print. */
  ids: number[]
  /** Some bulk action is running. */
  busy: boolean
}

/** Prints the invoices of all selected orders in one job. */
export function BulkInvoicePrint({ ids, busy }: BulkInvoicePrintProps) {
  const [orders, setOrders] = useState<OrderDetail[]>([])
  const [open, setOpen] = useState(false)
  const [loading, setLoading] = useState(false)

  const load = async () => {
    setLoading(true)
    const answers = await Promise.allSettled(ids.map(getOrderDetail))
    setLoading(false)
    const failures = answers.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason] : []))
    if (failures.length === ids.length) {
      return void toast.error(errorText(failures[0], 'Failed to load orders for printing'))
    }
    // One that a colleague has deleted, say, must not keep the others from the printer.
    if (failures.length > 0) toast.warning(`${countOf(failures.length, 'order')} could not be read, and won't print`)
    setOrders(answers.flatMap((answer) => (answer.status === 'fulfilled' ? [answer.value] : [])))
    setOpen(true)
  }
  return (
    <>
      <Button variant="ghost" size="sm" disabled={busy} loading={loading} onClick={load}>
        {!loading && <Printer aria-hidden />}
        Print invoices
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} orders={orders} />
    </>
  )
}
