import { Megaphone } from 'lucide-react'
import { useCoupons } from '@/data/counter'
import { ORDER_LINK_CHANNELS } from '@/data/order-links'
import { CHANNEL_LABELS } from '@/data/order-wording'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Combobox } from '@/ui/picker/combobox'
import type { SectionProps } from '../campaign-fields'
import { FormSection } from '../form-section'

const channels = ORDER_LINK_CHANNELS.map((value) => ({ value, label: CHANNEL_LABELS[value] }))

export function BasicsSection({ form }: SectionProps) {
  const coupons = useCoupons()
  return (
    <FormSection icon={Megaphone} title="Campaign" description="Internal name, attribution and the coupon to apply.">
      <Field label="Campaign name" required className="@lg:col-span-2" {...form.error('name')}>
        <Input autoFocus placeholder="e.g. Eid flash sale — Facebook" {...form.text('name')} />
      </Field>
      <Field label="Attribution channel" hint="Stamped on every order from this campaign.">
        <Combobox options={channels} placeholder="Any" {...form.value('channel')} />
      </Field>
      <Field label="Coupon" hint="Pre-applied at checkout.">
        <Combobox
          read={coupons}
          options={(coupons.data ?? []).map(({ id, code, title }) => ({
            value: String(id),
            label: `${code} — ${title}`,
          }))}
          placeholder="None"
          {...form.value('coupon_id')}
        />
      </Field>
    </FormSection>
  )
}
