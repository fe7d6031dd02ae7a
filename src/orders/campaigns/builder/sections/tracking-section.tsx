import { Target } from 'lucide-react'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { DigitsInput } from '@/ui/input/digits-input'
import type { SectionProps } from '../campaign-fields'
import { FieldGroup, FormSection } from '../form-section'

const PIXELS = [
  ['meta_pixel_id', 'Meta (Facebook) Pixel ID', '123456789012345'],
  ['tiktok_pixel_id', 'TikTok Pixel ID', 'CXXXXXXXXXXXXXXXXXXX'],
  ['ga_measurement_id', 'GA4 Measurement ID', 'G-XXXXXXXXXX'],
  ['gtm_container_id', 'Google Tag Manager ID', 'GTM-XXXXXXX'],
] as const

const UTM = [
  ['utm_source', 'facebook'],
  ['utm_medium', 'cpc'],
  ['utm_campaign', 'eid-sale'],
] as const

export const TrackingSection = ({ form }: SectionProps) => (
  <FormSection
    icon={Target}
    title="Tracking"
    description="Campaign-specific pixels. Leave blank to use the store-wide ones from your theme header."
  >
    {PIXELS.map(([name, label, example]) => (
      <Field key={name} label={label}>
        <DigitsInput placeholder={example} autoComplete="off" {...form.value(name)} />
      </Field>
    ))}
    <FieldGroup
      label="UTM parameters"
      hint="Appended to the campaign page URL when you share it."
      className="@lg:col-span-2"
    >
      <div className="grid gap-2 @lg:grid-cols-3">
        {UTM.map(([name, example]) => (
          <Input key={name} aria-label={name} placeholder={`${name} — ${example}`} {...form.text(name)} />
        ))}
      </div>
    </FieldGroup>
  </FormSection>
)
