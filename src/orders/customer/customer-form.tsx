import { type FormEvent, useEffect, useState } from 'react'
import { toast } from 'sonner'
import { useCustomer } from '@/data/customers'
import { useSetOrderLocation } from '@/data/delivery'
import type { FulfillmentType } from '@/data/order-status'
import { type Order, useUpdateOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Separator } from '@/ui/base/separator'
import { Textarea } from '@/ui/base/textarea'
import { LocationCascade } from '@/ui/picker/location-cascade'
import { OptionSelect } from '@/ui/picker/option-select'
import { type CustomerDraft, customerChanges, fillFrom, startDraft } from './customer-draft'
import { CustomerPicker } from './customer-picker'

interface CustomerFormProps {
  order: Order
  onSaving: (saving: boolean) => void
  onSaved: () => void
}

const TYPES: { value: FulfillmentType; label: string }[] = [
  { value: 'delivery', label: 'Delivery' },
  { value: 'pickup', label: 'Pickup' },
]

export default function CustomerForm({ order, onSaving, onSaved }: CustomerFormProps) {
  const [draft, setDraft] = useState(() => startDraft(order))
  const set = (changes: Partial<CustomerDraft>) => setDraft((current) => ({ ...current, ...changes }))
  const update = useUpdateOrder(order.id)
  const setLocation = useSetOrderLocation()
  const saving = update.isPending || setLocation.isPending
  useEffect(() => onSaving(saving), [onSaving, saving])
  useFillFromCustomer(draft.customerId === order.customer_id ? null : draft.customerId, setDraft)

  const save = async (event: FormEvent) => {
    event.preventDefault()
    try {
      await update.mutateAsync(customerChanges(draft, order))
      if (draft.location) await setLocation.mutateAsync({ orderId: order.id, locationId: draft.location.id })
      toast.success('Order updated')
      onSaved()
    } catch (error) {
      toast.error(errorText(error, 'Update failed'))
    }
  }
  const text = (name: keyof CustomerDraft, label: string, placeholder = 'Optional') => (
    <Field label={label}>
      <Input
        value={draft[name] as string}
        placeholder={placeholder}
        onChange={(event) => set({ [name]: event.target.value })}
      />
    </Field>
  )

  return (
    <form noValidate onSubmit={save} className="grid gap-4">
      <Field label="Customer">
        <CustomerPicker
          value={draft.customerId}
          known={order.customer}
          onChange={(customerId) => set({ customerId })}
        />
      </Field>
      <Field label="Fulfillment type">
        <OptionSelect
          options={TYPES}
          value={draft.fulfillmentType}
          onChange={(fulfillmentType) => set({ fulfillmentType })}
        />
      </Field>
      {draft.fulfillmentType === 'delivery' && (
        <>
          <Separator />
          <div className="grid gap-4 sm:grid-cols-2">
            {text('recipientName', 'Recipient name')}
            {text('recipientPhone', 'Recipient phone')}
          </div>
          {text('line1', 'Address', 'House, road, area')}
          {text('line2', 'Address line 2')}
          <fieldset>
            <legend className="mb-1.5 text-table font-medium text-heading">Delivery location</legend>
            <LocationCascade location={draft.location} onChange={(location) => set({ location })} />
          </fieldset>
          {text('postalCode', 'Postal code')}
        </>
      )}
      {text('trackingNumber', 'Tracking number')}
      <Field label="Notes">
        <Textarea value={draft.notes} placeholder="Optional" onChange={(event) => set({ notes: event.target.value })} />
      </Field>
      <Button type="submit" loading={saving} className="justify-self-end">
        Save
      </Button>
    </form>
  )
}

/** Each newly chosen customer fills in what is still empty, once. */
function useFillFromCustomer(id: number | null, setDraft: (fill: (draft: CustomerDraft) => CustomerDraft) => void) {
  const customer = useCustomer(id).data?.data
  const arrived = customer && customer.id === id ? customer : undefined
  const arrivedId = arrived?.id
  // biome-ignore lint/correctness/useExhaustiveDependencies: a later reload of the same customer fills nothing
  useEffect(() => {
    if (arrived) setDraft((draft) => fillFrom(draft, arrived))
  }, [arrivedId])
}
