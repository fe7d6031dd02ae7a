import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import type { OrderRow } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { BulkActionProps } from '@/ui/table/table-props'

const loadDialog = () => import('./bulk-status-dialog')

/** Sets one status on all selected orders. */
export function BulkStatusChange({ orders, busy, run }: BulkActionProps<number> & { orders: OrderRow[] }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <Button variant="ghost" size="sm" disabled={busy} onClick={() => setOpen(true)}>
        <RefreshCw aria-hidden />
        Change status
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} orders={orders} run={run} />
    </>
  )
}
