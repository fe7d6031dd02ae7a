import { type OrderRow, useDeleteOrder } from '@/data/orders/orders'
import { LeftOut, refusalsOf, tellLeftOut } from '@/orders/dialogs/left-out'
import { useLatestStandings } from '@/orders/dialogs/use-latest-standings'
import { UnverifiedNote } from '@/orders/payments/unverified-note'
import { newsOf, type Standing, sortOut, stillToSend } from '@/orders/standing'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { RunBulkAction } from '@/ui/table/table-props'

interface BulkDeleteDialogProps extends OverlayProps {
  /** The selected rows. */
  orders: OrderRow[]
  run: RunBulkAction
}

/** Asks before the selected orders are deleted. Those that have changed since the list was read are left out. */
export default function BulkDeleteDialog({ open, onOpenChange, orders, run }: BulkDeleteDialogProps) {
  const remove = useDeleteOrder()
  const { seen, latest } = useLatestStandings(open, orders)
  const form = useRecordForm({ open, ...latest, start: (now: Standing[] = seen) => ({ now }) })
  const { going, left } = sortOut(seen, form.watch('now'), newsOf)

  const send = async (now: Standing[]) => {
    const { ids, count, left } = stillToSend(going, now, newsOf, ({ archived_at }) => Boolean(archived_at))
    if (count === 0) return false
    const isDone = await remove.each(
      ids.map((id) => ({ id })),
      { done: () => `${count} order(s) deleted`, failed: 'Bulk delete failed', details: refusalsOf(going) },
    )
    if (isDone) tellLeftOut(left)
    return isDone
  }
  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title={`Delete ${going.length} order(s)?`}
      description="This deletes their financial records (income, payments, ledger entries), too. Active shipments are cancelled with their couriers and archived. Goods that were handed over are not put back into stock."
      submitLabel="Delete"
      submitVariant="destructive"
      submitDisabled={going.length === 0}
      form={form}
      onSubmit={({ now }) => run(() => send(now))}
    >
      <LeftOut orders={left} />
      <UnverifiedNote payments={going.flatMap((order) => order.payments)} isEnding />
    </FormDialog>
  )
}
