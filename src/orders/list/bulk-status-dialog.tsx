import { useState } from 'react'
import { ORDER_STATUSES, type OrderStatus } from '@/data/orders/order-status'
import { titleize } from '@/data/orders/order-wording'
import { type OrderRow, useBulkCancelOrder, useBulkSetOrderStatus } from '@/data/orders/orders'
import { sumMoney } from '@/lib/money'
import { InventoryHandling } from '@/orders/dialogs/inventory-handling'
import { isRefundable } from '@/orders/order-facts'
import { Field } from '@/ui/base/field'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import type { BulkActionProps } from '@/ui/table/table-props'

const TARGETS = ORDER_STATUSES.filter((status) => status !== 'draft').map((value) => ({
  value,
  label: titleize(value),
}))

type BulkStatusDialogProps = OverlayProps & Pick<BulkActionProps<number>, 'ids' | 'run'> & { orders: OrderRow[] }

/** Asks for the one status that all selected orders get. */
export default function BulkStatusDialog({ open, onOpenChange, ids, orders, run }: BulkStatusDialogProps) {
  const cancel = useBulkCancelOrder()
  const setStatus = useBulkSetOrderStatus()
  // Each opening is an attempt of its own, but begins with what was chosen last.
  const [last, setLast] = useState({ target: 'processing' as OrderStatus, restock: true })
  const form = useRecordForm({ open, start: () => last })
  const target = form.watch('target')

  const change = ({ target, restock }: { target: OrderStatus; restock: boolean }) => {
    const words = {
      done: (count: number) => `${count} order(s) marked ${titleize(target)}`,
      failed: (failed: number, tried: number) => `${failed} of ${tried} order(s) failed to update`,
    }
    return target === 'cancelled'
      ? cancel.each(
          ids.map((id) => ({ id, restock })),
          words,
        )
      : setStatus.each(
          ids.map((id) => ({ id, status: target })),
          words,
        )
  }
  const paid = sumMoney(orders.filter(isRefundable).map((order) => order.paid))
  const hints: Partial<Record<OrderStatus, string>> = {
    completed: "Orders are marked completed as-is. Use an order's own menu for a guided delivery/payment prompt.",
    refunded: `${formatExactCurrency(paid)} goes back to the customers. Goods that were handed over are not put back into stock.`,
  }
  return (
    <FormDialog
      open={open}
      onOpenChange={(next) => {
        setLast(form.getValues())
        onOpenChange(next)
      }}
      title="Change status"
      description={`Set a new status for ${ids.length} selected order(s).`}
      submitLabel={`Update ${ids.length} order(s)`}
      form={form}
      onSubmit={(values) => run(() => change(values))}
    >
      <Field label="Status" hint={hints[target]}>
        <OptionSelect options={TARGETS} {...form.value('target')} />
      </Field>
      {target === 'cancelled' && (
        <InventoryHandling {...form.value('restock')} note="This reverses each order's income and cannot be undone." />
      )}
    </FormDialog>
  )
}
