import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import type { SettingChoices, StoreSettings } from '@/data/settings/settings-defaults'
import { type TaxRate, taxRatesRead, useTaxRates } from '@/data/settings/tax'
import { orderTaxClasses, taxRateLabel } from '@/data/settings/tax-classes'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { SwitchField } from '@/ui/base/switch-field'
import { MultiCombobox } from '@/ui/picker/multi-combobox'
import { OptionSelect } from '@/ui/picker/option-select'
import { Fields, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { type SettingsForm, useSettingsForm } from '@/ui/settings/settings-form'
import { TaxRateList } from './tax-rate-list'

const KEYS: (keyof StoreSettings)[] = [
  'tax_enabled',
  'tax_mode',
  'order_tax_rate_ids',
  'order_tax_inclusive',
  'tax_label',
]

const MODES: SettingChoices<'tax_mode'> = [
  { value: 'order', label: 'Order-wise (apply to the whole order)' },
  { value: 'product', label: 'Product-wise (orders take the default)' },
]

/** Whether and how orders are taxed, above the rates to choose from. */
export default function TaxSettingsPage() {
  const form = useSettingsForm()
  const rates = useTaxRates()

  const cache = useQueryClient()
  const [isSaving, setIsSaving] = useState(false)

  const save = async () => {
    setIsSaving(true)
    // A rate that a colleague has deleted would tax nothing, where an empty choice means the default one.
    const read = cache.fetchQuery({ ...taxRatesRead, retry: false, staleTime: 0 })
    const now = await read.catch(() => rates.data)
    const known = now?.data.map(({ id }) => id)
    await form.save(KEYS, 'Tax settings', ({ order_tax_rate_ids: chosen }) => ({
      order_tax_rate_ids: known ? chosen.filter((id) => known.includes(id)) : chosen,
    }))
    setIsSaving(false)
  }
  return (
    <SettingsPage
      title="Tax"
      description="Configure how tax is calculated and displayed, and manage the tax rates available to your catalog."
      crumbs={[{ label: 'Settings', href: '/dashboard/settings' }, { label: 'Tax' }]}
      form={form}
    >
      <SettingsCard
        title="Tax configuration"
        description="Whether tax is applied, how it's shown in prices, and the label customers see."
        onSave={save}
        saving={isSaving}
      >
        <Fields>
          <SwitchField
            className="col-span-full"
            label="Enable tax"
            hint="Apply tax rates to orders. Turn off if your store doesn't charge tax."
            {...form.value('tax_enabled')}
          />
          {form.watch('tax_enabled') && <Untaxed form={form} rates={rates.data?.data} />}
        </Fields>
        <Fields>
          <Field
            label="Tax calculation"
            hint="Orders are taxed as a whole: with the classes that you choose, or with the default one."
          >
            <OptionSelect options={MODES} {...form.value('tax_mode')} />
          </Field>
          {form.watch('tax_mode') === 'order' ? (
            <OrderTax form={form} rates={rates} />
          ) : (
            <p className="col-span-full text-table text-muted-text">
              What a product says about its own tax is for reference only. Orders are taxed with the default class
              below, on top of your prices.
            </p>
          )}
          <Field label="Tax label" hint={'What customers see next to the tax amount, e.g. "VAT" or "GST".'}>
            <Input placeholder="Tax" {...form.text('tax_label')} />
          </Field>
        </Fields>
      </SettingsCard>
      <div className="mt-6">
        <TaxRateList read={rates} />
      </div>
    </SettingsPage>
  )
}

/** A tax that is on, and yet on no order, is missed only when it has to be paid. */
function Untaxed({ form, rates }: { form: SettingsForm; rates: TaxRate[] | undefined }) {
  const chosen = form.watch('tax_mode') === 'order' ? form.watch('order_tax_rate_ids') : []
  if (!rates || orderTaxClasses(rates, chosen).length > 0) return null
  return (
    <Alert variant="warning" role="status" className="col-span-full">
      {chosen.length > 0
        ? 'Orders are not taxed: none of the chosen classes is active.'
        : 'Orders are not taxed: no active rate below is the default.'}
    </Alert>
  )
}

function OrderTax({ form, rates }: { form: SettingsForm; rates: ReturnType<typeof useTaxRates> }) {
  const { value: chosen, onChange } = form.value('order_tax_rate_ids')
  return (
    <>
      {rates.isLoadingError ? (
        <LoadFailed form="notice" what="Tax rates" read={rates} />
      ) : (
        <Field
          label="Tax classes applied"
          hint="The tax classes applied to every order. Leave empty to use the default class below."
        >
          <MultiCombobox
            options={rates.data?.data.map((rate) => ({ value: String(rate.id), label: taxRateLabel(rate) })) ?? []}
            loading={rates.isPending}
            value={chosen.map(String)}
            onChange={(ids) => onChange(ids.map(Number))}
          />
        </Field>
      )}
      <SwitchField
        label="Prices include tax"
        hint="The selected classes' tax is already inside your prices, not added on top."
        {...form.value('order_tax_inclusive')}
      />
    </>
  )
}
