import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { OrderRow } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { BulkActionProps } from '@/ui/table/table-props'

const loadDialog = () => import('./bulk-delete-dialog')

/** Deletes the selected orders. It stands where every list has it, but looks at each order once more. */
export function BulkDelete({ orders, busy, run }: BulkActionProps<number> & { orders: OrderRow[] }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <Button
        variant="ghost"
        size="sm"
        className="ml-auto text-destructive!"
        disabled={busy}
        onClick={() => setOpen(true)}
      >
        <Trash2 aria-hidden />
        Delete
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} orders={orders} run={run} />
    </>
  )
}
