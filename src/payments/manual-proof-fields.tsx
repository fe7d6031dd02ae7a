import { type MediaRef, uploadMedia } from '@/data/catalogue/media'
import { Field } from '@/ui/base/field'
import { cn } from '@/ui/cn'
import { DigitsInput } from '@/ui/input/digits-input'
import { ImageUpload } from '@/ui/input/image-upload'

interface ManualProofFieldsProps {
  /** Whether staff must approve the payment before it counts. */
  isHeld?: boolean
  proof?: MediaRef | null
  onProofChange: (proof: MediaRef | null) => void
  /** A proof is on its way: the money that it shows has come. */
  onProofSent?: () => void
  transactionRef?: string | null
  onTransactionRefChange: (reference: string) => void
}

/** The evidence for a payment into a bank account or mobile wallet. */
export const ManualProofFields = ({
  isHeld = true,
  proof = null,
  onProofChange,
  onProofSent,
  transactionRef,
  onTransactionRefChange,
}: ManualProofFieldsProps) => (
  <fieldset
    aria-label="Proof of payment"
    className={cn(
      'grid min-w-0 grid-cols-[5.5rem_minmax(0,1fr)] items-start gap-3 rounded-control border border-dashed p-3',
      isHeld && 'border-warning',
    )}
  >
    <ImageUpload
      whole
      collection="payment_proof"
      showMeta={false}
      value={proof}
      onChange={onProofChange}
      upload={(picture, collection) => {
        onProofSent?.()
        return uploadMedia(picture, collection)
      }}
    />
    <Field
      label="Transaction ID (optional)"
      hint={
        isHeld && (
          <span className="text-warning">Held for staff verification — this won't affect balances until approved.</span>
        )
      }
    >
      <DigitsInput placeholder="TrxID / cheque no." value={transactionRef ?? ''} onChange={onTransactionRefChange} />
    </Field>
  </fieldset>
)
