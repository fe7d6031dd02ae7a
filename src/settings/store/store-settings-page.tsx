import { useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { CURRENCIES, LANGUAGES, type StoreSettings, TIMEZONES } from '@/data/settings/settings-defaults'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { ImageUpload } from '@/ui/input/image-upload'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneProblem, storedPhone } from '@/ui/input/phone-number'
import { OptionSelect } from '@/ui/picker/option-select'
import { Fields, Section, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'
import { StoreLinkField, useSlugState } from './store-link-field'

const KEYS: (keyof StoreSettings)[] = [
  'store_title',
  'name',
  'slug',
  'store_email',
  'store_phone',
  'store_address',
  'language',
  'currency',
  'currency_symbol_position',
  'currency_decimals',
  'timezone',
]

const POSITIONS = [
  { value: 'left', label: 'Left (e.g. ৳100)' },
  { value: 'right', label: 'Right (e.g. 100৳)' },
]
const DECIMALS = ['0', '1', '2', '3', '4'].map((digit) => ({ value: digit, label: digit }))

export default function StoreSettingsPage() {
  const form = useSettingsForm()
  const { register, watch, value, setValue } = form
  const slug = useSlugState(watch('slug'))
  const phoneError = phoneProblem(storedPhone(watch('store_phone')))
  const nameError = watch('name').trim() ? undefined : 'Your store needs a name'
  /** Undefined while the stored logo stays, null once it was removed. */
  const [newLogo, setNewLogo] = useState<MediaRef | null>()
  const storedLogo = watch('store_logo_url')
  const logo = newLogo === undefined ? storedLogo && { id: 0, url: storedLogo } : newLogo

  const save = async () => {
    const change = newLogo ? { store_logo_media_id: newLogo.id } : newLogo === null ? { remove_store_logo: true } : {}
    if (!(await form.save(KEYS, 'Store settings', () => change))) return
    if (newLogo !== undefined) setValue('store_logo_url', newLogo?.url ?? null)
    // One that was chosen while the request ran waits for the next save.
    setNewLogo((now) => (now === newLogo ? undefined : now))
  }
  return (
    <SettingsPage
      title="Settings"
      description="Configure your store, inventory, accounting and order rules."
      crumbs={[{ label: 'Home', href: '/dashboard' }, { label: 'Settings' }]}
      form={form}
    >
      <SettingsCard
        title="Store Settings"
        description="Your store's identity, and how money, dates and numbers are displayed."
        onSave={save}
        saving={form.saving}
        disabled={slug.blocks || Boolean(phoneError || nameError)}
      >
        <Section title="Store profile" description="How your store identifies itself to customers and on receipts." />
        <Fields>
          <LogoField value={logo || null} onChange={setNewLogo} />
          <Field label="Store title" hint="The display name customers see. Independent of your URL.">
            <Input {...register('store_title')} placeholder="Bazar Fresh Grocery" />
          </Field>
          <Field label="Store name" hint="The internal handle of your store." error={nameError}>
            <Input {...register('name')} placeholder="store-name" />
          </Field>
          <StoreLinkField {...value('slug')} state={slug} />
          <Field label="Store email" hint="Shown to customers on invoices and receipts.">
            <Input type="email" {...register('store_email')} placeholder="hello@example.com" />
          </Field>
          <Field label="Store phone" hint="Shown to customers on invoices and delivery slips." error={phoneError}>
            <PhoneInput {...value('store_phone')} />
          </Field>
          <Field label="Store address" hint="Your pickup and return address for couriers." className="col-span-full">
            <Input {...register('store_address')} placeholder="Street, City, Country" />
          </Field>
        </Fields>
        <Section title="Regional & currency" description="Applies everywhere in the dashboard and on the storefront." />
        <Fields>
          <Field label="Language" hint="The language your dashboard and storefront default to.">
            <OptionSelect options={LANGUAGES} {...value('language')} />
          </Field>
          <Field label="Currency" hint="Every price, report and ledger entry is recorded in this currency.">
            <OptionSelect options={CURRENCIES} {...value('currency')} />
          </Field>
          <Field label="Symbol position" hint="Where the currency symbol sits relative to the amount.">
            <OptionSelect options={POSITIONS} {...value('currency_symbol_position')} />
          </Field>
          <Field label="Decimal points" hint="How many decimals amounts are rounded to for display.">
            <OptionSelect
              options={DECIMALS}
              value={String(watch('currency_decimals'))}
              onChange={(digit) => setValue('currency_decimals', Number(digit))}
            />
          </Field>
          <Field
            label="Timezone"
            hint="Order timestamps, reports and daily cashbook cut-offs use this zone."
            className="col-span-full"
          >
            <OptionSelect options={TIMEZONES} {...value('timezone')} />
          </Field>
        </Fields>
      </SettingsCard>
    </SettingsPage>
  )
}

const LogoField = (picture: { value: MediaRef | null; onChange: (logo: MediaRef | null) => void }) => (
  <div className="col-span-full flex flex-wrap items-center gap-3">
    <ImageUpload aspect={1} collection="store-logo" showMeta={false} className="w-24 shrink-0" {...picture} />
    <div className="flex-1 basis-44 text-small text-muted-text">
      <p className="text-table font-medium text-heading">Store logo</p>
      <p>Falls back to this everywhere a store-specific logo (invoice, storefront) isn't set.</p>
      <p>jpeg, jpg, png, webp · Ratio 1:1</p>
    </div>
  </div>
)
