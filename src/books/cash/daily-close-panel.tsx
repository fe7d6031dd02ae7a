import { Lock } from 'lucide-react'
import { useState } from 'react'
import * as z from 'zod/mini'
import {
  type DailyClose,
  useCashbook,
  useDailyCloseToday,
  useOpeningCash,
  useRecordDailyClose,
} from '@/data/books/cashbook'
import { untilSeen } from '@/data/query'
import { toMoney, toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Textarea } from '@/ui/base/textarea'
import { today } from '@/ui/date/days'
import { varianceOf } from '@/ui/figures/variance'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { formatDate, formatExactCurrency, getCurrencySymbol, useFormatConfig } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { varianceMessage } from './variance'
import { isWrittenDown, WriteDown } from './write-down'

/** Closes the day against the cash that was really counted, once. */
export function DailyClosePanel({ closing }: { closing: string | undefined }) {
  useFormatConfig()
  const read = useDailyCloseToday()
  const [isOpen, setIsOpen] = useState(false)
  // Else what lay in the drawer on the first day looks like money too much, and becomes profit.
  const lacksStart = useOpeningCash().data?.is_set === false
  if (!read.data) {
    if (read.isLoadingError) return <LoadFailed form="notice" what="Today's close" read={read} />
    return <Skeleton className="h-17 rounded-control max-sm:h-36" />
  }
  const { is_closed, close } = read.data
  if (is_closed && close) return <ClosedNotice {...close} />
  return (
    <>
      <Alert
        role="status"
        variant="info"
        icon={Lock}
        title={`Close the books of ${formatDate(today())}`}
        action={
          <Button
            variant="outline"
            size="sm"
            disabled={closing === undefined || lacksStart}
            onClick={() => setIsOpen(true)}
          >
            Close today's books
          </Button>
        }
      >
        {lacksStart
          ? 'Set your starting cash first, even if it was 0.'
          : 'Confirm how much cash you actually counted — catches counting errors early.'}
      </Alert>
      <DailyCloseSheet open={isOpen} onOpenChange={setIsOpen} closing={closing ?? ''} />
    </>
  )
}

function ClosedNotice({ counted_amount, variance, computed_closing_balance }: DailyClose) {
  const difference = toNumber(variance)
  const ledger = useCashbook().data?.ledger
  return (
    <Alert role="status" variant={difference === 0 ? 'success' : 'info'} title="Today's books are closed">
      Counted {formatExactCurrency(counted_amount)}
      {difference !== 0 && ` · ${varianceMessage(difference, computed_closing_balance)}`}
      <WriteDown difference={difference} isDone={!ledger || isWrittenDown(ledger, difference)} />
    </Alert>
  )
}

const rules = z.object({ day: z.string(), counted: filled('Required'), note: z.string() })

function DailyCloseSheet({ closing, ...sheet }: OverlayProps & { closing: string }) {
  const record = useRecordDailyClose()
  const form = useRecordForm({
    open: sheet.open,
    rules,
    start: () => ({ day: today(), counted: toMoney(closing), note: '' }),
  })
  const { day, counted } = form.watch()
  const isNextDay = day !== form.stored().day
  const variance = varianceOf(counted, closing)
  return (
    <FormSheet
      {...sheet}
      title={`Close the books of ${formatDate(day)}`}
      description="Confirm (or correct) how much cash you actually counted."
      saveLabel="Close books"
      saveDisabled={counted === ''}
      form={form}
      onSubmit={({ counted, note }) => {
        if (day === today()) return record.mutateAsync({ counted_amount: toNumber(counted), note })
        form.setValue('day', today())
        return untilSeen()
      }}
    >
      {isNextDay && (
        <Alert role="status" variant="info" title="It is past midnight">
          Sent now, this closes the books of {formatDate(day)}. They can't be closed again in the evening.
        </Alert>
      )}
      <Field label={`Counted amount (${getCurrencySymbol()})`} {...form.error('counted')}>
        <MoneyInput autoFocus {...form.value('counted')} />
      </Field>
      {counted !== '' && (
        <Alert role="status" variant={variance === 0 ? 'success' : 'info'}>
          {varianceMessage(variance, closing)}
          <WriteDown difference={variance} />
        </Alert>
      )}
      <Field label="Note (optional)">
        <Textarea rows={2} placeholder={`e.g. change float short by ${getCurrencySymbol()}50`} {...form.text('note')} />
      </Field>
    </FormSheet>
  )
}
