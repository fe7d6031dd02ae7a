/*
 * Records a payment and suggests the unpaid amount. useOwed supplies the figures while the dialog
 * is open, unpaidOf derives the suggestion from them, and an effect keeps the amount field in step
 * until the form has been edited. The chosen method decides which extra fields appear, what the
 * success message says and whether a proof is sent along.
 */
import { useEffect, useEffectEvent } from 'react'
import * as z from 'zod/mini'
import { OwnTillNote } from '@/books/entries/till-note'
import type { MediaRef } from '@/data/catalogue/media'
import { unpaidOf } from '@/data/orders/order-figures'
import { type OrderId, useRecordOrderPayment } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { toMoney } from '@/lib/money'
import { OwedNotes } from '@/orders/payments/owed-notes'
import { type Owed, useOwed } from '@/orders/payments/use-owed'
import { ManualProofFields } from '@/payments/manual-proof-fields'
import { exactAmount } from '@/payments/payment-lines'
import { PaymentMethodSelect } from '@/payments/payment-method-select'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { amountAboveZero, filled } from '@/ui/form/rules'
import { formatExactCurrency } from '@/ui/format'
import { DigitsInput } from '@/ui/input/digits-input'
import { MoneyInput } from '@/ui/input/money-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/**
 * The due and payments from Owed are what the caller knows; they are handed to useOwed, whose
 * answer is used from then on.
 */
interface AddPaymentModalProps extends OverlayProps, Owed {
  orderId: OrderId
}

/**
 * Reference and notes may stay empty and proof may be null. z.custom without a check only gives
 * the type and tests nothing at run time.
 */
const rules = z.object({
  method: filled('Select a payment method'),
  amount: amountAboveZero('Enter an amount greater than 0'),
  reference: z.string(),
  notes: z.string(),
  proof: z.nullable(z.custom<MediaRef>()),
})

/** Records a payment on an order. One made by hand waits until the staff has checked it. */
export default function AddPaymentModal({ orderId, due, payments, ...dialog }: AddPaymentModalProps) {
  const owed = useOwed(orderId, { due, payments }, { enabled: dialog.open })
  const unpaid = toMoney(unpaidOf(owed))
  // Asks for the same 'pos' context as the select below, so that the chosen id can be found in
  // this list.
  const methods = usePaymentMethods('pos').data?.data
  const form = useRecordForm({
    open: dialog.open,
    rules,
    start: () => ({
      method: '',
      amount: unpaid,
      reference: '',
      notes: '',
      proof: null as MediaRef | null,
    }),
  })
  // Until somebody has begun to type.
  const follow = useEffectEvent((amount: string) => form.isDirty || form.reset({ ...form.getValues(), amount }))
  // Runs when the unpaid amount changes; the effect event reads the latest form without making it
  // a dependency. If unpaid drops from 500 to 300, an untouched form follows to 300, while an
  // edited one keeps its amount. The void drops the result, since React would take a returned
  // value for a cleanup function.
  useEffect(() => void follow(unpaid), [unpaid])
  // The form holds the id as text, hence the String. This is undefined until a method is chosen
  // and the list has loaded.
  const chosen = methods?.find((method) => String(method.id) === form.watch('method'))
  const isManual = chosen?.type === 'manual'
  const record = useRecordOrderPayment(orderId, {
    done: isManual ? 'Payment submitted for verification' : 'Payment recorded',
    failed: 'Failed to record payment',
  })
  const proof = form.value('proof')
  // Shared by the plain reference field and the manual proof fields, so typing in one shows in the
  // other.
  const reference = form.value('reference')
  // A proof added before switching to another kind of method stays in the form, but isManual keeps
  // it out of the request. The one reference is sent both as reference and as transaction_ref.
  return (
    <FormDialog
      {...dialog}
      title="Record payment"
      description={`Outstanding due: ${formatExactCurrency(owed.due)}`}
      submitLabel="Record payment"
      form={form}
      onSubmit={(values) =>
        record.mutateAsync({
          method: chosen?.label ?? 'Cash',
          payment_method_id: Number(values.method),
          amount: exactAmount(unpaid, values.amount),
          reference: values.reference || undefined,
          notes: values.notes || undefined,
          proof_media_id: (isManual && values.proof?.id) || undefined,
          transaction_ref: values.reference || undefined,
        })
      }
    >
      <OwedNotes {...owed} id={orderId} />
      <Field label="Method" {...form.error('method')}>
        <PaymentMethodSelect context="pos" {...form.value('method')} />
      </Field>
      {chosen?.type === 'cash' && <OwnTillNote kind="income" />}
      <Field label="Amount" {...form.error('amount')}>
        <MoneyInput {...form.value('amount')} />
      </Field>
      <Field label="Reference">
        <DigitsInput {...reference} placeholder="Txn ID / cheque no. (optional)" />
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
