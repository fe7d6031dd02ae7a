import { useMutation } from '@tanstack/react-query'
import { type FormEvent, useEffect, useState } from 'react'
import { toast } from 'sonner'
import { useCustomer } from '@/data/customers'
import { useSetOrderLocation } from '@/data/delivery'
import { type Order, useReloadOrder, useUpdateOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { useCan } from '@/lib/me'
import { FULFILLMENT_TYPES } from '@/orders/dialogs/status-options'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Separator } from '@/ui/base/separator'
import { Textarea } from '@/ui/base/textarea'
import { LocationCascade } from '@/ui/picker/location-cascade'
import { OptionSelect } from '@/ui/picker/option-select'
import { type CustomerDraft, customerChanges, fillFrom, placed, startDraft } from './customer-draft'
import { CustomerPicker } from './customer-picker'

interface CustomerFormProps {
  order: Order
  onSaving: (saving: boolean) => void
  onSaved: () => void
}

export default function CustomerForm({ order, onSaving, onSaved }: CustomerFormProps) {
  const [draft, setDraft] = useState(() => startDraft(order))
  const set = (changes: Partial<CustomerDraft>) => setDraft((current) => ({ ...current, ...changes }))
  const save = useSave(order)
  useEffect(() => {
    onSaving(save.isPending)
    // The form is gone once it has saved.
    return () => onSaving(false)
  }, [onSaving, save.isPending])
  useFillFromCustomer(draft.customerId === order.customer_id ? null : draft.customerId, setDraft)

  const submit = (event: FormEvent) => {
    event.preventDefault()
    save.mutate(draft, {
      onSuccess: () => {
        toast.success('Order updated')
        onSaved()
      },
      onError: (error) => toast.error(errorText(error, 'Update failed')),
    })
  }
  const text = (name: keyof CustomerDraft, label: string, placeholder = 'Optional', type = 'text') => (
    <Field label={label}>
      <Input
        type={type}
        value={draft[name] as string}
        placeholder={placeholder}
        onChange={(event) => set({ [name]: event.target.value })}
      />
    </Field>
  )

  return (
    <form noValidate onSubmit={submit} className="@container grid gap-4">
      <Field label="Customer">
        <CustomerPicker
          value={draft.customerId}
          known={order.customer}
          onChange={(customerId) => set({ customerId })}
        />
      </Field>
      <Field label="Fulfillment type">
        <OptionSelect
          options={FULFILLMENT_TYPES}
          value={draft.fulfillmentType}
          onChange={(fulfillmentType) => set({ fulfillmentType })}
        />
      </Field>
      {draft.fulfillmentType === 'delivery' && (
        <>
          <Separator />
          <div className="grid gap-4 @sm:grid-cols-2">
            {text('recipientName', 'Recipient name')}
            {text('recipientPhone', 'Recipient phone', 'Optional', 'tel')}
          </div>
          {text('line1', 'Address', 'House, road, area')}
          {text('line2', 'Address line 2')}
          <fieldset>
            <legend className="mb-1.5 text-table font-medium text-heading">Delivery location</legend>
            <LocationCascade location={draft.location} onChange={(location) => set(placed(location))} />
          </fieldset>
          {text('postalCode', 'Postal code')}
        </>
      )}
      {text('trackingNumber', 'Tracking number')}
      <Field label="Notes">
        <Textarea value={draft.notes} placeholder="Optional" onChange={(event) => set({ notes: event.target.value })} />
      </Field>
      <Button type="submit" loading={save.isPending} className="justify-self-end">
        Save
      </Button>
    </form>
  )
}

/** Saves the order, then where it goes, and ends when the page shows both. */
function useSave(order: Order) {
  const can = useCan()
  const update = useUpdateOrder(order.id)
  const setLocation = useSetOrderLocation()
  const reload = useReloadOrder(order.id)
  return useMutation({
    mutationFn: async (draft: CustomerDraft) => {
      await update.mutateAsync(customerChanges(draft))
      // For those who have nothing to do with deliveries the server finds the place by its names.
      if (draft.location && can('delivery.update')) {
        await setLocation.mutateAsync({ orderId: order.id, locationId: draft.location.id })
      }
      await reload()
    },
  })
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
