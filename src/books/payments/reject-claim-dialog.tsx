/*
 * Rejects one manual payment claim, with a reason if the user gives one. The form starts from an
 * empty note, and submitting sends the claim's id and the trimmed note through the mutation, whose
 * promise goes back to the dialog.
 */
import { type ManualPaymentClaim, useRejectManualPaymentClaim } from '@/data/payments/payment-claims'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface RejectClaimDialogProps extends OverlayProps {
  /**
   * May be absent; submitting then sends nothing.
   */
  claim?: ManualPaymentClaim
}

export function RejectClaimDialog({ open, onOpenChange, claim }: RejectClaimDialogProps) {
  // Used through `mutateAsync`, so that the dialog gets a promise to wait for. A reason of nothing
  // but spaces is sent as an empty note.
  const reject = useRejectManualPaymentClaim()
  const form = useRecordForm({ open, start: () => ({ note: '' }) })
  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Reject claim"
      description={`${claim?.payable.label} — ${formatExactCurrency(claim?.amount)}. This claim will not post to any balance.`}
      submitLabel="Reject claim"
      submitVariant="destructive"
      form={form}
      onSubmit={({ note }) => claim && reject.mutateAsync({ id: claim.id, note: note.trim() })}
    >
      <Field label="Reason (optional)" {...form.error('note')}>
        <Textarea rows={3} placeholder="e.g. Transaction ID doesn't match our statement" {...form.text('note')} />
      </Field>
    </FormDialog>
  )
}
