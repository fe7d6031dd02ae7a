/*
 * Edits the wallet's spending limit, which is kept as two fields of the store settings. The loaded
 * settings are turned into form text by start, the amount field shows for a monthly or yearly
 * period, and save turns the form back into the shape of the settings. The balance query adds how
 * much the chosen period has already used; saving does not depend on it.
 */
import { useWalletBalance } from '@/data/billing/billing'
import { tellFailure } from '@/data/lost-answer'
import type { One } from '@/data/query'
import { useSettings, useUpdateSettings } from '@/data/settings/settings'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { toMoney } from '@/lib/money'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { useRecordForm } from '@/ui/form/record-form'
import { formatTaka } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'

type Period = StoreSettings['wallet_spending_limit_period']

const PERIODS: { value: Period; label: string }[] = [
  { value: 'unlimited', label: 'Unlimited' },
  { value: 'monthly', label: 'Monthly' },
  { value: 'yearly', label: 'Yearly' },
]

/**
 * Accepts missing settings and then gives an unlimited period. A null amount becomes an empty
 * field, while a stored 0 still goes through toMoney, because the test is for null and not for
 * falsiness.
 */
const start = (settings?: One<StoreSettings>) => {
  const amount = settings?.data.wallet_spending_limit_amount ?? null
  return {
    period: settings?.data.wallet_spending_limit_period ?? 'unlimited',
    amount: amount === null ? '' : toMoney(amount),
  }
}

/** Caps what may leave the wallet in a month or a year. */
export default function SpendingLimitSheet({ open, onOpenChange }: OverlayProps) {
  const update = useUpdateSettings()
  const form = useRecordForm({ open, read: useSettings(), start, together: ['period', 'amount'] })
  const { period, amount } = form.watch()
  // Holds a figure for each period. The hint may index it with period because it is built where
  // 'unlimited' has been ruled out.
  const spent = useWalletBalance().data?.data.spent_in

  // Unlimited sends null even if an amount is still in the form, so no unused figure is stored
  // beside it. Monthly with "500" sends the number 500.
  const save = async ({ period, amount }: ReturnType<typeof start>) => {
    try {
      await update.mutateAsync({
        wallet_spending_limit_period: period,
        wallet_spending_limit_amount: period === 'unlimited' || amount === '' ? null : Number(amount),
      })
      toast.success('Spending limit updated')
    } catch (error) {
      tellFailure(error, 'Failed to update spending limit')
      // Thrown on after the message so that onSubmit rejects; swallowed here, a failed save would
      // look to the form like a finished one.
      throw error
    }
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="Spending limit"
      description="Caps how much this wallet can be debited in a period, even when the balance covers more."
      what="The spending limit"
      form={form}
      onSubmit={save}
      saveLabel="Save limit"
      saveDisabled={period !== 'unlimited' && amount === ''}
    >
      <Field label="Period" {...form.error('period')}>
        <OptionSelect options={PERIODS} {...form.value('period')} />
      </Field>
      {period !== 'unlimited' && (
        <Field
          label="Limit amount"
          {...form.error('amount')}
          hint={`Notifications stop once this much has been spent in the ${period === 'yearly' ? 'year' : 'month'}.${spent ? ` ${formatTaka(spent[period])} are spent already.` : ''}`}
        >
          <MoneyInput id="limit_amount" {...form.value('amount')} />
        </Field>
      )}
    </FormSheet>
  )
}
