import * as z from 'zod/mini'
import type { MediaRef } from '@/data/catalogue/media'
import { type OrderId, useRecordOrderPayment } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payments'
import { toMoney, toNumber } from '@/lib/money'
import { CollectedNote } from '@/orders/payments/collected-note'
import { ManualProofFields } from '@/payments/manual-proof-fields'
import { PaymentMethodSelect } from '@/payments/payment-method-select'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { amountAboveZero, filled } from '@/ui/form/rules'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface AddPaymentModalProps extends OverlayProps {
  orderId: OrderId
  due: string
}

const rules = z.object({
  method: filled('Select a payment method'),
  amount: amountAboveZero('Enter an amount greater than 0'),
  reference: z.string(),
  notes: z.string(),
  proof: z.nullable(z.custom<MediaRef>()),
})

/** Records a payment on an order. One made by hand waits until the staff has checked it. */
export default function AddPaymentModal({ orderId, due, ...dialog }: AddPaymentModalProps) {
  const methods = usePaymentMethods('pos').data?.data
  const form = useRecordForm({
    open: dialog.open,
    rules,
    start: () => ({ method: '', amount: toMoney(due), reference: '', notes: '', proof: null as MediaRef | null }),
  })
  const chosen = methods?.find((method) => String(method.id) === form.watch('method'))
  const isManual = chosen?.type === 'manual'
  const record = useRecordOrderPayment(orderId, {
    done: isManual ? 'Payment submitted for verification' : 'Payment recorded',
    failed: 'Failed to record payment',
  })
  const proof = form.value('proof')
  const reference = form.value('reference')
  return (
    <FormDialog
      {...dialog}
      title="Record payment"
      description={`Outstanding due: ${formatExactCurrency(due)}`}
      submitLabel="Record payment"
      form={form}
      onSubmit={(values) =>
        record.mutateAsync({
          method: chosen?.label ?? 'Cash',
          payment_method_id: Number(values.method),
          amount: toNumber(values.amount),
          reference: values.reference || undefined,
          notes: values.notes || undefined,
          proof_media_id: (isManual && values.proof?.id) || undefined,
          transaction_ref: values.reference || undefined,
        })
      }
    >
      <CollectedNote orderId={orderId} due={due} />
      <Field label="Method" {...form.error('method')}>
        <PaymentMethodSelect context="pos" {...form.value('method')} />
      </Field>
      <Field label="Amount" {...form.error('amount')}>
        <MoneyInput {...form.value('amount')} />
      </Field>
      <Field label="Reference">
        <Input {...form.text('reference')} placeholder="Txn ID / cheque no. (optional)" />
      </Field>
      {isManual && (
        <ManualProofFields
          proof={proof.value}
          onProofChange={(next) => proof.onChange(next ?? null)}
          transactionRef={reference.value}
          onTransactionRefChange={reference.onChange}
        />
      )}
      <Field label="Notes">
        <Textarea {...form.text('notes')} placeholder="Optional" />
      </Field>
    </FormDialog>
  )
}
