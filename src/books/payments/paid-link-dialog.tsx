/*
 * Asks for an optional reference and date, then marks the given payment link as paid. The form's
 * values go as the body of the mutation, together with the link's id.
 */
import { type PaymentLink, useMarkPaidManual } from '@/data/payments/payment-links'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { DatePicker } from '@/ui/date/date-picker'
import { today } from '@/ui/date/days'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface PaidLinkDialogProps extends OverlayProps {
  /**
   * May be absent, as the parent renders the dialog before a link is chosen; submitting then does
   * nothing.
   */
  link?: PaymentLink
}

/** Records that a link was paid in another way than by its page. */
export function PaidLinkDialog({ open, onOpenChange, link }: PaidLinkDialogProps) {
  const markPaid = useMarkPaidManual()
  // Both fields may stay blank. The date picker is bounded by today, as a payment cannot have been
  // made later.
  const form = useRecordForm({ open, start: () => ({ reference: '', paid_on: '' }) })
  // With a label such as ORD-10482 the description ends in "for ORD-10482"; without one it stops
  // after the amount.
  const purpose = link?.payable?.label ? ` for ${link.payable.label}` : ''
  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Mark as paid"
      description={`Record a manual settlement of ${formatExactCurrency(link?.amount)}${purpose}.`}
      submitLabel="Mark as paid"
      form={form}
      onSubmit={(body) => link && markPaid.mutateAsync({ id: link.id, body })}
    >
      <Field label="Reference (optional)" {...form.error('reference')}>
        <Input placeholder="Transaction / receipt no." {...form.text('reference')} />
      </Field>
      <Field label="Paid on (optional)" {...form.error('paid_on')}>
        <DatePicker {...form.value('paid_on')} bounds={{ to: today() }} />
      </Field>
    </FormDialog>
  )
}
