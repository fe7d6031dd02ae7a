import { RefreshCw } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { toast } from 'sonner'
import { ORDER_STATUSES, type OrderStatus } from '@/data/order-status'
import { titleize } from '@/data/order-wording'
import { useBulkCancelOrder, useBulkSetOrderStatus } from '@/data/orders'
import { InventoryHandling } from '@/orders/dialogs/inventory-handling'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { OptionSelect } from '@/ui/picker/option-select'
import { useSelectionWork } from '@/ui/table/selection-work'
import type { BulkActionProps } from './bulk-fraud-recheck'

const TARGETS = ORDER_STATUSES.filter((status) => status !== 'draft').map((value) => ({
  value,
  label: titleize(value),
}))

/** Sets one status on all selected orders. */
export function BulkStatusChange({ ids, busy, run }: BulkActionProps) {
  const [open, setOpen] = useState(false)
  const [target, setTarget] = useState<OrderStatus>('processing')
  const [restock, setRestock] = useState(true)
  const cancel = useBulkCancelOrder()
  const setStatus = useBulkSetOrderStatus()
  const workOn = useSelectionWork<number>()

  const update = async () => {
    const task = target === 'cancelled' ? `cancelled ${restock}` : target
    const { count, failed } = await workOn(task, ids, (id) =>
      target === 'cancelled' ? cancel.mutateAsync({ id, restock }) : setStatus.mutateAsync({ id, status: target }),
    )
    if (failed > 0) {
      toast.error(`${failed} of ${count} order(s) failed to update`)
      return false
    }
    toast.success(`${ids.length} order(s) marked ${titleize(target)}`)
  }
  const submit = async (event: FormEvent) => {
    event.preventDefault()
    if (await run(update)) setOpen(false)
  }

  return (
    <>
      <Button variant="ghost" size="sm" disabled={busy} onClick={() => setOpen(true)}>
        <RefreshCw aria-hidden />
        Change status
      </Button>
      <Dialog open={open} onOpenChange={setOpen} busy={busy}>
        <DialogContent className="max-w-md">
          <DialogHeader>
            <DialogTitle>Change status</DialogTitle>
            <DialogDescription>Set a new status for {ids.length} selected order(s).</DialogDescription>
          </DialogHeader>
          <form onSubmit={submit} className="grid gap-4">
            <Field
              label="Status"
              hint={
                target === 'completed' &&
                "Orders are marked completed as-is. Use an order's own menu for a guided delivery/payment prompt."
              }
            >
              <OptionSelect options={TARGETS} value={target} onChange={setTarget} />
            </Field>
            {target === 'cancelled' && (
              <InventoryHandling
                restock={restock}
                onChange={setRestock}
                note="This reverses each order's income and cannot be undone."
              />
            )}
            <DialogFooter>
              <Button variant="outline" disabled={busy} onClick={() => setOpen(false)}>
                Cancel
              </Button>
              <Button type="submit" loading={busy}>
                Update {ids.length} order(s)
              </Button>
            </DialogFooter>
          </form>
        </DialogContent>
      </Dialog>
    </>
  )
}
