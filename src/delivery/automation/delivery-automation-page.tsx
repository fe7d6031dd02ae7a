import type { StoreSettings } from '@/data/settings/settings-defaults'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { TextLink } from '@/ui/base/text-link'
import { OptionSelect } from '@/ui/picker/option-select'
import { clampSetting, NumberSetting } from '@/ui/settings/number-setting'
import { Fields, Section, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'

const KEYS: (keyof StoreSettings)[] = [
  'auto_dispatch_online',
  'auto_dispatch_pos',
  'auto_dispatch_min_delivery_rate',
  'auto_dispatch_timing',
  'auto_dispatch_delay_minutes',
  'auto_dispatch_daily_at',
]

const SCHEDULES: { value: StoreSettings['auto_dispatch_timing']; label: string }[] = [
  { value: 'per_order', label: 'A set time after each order' },
  { value: 'daily', label: 'Once a day, at a set time' },
]

const readRate = clampSetting(0, 100, 0)
const readDelay = clampSetting(0, 1440, 30)

export default function DeliveryAutomationPage() {
  const form = useSettingsForm()
  const isOff = !form.watch('auto_dispatch_online') && !form.watch('auto_dispatch_pos')
  const save = () =>
    form.save(KEYS, 'Delivery automation', ({ auto_dispatch_daily_at }) => ({
      // A time that was emptied is the usual one.
      auto_dispatch_daily_at: auto_dispatch_daily_at || '18:00',
    }))
  return (
    <SettingsPage
      title="Delivery Automation"
      description="Which orders book their own courier instead of waiting for you."
      crumbs={[{ label: 'Delivery', href: '/dashboard/shipments' }, { label: 'Automation' }]}
      form={form}
      addon="delivery_automation"
    >
      <SettingsCard
        title="What dispatches automatically"
        description="Pick the orders in scope."
        onSave={save}
        saving={form.saving}
      >
        <Fields>
          <SwitchField
            className="col-span-full"
            label="Online orders"
            hint="A storefront checkout, or an order link the customer completed and settled themselves, books its courier on its own. An order link still waiting on an online payment never does — nobody has paid for that parcel yet."
            {...form.value('auto_dispatch_online')}
          />
          <SwitchField
            className="col-span-full"
            label="Register (POS) sales"
            hint="Every delivery that is sold at the counter books its courier on its own. At the checkout the cashier can have that done at once instead, by “Deliver instantly”."
            {...form.value('auto_dispatch_pos')}
          />
          <Alert variant="info" role="note" className="col-span-full">
            Orders you type into the dashboard and orders created by CSV import are never dispatched automatically, and
            that is not configurable — one mis-mapped column in a 500-row import would book 500 parcels. Flagged orders,
            possible duplicates and any address no zone matches are always left for you among the{' '}
            <TextLink href="/dashboard/orders?status=pending,processing&fulfillment_status=unfulfilled,dispatch_failed">
              orders that no courier has
            </TextLink>
            .
          </Alert>
        </Fields>
        <Section
          title="Who is skipped"
          description="A customer's courier delivery rate is how many of their past parcels they actually accepted, across couriers."
        />
        <Fields>
          <Field
            label="Minimum delivery rate (%)"
            hint="Below this, the order is left for you instead of being booked. 0 turns the check off. A customer with no courier history is never blocked by it — an unknown rate is not a bad one."
          >
            <NumberSetting disabled={isOff} read={readRate} {...form.value('auto_dispatch_min_delivery_rate')} />
          </Field>
        </Fields>
        <Section
          title="When the courier is booked"
          description="A booked parcel is real money, and Pathao has no cancel API — once it is booked you can only stop it from Pathao's own panel. Whatever you pick here is the window you have to cancel first."
        />
        <Fields>
          <Field
            className="col-span-full"
            label="Booking schedule"
            hint="Per order gives every order its own countdown. Once a day holds them all for one run, so the courier collects a single pile."
          >
            <OptionSelect options={SCHEDULES} {...form.value('auto_dispatch_timing')} />
          </Field>
          {form.watch('auto_dispatch_timing') === 'daily' ? (
            <Field
              label="Book at"
              hint="In your store's timezone. An order placed after this time waits for the next day's run — which is the point: nothing leaves between piles."
            >
              <Input type="time" step={300} disabled={isOff} {...form.register('auto_dispatch_daily_at')} />
            </Field>
          ) : (
            <Field
              label="Wait before booking (minutes)"
              hint="Counted from the moment the order is placed. 0 books immediately, which leaves no window to cancel at all."
            >
              <NumberSetting disabled={isOff} read={readDelay} {...form.value('auto_dispatch_delay_minutes')} />
            </Field>
          )}
        </Fields>
      </SettingsCard>
    </SettingsPage>
  )
}
