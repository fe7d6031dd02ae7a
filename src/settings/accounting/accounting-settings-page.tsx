import { REVENUE_RECOGNITION_POINTS, type SettingChoices, type StoreSettings } from '@/data/settings/settings-defaults'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { OptionSelect } from '@/ui/picker/option-select'
import { amountSetting, NumberSetting } from '@/ui/settings/number-setting'
import { Fields, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'

const KEYS: (keyof StoreSettings)[] = [
  'auto_sync_accounting',
  'daily_opening_balance_mode',
  'daily_opening_balance_amount',
  'revenue_recognition_point',
]

const ABOUT = { title: 'Accounting', description: 'How the ledger and cashbook respond to day-to-day trading.' }

const OPENING_MODES: SettingChoices<'daily_opening_balance_mode'> = [
  { value: 'carry_forward', label: "Carry forward yesterday's closing balance" },
  { value: 'fixed', label: 'Start each day with a fixed amount' },
]

const readOpening = amountSetting(0)

export default function AccountingSettingsPage() {
  const form = useSettingsForm()
  return (
    <SettingsPage
      {...ABOUT}
      crumbs={[{ label: 'Settings', href: '/dashboard/settings' }, { label: 'Accounting' }]}
      form={form}
    >
      <SettingsCard {...ABOUT} onSave={() => form.save(KEYS, 'Accounting settings')} saving={form.saving}>
        <Fields>
          <SwitchField
            className="col-span-full"
            label="Auto-sync accounting"
            hint="Post income and expense ledger entries automatically for orders, purchases and returns. Turn this off to record the general ledger by hand: what is sold or bought meanwhile stays out of the books, also later. Only cash on delivery still gets in, when you settle with the courier: don't write that down again."
            {...form.value('auto_sync_accounting')}
          />
        </Fields>
        <Fields>
          <Field
            label="Daily opening balance"
            hint="How the cashbook's opening balance is set at the start of each day."
          >
            <OptionSelect options={OPENING_MODES} {...form.value('daily_opening_balance_mode')} />
          </Field>
          {form.watch('daily_opening_balance_mode') === 'fixed' && (
            <Field label="Opening amount" hint="The fixed cash float each day starts with.">
              <NumberSetting min={0} read={readOpening} {...form.value('daily_opening_balance_amount')} />
            </Field>
          )}
          <Field
            className="col-span-full"
            label="Revenue recognition (COD)"
            hint="When a cash-on-delivery sale counts as revenue. On delivery confirmed, the cash the courier is holding is tracked as a receivable until delivery is confirmed — existing orders are unaffected."
          >
            <OptionSelect options={REVENUE_RECOGNITION_POINTS} {...form.value('revenue_recognition_point')} />
          </Field>
        </Fields>
      </SettingsCard>
    </SettingsPage>
  )
}
