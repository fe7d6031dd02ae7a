import { Megaphone } from 'lucide-react'
import { useCoupons } from '@/data/counter/counter'
import { type Coupon, couponEnd } from '@/data/customers/coupons'
import { ORDER_LINK_CHANNELS } from '@/data/orders/order-links'
import { CHANNEL_LABELS } from '@/data/orders/order-wording'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { shopNow } from '@/ui/format'
import { Combobox } from '@/ui/picker/combobox'
import type { SectionProps } from '../campaign-fields'
import { FormSection } from '../form-section'

const channels = ORDER_LINK_CHANNELS.map((value) => ({ value, label: CHANNEL_LABELS[value] }))

/** One that has ended is marked instead of left out, since the campaign may have it. */
function couponOption(coupon: Coupon) {
  const end = couponEnd(coupon, shopNow())
  return { value: String(coupon.id), label: `${coupon.code} — ${coupon.title}${end ? ` (${end})` : ''}` }
}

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
          options={(coupons.data ?? []).map(couponOption)}
          placeholder="None"
          {...form.value('coupon_id')}
        />
      </Field>
    </FormSection>
  )
}
