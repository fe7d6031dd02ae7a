/*
 * Asks for a top-up amount and starts the recharge with it. The form holds one piece of state, the
 * amount as text; the presets and the money input both write to it, and the number, the minimum
 * check and the SMS estimate are derived from it on each render. On submit that same number goes
 * to the recharge mutation, whose promise is handed to the sheet.
 */
import { useWalletRecharge } from '@/data/billing/billing'
import { messagesFor } from '@/data/billing/message-count'
import { toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { useRecordForm } from '@/ui/form/record-form'
import { formatTaka } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { countText } from '@/ui/table/labels'

const TOP_UP_PRESETS = [100, 500, 1000, 2000]
const LEAST = 10

interface AddFundsSheetProps extends OverlayProps {
  smsPrice: number
}

/** Chooses an amount, and leaves for the page on which it is paid. */
export default function AddFundsSheet({ open, onOpenChange, smsPrice }: AddFundsSheetProps) {
  const recharge = useWalletRecharge()
  const form = useRecordForm({ open, start: () => ({ amount: '' }) })
  // Kept beside the number to tell an untouched field from too small an amount: the error needs
  // both some text and a failed check.
  const text = form.watch('amount')
  const amount = toNumber(text)
  // Governs the save button, the error and the estimate together. With 9, saving is disabled and
  // the error shows; with 10 both lift, and the estimate is worked out from smsPrice.
  const isEnough = amount >= LEAST
  const messages = isEnough ? messagesFor(amount, smsPrice) : undefined
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="Add funds"
      description="Top up your Marquelo wallet — it pays for packages, SMS, email and paid addons."
      form={form}
      onSubmit={() => recharge.mutateAsync(amount)}
      saveLabel="Continue to payment"
      saveDisabled={!isEnough}
    >
      <div className="grid grid-cols-2 gap-2">
        {TOP_UP_PRESETS.map((preset) => (
          <Button
            key={preset}
            variant="outline"
            aria-pressed={preset === amount}
            onClick={() => form.value('amount').onChange(String(preset))}
            className="tabular-nums"
          >
            {formatTaka(preset)}
          </Button>
        ))}
      </div>
      <Field
        label="Amount"
        error={text !== '' && !isEnough && `Minimum top-up is ${formatTaka(LEAST)}.`}
        hint={
          messages === undefined
            ? `Minimum ${formatTaka(LEAST)}. Paid securely via EPS.`
            : `Roughly ${countText(messages)} more SMS, or put it toward your package.`
        }
      >
        <MoneyInput id="recharge_amount" min={LEAST} {...form.value('amount')} />
      </Field>
    </FormSheet>
  )
}
