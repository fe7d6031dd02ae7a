import { Wallet } from 'lucide-react'
import { TillNote } from '@/books/entries/till-note'
import { useCreatePurchaseOrder } from '@/data/inventory/purchase-orders'
import { useSettings } from '@/data/settings/settings'
import { toast } from '@/lib/toast'
import { MultiPaymentPanel } from '@/payments/multi-payment-panel'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { SwitchField } from '@/ui/base/switch-field'
import { TextLink } from '@/ui/base/text-link'
import { Textarea } from '@/ui/base/textarea'
import { FormFields } from '@/ui/form/form-fields'
import { PageFoot } from '@/ui/form/page-foot'
import { useRecordForm } from '@/ui/form/record-form'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { ChargesCard } from './charges-card'
import { LineItemsCard } from './line-items-card'
import { OrderDetailsCard } from './order-details-card'
import { lacksVariant, purchaseTotals } from './purchase-lines'
import { rules, start, toInput } from './purchase-order-values'

interface PurchaseOrderFormProps {
  onSuccess: (id: number) => void
  onCancel: () => void
}

/** How a switch looks that the shop's settings have turned on for every order. */
const ALWAYS = { value: true, disabled: true }

/** What is ordered from whom, and what of it is paid in advance. */
export function PurchaseOrderForm({ onSuccess, onCancel }: PurchaseOrderFormProps) {
  const create = useCreatePurchaseOrder()
  const form = useRecordForm({ start, rules })
  const settings = useSettings().data?.data
  const isApproved = settings?.auto_approve_purchase_orders
  const isReceived = settings?.auto_receive_purchase_orders
  const items = form.value('items')
  const charges = { discount: form.value('discount'), tax: form.value('tax'), shipping: form.value('shipping') }
  const { total } = purchaseTotals(items.value, form.watch())
  return (
    <form
      noValidate
      onSubmit={(event) => {
        if (form.getValues('items').some(lacksVariant)) toast.error('Select a variant for each variable product.')
        return form.submit(event, async (values) => {
          const { data } = await create.mutateAsync(toInput(values))
          onSuccess(data.id)
        })
      }}
    >
      <UnsavedWork when={form.isDirty} />
      <FormFields disabled={form.isSending} onKeyDown={nextOnEnter}>
        <OrderDetailsCard form={form} />
        <LineItemsCard
          {...items}
          errorsAt={(position) => ({
            product: form.error(`items.${position}.product`).error,
            variant_id: form.error(`items.${position}.variant_id`).error,
            quantity: form.error(`items.${position}.quantity`).error,
          })}
        />
        <div className="grid items-start gap-4 lg:grid-cols-[minmax(0,5fr)_minmax(0,7fr)]">
          <ChargesCard items={items.value} charges={charges} />
          <Card>
            <CardHeader>
              <CardTitle>
                <IconTitle icon={Wallet}>Advance payment</IconTitle>
              </CardTitle>
            </CardHeader>
            <CardContent className="grid gap-4">
              <MultiPaymentPanel {...form.value('payments')} total={total} context="expense" />
              <TillNote kind="expense" by={form.watch('payments')} />
              <Field label="Notes" className="border-t pt-4">
                <Textarea rows={2} placeholder="Optional notes for this order" {...form.text('notes')} />
              </Field>
              <SwitchField
                label="Auto-approve"
                hint="Skip draft and move straight to approved."
                {...form.value('auto_approve')}
                {...((isApproved || isReceived) && ALWAYS)}
              />
              <Can ability={isReceived ? undefined : 'inventory.update'}>
                <SwitchField
                  label="Auto-receive"
                  hint="Record a full goods receipt immediately."
                  className="border-t pt-4"
                  {...form.value('auto_receive')}
                  {...(isReceived && ALWAYS)}
                />
              </Can>
              {(isApproved || isReceived) && (
                <p className="text-small text-muted-text">
                  {isReceived ? 'The goods count as in stock at once, and can be sold. ' : ''}
                  This is the same for all purchase orders, and set under{' '}
                  <TextLink href="/dashboard/settings/inventory">Settings › Inventory</TextLink>.
                </p>
              )}
            </CardContent>
          </Card>
        </div>
      </FormFields>
      <PageFoot className="mt-6 justify-end max-md:*:flex-1">
        <Button variant="outline" disabled={form.isSending} onClick={onCancel}>
          Cancel
        </Button>
        <Button type="submit" loading={form.isSending}>
          Create purchase order
        </Button>
      </PageFoot>
    </form>
  )
}
