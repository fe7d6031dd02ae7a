import * as z from 'zod/mini'
import { type TaxRate, useSaveTaxRate, useTaxRates } from '@/data/settings/tax'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { NumberInput } from '@/ui/input/number-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface TaxRateFormProps extends OverlayProps {
  /** Absent for a new one. */
  taxRate?: TaxRate
  onSaved?: (taxRate: TaxRate) => void
}

const rules = z.object({
  name: filled('Name is required'),
  rate: z.string().check(
    z.refine((rate) => Number(rate) >= 0, 'Rate must be at least 0'),
    z.refine((rate) => Number(rate) <= 100, 'Rate cannot exceed 100'),
  ),
  is_default: z.boolean(),
  is_active: z.boolean(),
})

const start = (taxRate?: TaxRate) => ({
  name: taxRate?.name ?? '',
  rate: String(Number(taxRate?.rate ?? 0)),
  is_default: taxRate?.is_default ?? false,
  is_active: taxRate?.is_active ?? true,
})

export default function TaxRateForm({ open, onOpenChange, taxRate, onSaved }: TaxRateFormProps) {
  const save = useSaveTaxRate(taxRate?.id)
  const form = useRecordForm({
    open,
    rules,
    start,
    ...rowOf(useTaxRates(), taxRate),
  })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={taxRate ? 'Edit tax rate' : 'New tax rate'}
      description={taxRate ? 'Update this tax rate.' : 'Add a tax rate for use on products and orders.'}
      saveLabel={taxRate ? 'Update tax rate' : 'Save tax rate'}
      form={form}
      onSubmit={async (values) => {
        const made = await save.mutateAsync({
          ...values,
          name: values.name.trim(),
          rate: Number(values.rate),
        })
        if (made) onSaved?.(made)
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus placeholder="Ex: VAT" {...form.text('name')} />
      </Field>
      <Field label="Rate (%)" {...form.error('rate')}>
        <NumberInput decimals={2} {...form.value('rate')} />
      </Field>
      <SwitchField
        label="Default"
        hint="Applied automatically to new products and orders."
        {...form.value('is_default')}
      />
      <SwitchField
        label="Active"
        hint="Inactive rates can't be selected on products or orders."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
