import { DEDUCTION_POINTS, POS_OVERSELL_POLICIES, type StoreSettings } from '@/data/settings/settings-defaults'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { OptionSelect } from '@/ui/picker/option-select'
import { Fields, SettingsCard, SettingsPage } from '@/ui/settings/settings-card'
import { useSettingsForm } from '@/ui/settings/settings-form'

const KEYS: (keyof StoreSettings)[] = [
  'auto_approve_purchase_orders',
  'auto_receive_purchase_orders',
  'stock_deduction_point',
  'pos_oversell_policy',
]

const ABOUT = { title: 'Inventory', description: 'How purchase orders flow and when stock leaves your shelves.' }

export default function InventorySettingsPage() {
  const form = useSettingsForm()
  return (
    <SettingsPage
      {...ABOUT}
      crumbs={[{ label: 'Settings', href: '/dashboard/settings' }, { label: 'Inventory' }]}
      form={form}
    >
      <SettingsCard {...ABOUT} onSave={() => form.save(KEYS, 'Inventory settings')} saving={form.saving}>
        <Fields>
          <SwitchField
            label="Auto-approve purchase orders"
            hint="New purchase orders skip the approval step and go straight to Approved."
            {...form.value('auto_approve_purchase_orders')}
          />
          <SwitchField
            label="Auto-receive purchase orders"
            hint="Let a purchase order be marked Received as it's created, updating stock immediately."
            {...form.value('auto_receive_purchase_orders')}
          />
        </Fields>
        <Fields>
          <Field
            className="col-span-full"
            label="Stock deduction point"
            hint="The stage of an order's life at which inventory is deducted."
          >
            <OptionSelect options={DEDUCTION_POINTS} {...form.value('stock_deduction_point')} />
          </Field>
          <Field
            className="col-span-full"
            label="POS oversell policy"
            hint="What happens when a cashier tries to sell more units than are available in stock."
          >
            <OptionSelect options={POS_OVERSELL_POLICIES} {...form.value('pos_oversell_policy')} />
          </Field>
        </Fields>
      </SettingsCard>
    </SettingsPage>
  )
}
