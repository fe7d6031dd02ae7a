import { PiggyBank } from 'lucide-react'
import { useState } from 'react'
import * as z from 'zod/mini'
import { useOpeningCash, useSetOpeningCash } from '@/data/books/cashbook'
import { toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { DatePicker } from '@/ui/date/date-picker'
import { today } from '@/ui/date/days'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { getCurrencySymbol } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/** Asks once for the cash with which the books begin. */
export function OpeningCashPrompt() {
  const read = useOpeningCash()
  const [isOpen, setIsOpen] = useState(false)
  if (!read.data) {
    return read.isLoadingError ? <LoadFailed form="notice" what="The starting cash" read={read} /> : null
  }
  return (
    <>
      {!read.data.is_set && (
        <Alert
          role="status"
          variant="info"
          icon={PiggyBank}
          title="Set your starting cash"
          action={
            <Button variant="outline" size="sm" onClick={() => setIsOpen(true)}>
              Set starting cash
            </Button>
          }
        >
          This is the cash you had on hand before using Marquelo.
        </Alert>
      )}
      <OpeningCashSheet open={isOpen} onOpenChange={setIsOpen} />
    </>
  )
}

const rules = z.object({ amount: filled('Required'), occurred_on: z.string() })

function OpeningCashSheet(sheet: OverlayProps) {
  const save = useSetOpeningCash()
  const form = useRecordForm({ open: sheet.open, rules, start: () => ({ amount: '', occurred_on: '' }) })
  return (
    <FormSheet
      {...sheet}
      title="Set starting cash"
      description="A one-time starting point — the cash you had on hand before using Marquelo."
      form={form}
      onSubmit={({ amount, occurred_on }) => save.mutateAsync({ amount: toNumber(amount), occurred_on })}
    >
      <Field label={`Amount (${getCurrencySymbol()})`} {...form.error('amount')}>
        <MoneyInput autoFocus {...form.value('amount')} />
      </Field>
      <Field label="As of (optional)">
        <DatePicker {...form.value('occurred_on')} bounds={{ to: today() }} />
      </Field>
    </FormSheet>
  )
}
