import { useState } from 'react'
import { toast } from 'sonner'
import type { MediaRef } from '@/data/media'
import { type OrderId, useRecordOrderPayment } from '@/data/orders'
import { usePaymentMethods } from '@/data/payments'
import { errorText } from '@/lib/api'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { formatExactCurrency, toNumber } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { ManualProofFields } from '@/ui/payment/manual-proof-fields'
import { PaymentMethodSelect } from '@/ui/payment/payment-method-select'
import { OrderDialog, type OrderDialogState } from './order-dialog'
import { useResetOnOpen } from './use-reset-on-open'

interface AddPaymentModalProps extends OrderDialogState {
  orderId: OrderId
  due: string
}

const blank = (due: string) => ({
  method: '',
  amount: due,
  reference: '',
  notes: '',
  proof: null as MediaRef | null,
  /** Errors show once the form was sent. */
  sent: false,
})

/** Records a payment on an order. One made by hand waits until the staff has checked it. */
export default function AddPaymentModal({ open, onOpenChange, orderId, due }: AddPaymentModalProps) {
  const [form, setForm] = useState(() => blank(due))
  const record = useRecordOrderPayment(orderId)
  const methods = usePaymentMethods('pos').data?.data
  useResetOnOpen(open, () => setForm(blank(due)))

  const set = (changes: Partial<typeof form>) => setForm((current) => ({ ...current, ...changes }))
  const chosen = methods?.find((method) => String(method.id) === form.method)
  const isManual = chosen?.type === 'manual'
  const amount = toNumber(form.amount)
  const errors = {
    method: form.method ? undefined : 'Select a payment method',
    amount: amount > 0 ? undefined : 'Enter an amount greater than 0',
  }

  const submit = () => {
    set({ sent: true })
    if (errors.method || errors.amount) return
    record.mutate(
      {
        method: chosen?.label ?? 'Cash',
        payment_method_id: Number(form.method),
        amount,
        reference: form.reference || undefined,
        notes: form.notes || undefined,
        proof_media_id: (isManual && form.proof?.id) || undefined,
        transaction_ref: form.reference || undefined,
      },
      {
        onSuccess: () => {
          toast.success(isManual ? 'Payment submitted for verification' : 'Payment recorded')
          onOpenChange(false)
        },
        onError: (error) => toast.error(errorText(error, 'Failed to record payment')),
      },
    )
  }

  return (
    <OrderDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Record payment"
      description={`Outstanding due: ${formatExactCurrency(due)}`}
      onSubmit={submit}
      busy={record.isPending}
      submitLabel="Record payment"
    >
      <Field label="Method" error={form.sent && errors.method}>
        <PaymentMethodSelect context="pos" value={form.method} onChange={(method) => set({ method })} />
      </Field>
      <Field label="Amount" error={form.sent && errors.amount}>
        <MoneyInput value={form.amount} onChange={(next) => set({ amount: next })} />
      </Field>
      <Field label="Reference">
        <Input
          value={form.reference}
          onChange={(event) => set({ reference: event.target.value })}
          placeholder="Txn ID / cheque no. (optional)"
        />
      </Field>
      {isManual && (
        <ManualProofFields
          proof={form.proof}
          onProofChange={(proof) => set({ proof: proof ?? null })}
          transactionRef={form.reference}
          onTransactionRefChange={(reference) => set({ reference })}
        />
      )}
      <Field label="Notes">
        <Textarea value={form.notes} onChange={(event) => set({ notes: event.target.value })} placeholder="Optional" />
      </Field>
    </OrderDialog>
  )
}
