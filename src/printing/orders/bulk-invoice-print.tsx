import { Printer } from 'lucide-react'
import { useState } from 'react'
import { getOrderDetail, type OrderDetail } from '@/data/orders/orders'
import { errorText } from '@/lib/api'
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
    try {
      setOrders(await Promise.all(ids.map(getOrderDetail)))
      setOpen(true)
    } catch (error) {
      toast.error(errorText(error, 'Failed to load orders for printing'))
    } finally {
      setLoading(false)
    }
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
