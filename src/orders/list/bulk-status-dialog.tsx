import { useState } from 'react'
import { ORDER_STATUSES, type OrderStatus } from '@/data/orders/order-status'
import { titleize } from '@/data/orders/order-wording'
import { type OrderRow, useBulkCancelOrder, useBulkSetOrderStatus } from '@/data/orders/orders'
import { sumMoney } from '@/lib/money'
import { CountsOnDeliveryNote } from '@/orders/dialogs/counts-on-delivery-note'
import { InventoryHandling } from '@/orders/dialogs/inventory-handling'
import { LeftOut, refusalsOf, tellLeftOut } from '@/orders/dialogs/left-out'
import { RefundWays } from '@/orders/dialogs/refund-ways'
import { useLatestStandings } from '@/orders/dialogs/use-latest-standings'
import { isRefundable } from '@/orders/order-facts'
import { UnverifiedNote } from '@/orders/payments/unverified-note'
import { obstacleTo, type Standing, sortOut, stillToSend } from '@/orders/standing'
import { Field } from '@/ui/base/field'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import type { RunBulkAction } from '@/ui/table/table-props'

const TARGETS = ORDER_STATUSES.filter((status) => status !== 'draft').map((value) => ({
  value,
  label: titleize(value),
}))

interface BulkStatusDialogProps extends OverlayProps {
  /** The selected rows. */
  orders: OrderRow[]
  run: RunBulkAction
}

/** Asks for the one status that all selected orders get. Those that others have moved on meanwhile are left out. */
export default function BulkStatusDialog({ open, onOpenChange, orders, run }: BulkStatusDialogProps) {
  const cancel = useBulkCancelOrder()
  const setStatus = useBulkSetOrderStatus()
  // Each opening is an attempt of its own, but begins with what was chosen last.
  const [last, setLast] = useState({ target: 'processing' as OrderStatus, restock: true })
  const { seen, latest } = useLatestStandings(open, orders)
  const form = useRecordForm({ open, ...latest, start: (now: Standing[] = seen) => ({ ...last, now }) })
  const [target, now] = form.watch(['target', 'now'])
  const obstacle = (before: Standing, now?: Standing) => obstacleTo(target, before, now)
  const { going, left } = sortOut(seen, now, obstacle)

  const change = async ({ target, restock, now }: { target: OrderStatus; restock: boolean; now: Standing[] }) => {
    const { ids, count, left } = stillToSend(going, now, obstacle, ({ status }) => status === target)
    if (count === 0) return false
    const words = {
      done: () => `${count} order(s) marked ${titleize(target)}`,
      failed: (failed: number, tried: number) => `${failed} of ${tried} order(s) failed to update`,
      details: refusalsOf(going),
    }
    const isDone = await (target === 'cancelled'
      ? cancel.each(
          ids.map((id) => ({ id, restock })),
          words,
        )
      : setStatus.each(
          ids.map((id) => ({ id, status: target })),
          words,
        ))
    if (isDone) tellLeftOut(left)
    return isDone
  }
  const paid = sumMoney(going.filter(isRefundable).map((order) => order.paid))
  const hints: Partial<Record<OrderStatus, string>> = {
    completed: "Orders are marked completed as-is. Use an order's own menu for a guided delivery/payment prompt.",
    refunded: `${formatExactCurrency(paid)} goes back to the customers. Goods that were handed over are not put back into stock.`,
  }
  return (
    <FormDialog
      open={open}
      onOpenChange={(next) => {
        const { target, restock } = form.getValues()
        setLast({ target, restock })
        onOpenChange(next)
      }}
      title="Change status"
      description={`Set a new status for ${seen.length} selected order(s).`}
      submitLabel={`Update ${going.length} order(s)`}
      submitDisabled={going.length === 0}
      form={form}
      onSubmit={(values) => run(() => change(values))}
    >
      <LeftOut orders={left} />
      <Field label="Status" hint={hints[target]}>
        <OptionSelect options={TARGETS} {...form.value('target')} />
      </Field>
      {target === 'completed' && <CountsOnDeliveryNote />}
      {target === 'refunded' && <RefundWays orders={going} />}
      {(target === 'refunded' || target === 'cancelled') && (
        <UnverifiedNote payments={going.flatMap((order) => order.payments)} isEnding />
      )}
      {target === 'cancelled' && (
        <InventoryHandling {...form.value('restock')} note="This reverses each order's income and cannot be undone." />
      )}
    </FormDialog>
  )
}
