/*
 * Lets the shop choose how order numbers are built, and shows an example that follows each change.
 * It has no state of its own: it reads the settings form, writes back to it, and leaves saving to
 * whoever owns the form. The chosen style decides which further fields appear, and the length of a
 * random suffix and the width of a running number are the same setting.
 */
import { orderNumber } from '@/data/orders/order-number'
import type { SettingChoices, StoreSettings } from '@/data/settings/settings-defaults'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { shopNow } from '@/ui/format'
import { OptionSelect } from '@/ui/picker/option-select'
import { Fields, Section } from '@/ui/settings/settings-card'
import type { SettingsForm } from '@/ui/settings/settings-form'

/**
 * Taken from the settings type, so a style that is dropped or renamed there shows up here as a
 * type error.
 */
type Strategy = StoreSettings['invoice_number_strategy']

const STYLES: { value: Strategy; label: string; hint: string }[] = [
  {
    value: 'sequential',
    label: 'Sequential (1, 2, 3…)',
    hint: 'The classic 1, 2, 3… count, easy to reference and predict.',
  },
  {
    value: 'random',
    label: 'Random (no running count)',
    hint: "A running count reveals how many orders you've taken — random hides that from customers.",
  },
  {
    value: 'datetime',
    label: 'Date & time stamp',
    hint: 'Stamped with the moment the order was placed — no running count, naturally ordered by time.',
  },
]

const RESTARTS: SettingChoices<'invoice_number_reset_period'> = [
  { value: 'never', label: 'Never' },
  { value: 'yearly', label: 'Every year' },
  { value: 'monthly', label: 'Every month' },
]

/** Fewer characters could repeat. */
const LEAST_RANDOM = 4

/**
 * The values are strings because the select works with strings, while the setting is a number. The
 * list begins at the least random length.
 */
const LENGTHS = [4, 5, 6, 7, 8].map((length) => ({ value: String(length), label: `${length} characters` }))
/**
 * Each label shows the number 1 at that width, so a width of 3 reads "3 digits (e.g. 001)".
 */
const WIDTHS = [2, 3, 4, 5, 6].map((width) => ({
  value: String(width),
  label: `${width} digits (e.g. ${'1'.padStart(width, '0')})`,
}))

/** How the numbers of new orders are formed, with one to look at. */
export function NumberingTab({ form }: { form: SettingsForm }) {
  // Watches the whole form, so a change to any setting, such as the prefix, also redraws the
  // preview.
  const settings = form.watch()
  const style = settings.invoice_number_strategy
  // Stands between the two: 5 is shown as "5", and picking "6" stores the number 6. Both the
  // random and the sequential field are spread from it.
  const digits = {
    value: String(settings.invoice_number_digits),
    onChange: (digits: string) => form.value('invoice_number_digits').onChange(Number(digits)),
  }
  // Sequential numbers may be 2 or 3 digits wide, which the random lengths do not offer. Going
  // from 3 digits to random therefore raises the setting to 4, while 6 stays 6. The style is
  // written first, and the length is touched only when it is too short.
  const chooseStyle = (next: Strategy) => {
    form.value('invoice_number_strategy').onChange(next)
    if (next === 'random' && settings.invoice_number_digits < LEAST_RANDOM) digits.onChange(String(LEAST_RANDOM))
  }
  // A date and time stamp needs neither a length nor a restart, so that style shows only the
  // prefix and the preview. The preview is formed by the same orderNumber function from the
  // unsaved settings, with 1 as the count and the shop's present time. It takes the full width
  // unless the style is sequential, where it shares the grid with the two extra fields.
  return (
    <>
      <Section
        title="Style"
        description="Only applies to orders placed after you save — existing order numbers stay as they are."
      />
      <Fields>
        <Field
          className="col-span-full"
          label="Numbering style"
          hint={STYLES.find(({ value }) => value === style)?.hint}
        >
          <OptionSelect options={STYLES} value={style} onChange={chooseStyle} />
        </Field>
      </Fields>
      <Section title="Format" description="Shown on invoices, order lists, and customer notifications." />
      <Fields>
        <Field label="Prefix" hint={'e.g. "INV-" or "ORD-".'}>
          <Input placeholder="INV-" {...form.text('invoice_number_prefix')} />
        </Field>
        {style === 'random' && (
          <Field
            label="Random suffix length"
            hint="More characters, less chance of a repeat (already vanishingly rare)."
          >
            <OptionSelect options={LENGTHS} {...digits} />
          </Field>
        )}
        {style === 'sequential' && (
          <>
            <Field label="Digits" hint="Zero-padded width of the running number.">
              <OptionSelect options={WIDTHS} {...digits} />
            </Field>
            <Field label="Date segment" hint="Restarts the count when the year or month changes.">
              <OptionSelect options={RESTARTS} {...form.value('invoice_number_reset_period')} />
            </Field>
          </>
        )}
        <Field
          className={style === 'sequential' ? undefined : 'col-span-full'}
          label="Preview"
          hint="What a new order's number would look like."
        >
          <output className="flex h-control items-center truncate rounded-control border bg-muted px-3 font-mono text-table text-heading">
            {orderNumber(settings, 1, shopNow())}
          </output>
        </Field>
      </Fields>
    </>
  )
}
