import * as z from 'zod/mini'
import { type PosSession, type SessionReport, useCloseSession, useSessionReport } from '@/data/counter/registers'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { varianceOf, varianceText } from '@/ui/figures/variance'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface CloseRegisterSheetProps extends OverlayProps {
  session: PosSession
  /** A sale is under way, which must end first. */
  cartHasItems: boolean
  onClosed: (report: SessionReport) => void
}

const rules = z.object({ counted_cash: filled('Enter the counted cash'), closing_note: z.string() })

/** Ends the cashier's shift with a count of the drawer. */
export default function CloseRegisterSheet({
  open,
  onOpenChange,
  session,
  cartHasItems,
  onClosed,
}: CloseRegisterSheetProps) {
  const close = useCloseSession()
  const report = useSessionReport(open ? session.id : null).data?.data
  const form = useRecordForm({ open, rules, start: () => ({ counted_cash: '', closing_note: '' }), keep: true })
  const expected = report?.expected_cash ?? session.cash_on_hand
  const counted = form.watch('counted_cash')
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="Close register"
      saveLabel="Close register"
      saveDisabled={cartHasItems}
      asks={false}
      form={form}
      onSubmit={async ({ counted_cash, closing_note }) => {
        const count = { counted_cash, closing_note: closing_note.trim() || undefined }
        onClosed((await close.mutateAsync({ id: session.id, ...count })).data)
      }}
    >
      {cartHasItems && (
        <Alert variant="warning">
          The current sale isn’t finished. Checkout, hold, or clear the cart before closing.
        </Alert>
      )}
      <div>
        <p className="text-table text-muted-text">Expected cash</p>
        <Money value={expected} className="text-title-large font-semibold text-heading" />
      </div>
      <Field label="Counted cash" required {...form.error('counted_cash')}>
        <MoneyInput autoFocus {...form.value('counted_cash')} />
      </Field>
      {counted !== '' && <Variance value={varianceOf(counted, expected)} />}
      <Field label="Closing note (optional)">
        <Textarea placeholder="Anything to flag for the next shift" {...form.text('closing_note')} />
      </Field>
    </FormSheet>
  )
}

function Variance({ value }: { value: number }) {
  const { label, amount } = varianceText(value, 'Balanced')
  return (
    <div className="grid gap-1.5">
      <p
        aria-live="polite"
        className={cn(
          'flex justify-between gap-3 rounded-control bg-muted px-3 py-2 font-semibold text-heading tabular-nums',
          value < 0 && 'text-destructive',
          value > 0 && 'text-success',
        )}
      >
        <span>{label}</span>
        <span>{amount}</span>
      </p>
      {value !== 0 && (
        <p className="text-small text-muted-text">
          {value < 0
            ? 'Have you paid a bill, or given back cash that a colleague wrote down, without “Pay out”? Press that first.'
            : 'Have you taken cash that a colleague wrote down, without “Pay in”? Press that first.'}
        </p>
      )}
    </div>
  )
}
