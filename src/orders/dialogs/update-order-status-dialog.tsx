import { useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { OwnTillNote } from '@/books/entries/till-note'
import { tellUnsent } from '@/data/lost-answer'
import { unpaidOf } from '@/data/orders/order-figures'
import {
  type FulfillmentStatus,
  type FulfillmentType,
  nextFulfillmentStatuses,
  type OrderStatus,
} from '@/data/orders/order-status'
import { fulfillmentStatusLabel } from '@/data/orders/order-wording'
import { type OrderId, SALES, useLatestOrders, useUpdateOrder } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { reload } from '@/data/query'
import { toMoney, toNumber } from '@/lib/money'
import { sayWhileWaiting } from '@/lib/waiting'
import { OwedNotes } from '@/orders/payments/owed-notes'
import { type Owed, useOwed } from '@/orders/payments/use-owed'
import { exactAmount, isOwed } from '@/payments/payment-lines'
import { PaymentMethodSelect } from '@/payments/payment-method-select'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { CountsOnDeliveryNote } from './counts-on-delivery-note'
import { fulfillmentOptions, statusOptions } from './status-options'
import { useCompleteOrder } from './use-complete-order'
import { tellChanged } from './use-order-question'

interface OrderStanding {
  status: OrderStatus
  fulfillmentStatus?: FulfillmentStatus | null
}

interface UpdateOrderStatusDialogProps extends OverlayProps, OrderStanding, Owed {
  orderId: OrderId
  fulfillmentType: FulfillmentType
}

type Step = 'form' | 'confirm-delivery' | 'record-payment'

const start = ({ status, fulfillmentStatus }: OrderStanding, owed: Owed) => ({
  step: 'form' as Step,
  /** As the order stood when this was opened. */
  opened: { status, fulfillment: fulfillmentStatus ?? 'unfulfilled' },
  status,
  fulfillment: fulfillmentStatus ?? 'unfulfilled',
  /** What the fulfilment becomes when the order is completed. */
  completedAs: fulfillmentStatus ?? 'unfulfilled',
  /** As it was before the payment that is recorded here. */
  owed,
  method: '',
  amount: '',
})

/** Moves an order on. Completing it leads past what is still open: the delivery, then the rest of the money. */
export default function UpdateOrderStatusDialog({
  open,
  onOpenChange,
  orderId,
  fulfillmentType,
  due,
  payments,
  ...order
}: UpdateOrderStatusDialogProps) {
  const now = useOwed(orderId, { due, payments }, { enabled: open })
  const [form, setForm] = useState(() => start(order, now))
  const set = (changes: Partial<typeof form>) => setForm((current) => ({ ...current, ...changes }))
  const { step, opened, status, fulfillment, completedAs, owed, method, amount } = form
  const chosen = usePaymentMethods('pos').data?.data.find((one) => String(one.id) === method)
  const update = useUpdateOrder(orderId, { done: 'Order status updated', failed: 'Update failed' })
  const completion = useCompleteOrder(orderId)
  const canBeDelivered = nextFulfillmentStatuses(order.fulfillmentStatus ?? 'unfulfilled').includes('delivered')
  const cache = useQueryClient()
  const latest = useLatestOrders([Number(orderId)])
  const busy = update.isPending || completion.isPending || latest.isFetching
  useBeginAtOpening(open, () => {
    setForm(start(order, now))
    completion.startOver()
  })

  const isUntouched = step === 'form' && status === opened.status && fulfillment === opened.fulfillment
  const isOutdated = opened.status !== order.status || opened.fulfillment !== (order.fulfillmentStatus ?? 'unfulfilled')
  if (open && isUntouched && isOutdated) setForm(start(order, now))

  const close = () => onOpenChange(false)
  /** Sent as it was, it would take back what a colleague or the courier has done since. */
  const changed = (as: FulfillmentStatus) => (as === opened.fulfillment ? undefined : as)
  const complete = (as: FulfillmentStatus, withPayment = false) => {
    const label = chosen?.label ?? 'Cash'
    const payment = { method: label, payment_method_id: Number(method), amount: exactAmount(unpaidOf(owed), amount) }
    // A refusal was told, and leaves the question open.
    completion.complete(changed(as), withPayment ? payment : undefined).then(close, () => {})
  }
  const continueAs = (as: FulfillmentStatus) => {
    if (completion.isPaid || !isOwed(now.due)) complete(as)
    else set({ completedAs: as, step: 'record-payment', owed: now, amount: toMoney(unpaidOf(now)) })
  }
  const save = async () => {
    if (isUntouched) return close()
    const { data, isSuccess, error } = await sayWhileWaiting(() => latest.refetch())
    if (!isSuccess) return tellUnsent(error, 'Not saved: this order could not be read again. Try again.')
    const [stored] = data.orders
    const isOvertaken =
      (status !== opened.status && stored?.status !== opened.status) ||
      (fulfillment !== opened.fulfillment && (stored?.fulfillment_status ?? 'unfulfilled') !== opened.fulfillment)
    // A colleague has moved it on since: whoever sees that may choose otherwise.
    if (isOvertaken) {
      tellChanged()
      set(opened)
      void reload(cache, SALES)
    } else if (status !== 'completed') {
      const next = { status: status === opened.status ? undefined : status, fulfillment_status: changed(fulfillment) }
      update.mutate(next, { onSuccess: close })
    } else if (fulfillment === 'delivered') continueAs(fulfillment)
    else set({ step: 'confirm-delivery' })
  }

  const button = (label: string, onClick: () => void, more?: ButtonProps) => (
    <Button disabled={busy} onClick={onClick} {...more}>
      {label}
    </Button>
  )
  const back = button('Back', () => set({ step: 'form' }), { variant: 'ghost', className: 'md:mr-auto' })
  const steps: Record<Step, { title: string; description: string; fields?: ReactNode; buttons: ReactNode }> = {
    form: {
      title: 'Update status',
      description: "Change the order's lifecycle and fulfillment status.",
      fields: (
        <>
          <Field label="Status">
            <OptionSelect
              options={statusOptions(order.status)}
              value={status}
              onChange={(next) => set({ status: next })}
            />
          </Field>
          <Field label="Fulfillment">
            <OptionSelect
              options={fulfillmentOptions(order.fulfillmentStatus, fulfillmentType)}
              value={fulfillment}
              onChange={(next) => set({ fulfillment: next })}
            />
          </Field>
        </>
      ),
      buttons: (
        <>
          {button('Cancel', close, { variant: 'outline' })}
          {button('Save', save, { loading: busy })}
        </>
      ),
    },
    'confirm-delivery': {
      title: 'Not marked delivered yet',
      description: `This order's fulfillment is still “${fulfillmentStatusLabel(fulfillment, fulfillmentType)}”. ${
        opened.fulfillment === 'dispatch_failed'
          ? 'Was it delivered all the same? Then go back, and first save only the fulfillment, as “Processing”.'
          : 'Mark it delivered as part of completing this order?'
      }`,
      fields: <CountsOnDeliveryNote />,
      buttons: (
        <>
          {back}
          {button('Continue without', () => continueAs(fulfillment), { variant: 'outline' })}
          {canBeDelivered && button('Mark delivered & continue', () => continueAs('delivered'), { loading: busy })}
        </>
      ),
    },
    'record-payment': {
      title: 'Outstanding balance',
      description: completion.isPaid
        ? 'The payment has been recorded. Only the status is left to change.'
        : `This order still has ${formatExactCurrency(owed.due)} due.${unpaidOf(owed) > 0 ? ' Record the remaining payment before completing it?' : ''}`,
      fields: !completion.isPaid && (
        <>
          <OwedNotes {...owed} id={orderId} />
          <Field label="Method">
            <PaymentMethodSelect context="pos" value={method} onChange={(next) => set({ method: next })} />
          </Field>
          {chosen?.type === 'cash' && <OwnTillNote kind="income" />}
          <Field label="Amount">
            <MoneyInput value={amount} onChange={(next) => set({ amount: next })} />
          </Field>
        </>
      ),
      buttons: (
        <>
          {back}
          {!completion.isPaid && button('Complete without paying', () => complete(completedAs), { variant: 'outline' })}
          {button('Record & complete', () => complete(completedAs, true), {
            loading: busy,
            disabled: busy || !method || toNumber(amount) <= 0,
          })}
        </>
      ),
    },
  }
  const { title, description, fields, buttons } = steps[step]

  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={busy}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{description}</DialogDescription>
        </DialogHeader>
        {fields}
        <DialogFooter>{buttons}</DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
