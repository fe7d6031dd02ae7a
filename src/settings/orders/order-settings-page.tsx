/*
 * Shows the store-wide order rules as four tabs inside one settings card. The page owns the form
 * and the selected tab. It looks up the tab's entry in `ORDER_TABS` for the card's title and
 * description, and for the keys and label that go to `form.save`. The field groups hold no state:
 * they spread `form.value(key)` into their controls, which read from and write to the shared form.
 */
import { useState } from 'react'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { OptionSelect } from '@/ui/picker/option-select'
import { amountSetting, clampSetting, NumberSetting } from '@/ui/settings/number-setting'
import { Fields, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { type SettingsForm, useSettingsForm } from '@/ui/settings/settings-form'
import { NumberingTab } from './numbering-tab'
import { ORDER_TABS, type OrderTab } from './order-tabs'

/**
 * The values are what `pos_default_fulfillment_type` stores; the labels can be reworded freely,
 * the values cannot.
 */
const FULFILLMENT_TYPES = [
  { value: 'pickup', label: 'Store (in-store counter sale)' },
  { value: 'delivery', label: 'Delivery (ship to customer)' },
]

/**
 * The null stands for a blank field, so clearing the limit stores null and not a number. Typing
 * 2500.5 stores 2500.5, and -300 becomes 0. Built once out here because it depends on nothing in
 * the component.
 */
const readLimit = amountSetting(null)
/**
 * A window of minutes has a floor of 0 and no ceiling.
 */
const readWindow = clampSetting(0, Number.POSITIVE_INFINITY, 0)

/** The rules that every order follows. All tabs share one form, and each saves its own part. */
export default function OrderSettingsPage() {
  // Kept above the tabs, so that switching between them does not discard what was typed. A change
  // on one tab stays in the form, unsaved, until that tab itself is saved.
  const form = useSettingsForm()
  // The cast in `onValueChange` below holds because the triggers take their values from
  // `ORDER_TABS`, whose entries are typed with `OrderTab`.
  const [tab, setTab] = useState<OrderTab>('pos')
  // Since the keys follow the selected tab, the one save button of the card writes a different
  // part of the settings on each tab. On the credit tab it sends `default_customer_credit_limit`
  // and leaves an edited register switch out. The fallback to the first entry gives `find` a
  // defined result for the type checker.
  const { title, description, savedLabel, keys } = ORDER_TABS.find(({ value }) => value === tab) ?? ORDER_TABS[0]
  return (
    <SettingsPage
      title="Orders"
      description="Numbering, defaults, credit limits and duplicate rules applied to every order."
      crumbs={[{ label: 'Settings', href: '/dashboard/settings' }, { label: 'Orders' }]}
      form={form}
    >
      <Tabs value={tab} onValueChange={(next) => setTab(next as OrderTab)}>
        <SettingsCard
          title={title}
          description={description}
          tabs={
            <TabsList aria-label="Order settings section">
              {ORDER_TABS.map(({ value, label }) => (
                <TabsTrigger key={value} value={value}>
                  {label}
                </TabsTrigger>
              ))}
            </TabsList>
          }
          onSave={() => form.save(keys, savedLabel)}
          saving={form.saving}
        >
          <TabsContent value="pos">
            <CounterFields form={form} />
          </TabsContent>
          <TabsContent value="numbering" className="divide-y">
            <NumberingTab form={form} />
          </TabsContent>
          <TabsContent value="credit">
            <CreditFields form={form} />
          </TabsContent>
          <TabsContent value="duplicates" className="divide-y">
            <DuplicateFields form={form} />
          </TabsContent>
        </SettingsCard>
      </Tabs>
    </SettingsPage>
  )
}

/**
 * The keys used here must also stand in the `pos` entry of `ORDER_TABS`; a field whose key is
 * missing there could be edited but would not go out with the tab's save.
 */
const CounterFields = ({ form }: { form: SettingsForm }) => (
  <Fields>
    <Field
      label="Default fulfillment type"
      hint="Store suits in-store counter sales. Choose Delivery if your counter mostly takes orders to ship."
    >
      <OptionSelect options={FULFILLMENT_TYPES} {...form.value('pos_default_fulfillment_type')} />
    </Field>
    <SwitchField
      className="col-span-full"
      label="Require an open register"
      hint="Cashiers must open a register (till session) before ringing up a sale. Turn off to let anyone use POS without opening/closing a counter."
      {...form.value('pos_require_open_register')}
    />
  </Fields>
)

/**
 * `min` is a hint to the input, while `readLimit` decides what is stored: the test types -300 and
 * gets 0. The placeholder shows what a blank field, stored as null, means.
 */
const CreditFields = ({ form }: { form: SettingsForm }) => (
  <Fields>
    <Field
      label="Default credit limit"
      hint="The most a customer can owe (baki) from POS credit sales, store-wide. Leave blank or 0 for unlimited — you can override this on any customer's profile."
    >
      <NumberSetting
        min={0}
        placeholder="Unlimited"
        read={readLimit}
        {...form.value('default_customer_credit_limit')}
      />
    </Field>
  </Fields>
)

/**
 * The controls do not depend on each other: the two match switches and the window stay editable
 * while detection is off, so their settings survive turning it off and on again.
 */
const DuplicateFields = ({ form }: { form: SettingsForm }) => (
  <>
    <Fields>
      <SwitchField
        className="col-span-full border-b pb-4"
        label="Detect duplicate orders"
        hint="Scan new orders for likely duplicates using customer, items, amount and timing."
        {...form.value('duplicate_detection_enabled')}
      />
      <SwitchField
        label="Match by same items"
        hint="Flag when the same customer orders the exact same set of products."
        {...form.value('duplicate_match_items')}
      />
      <SwitchField
        label="Match by same amount"
        hint="Flag when the same customer places orders with an identical total inside the time window."
        {...form.value('duplicate_match_amount')}
      />
    </Fields>
    <Fields>
      <Field
        className="col-span-full"
        label="Time window"
        hint="Orders from one customer with the same total inside this many minutes are flagged. Set 0 to turn off time-based matching — orders in the same clock hour are always flagged."
      >
        <Minutes {...form.value('duplicate_time_window_minutes')} />
      </Field>
    </Fields>
  </>
)

/**
 * The unit is laid over the right end of the input. The right padding keeps long numbers from
 * running beneath it, and `pointer-events-none` lets a click on the word reach the input.
 */
const Minutes = (field: { value: number; onChange: (minutes: number) => void }) => (
  <div className="relative">
    <NumberSetting {...field} min={0} decimals={0} read={readWindow} className="pr-20 text-left" />
    <span className="pointer-events-none absolute inset-y-0 right-3 flex items-center text-muted-text">minutes</span>
  </div>
)
