import { useEffect, useEffectEvent, useRef } from 'react'
import * as z from 'zod/mini'
import { useCustomer } from '@/data/customers/customers'
import { type Consignment, useConsignments } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import { useSetOrderLocation } from '@/data/delivery/dispatch'
import { tellFailure } from '@/data/lost-answer'
import { type Order, useOrder, useReloadOrder, useUpdateOrder } from '@/data/orders/orders'
import { movedNotes } from '@/data/orders/recipient'
import { type One, untilSeen } from '@/data/query'
import { isForbidden } from '@/lib/api'
import { useCan } from '@/lib/me'
import { toast } from '@/lib/toast'
import { FULFILLMENT_TYPES } from '@/orders/dialogs/status-options'
import { isOwed } from '@/payments/payment-lines'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Separator } from '@/ui/base/separator'
import { Textarea } from '@/ui/base/textarea'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { formatExactCurrency } from '@/ui/format'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneProblem } from '@/ui/input/phone-number'
import { LocationCascade } from '@/ui/picker/location-cascade'
import { OptionSelect } from '@/ui/picker/option-select'
import {
  type CustomerDraft,
  customerChanges,
  filledAtStart,
  fillFrom,
  otherReceiver,
  ownReceiver,
  placed,
  receiverOf,
  startDraft,
} from './customer-draft'
import { CustomerPicker } from './customer-picker'

interface CustomerFormProps {
  order: Order
  onSaving: (saving: boolean) => void
  onSaved: () => void
  onUnsaved?: (unsaved: boolean) => void
}

/** What the order came with stays as it is: imported ones may hold two numbers, or a word beside one. */
const rulesFor = (order: Order) =>
  z
    .custom<CustomerDraft>()
    .check(
      z.refine(
        ({ fulfillmentType, recipientPhone }) =>
          fulfillmentType === 'pickup' ||
          recipientPhone === startDraft(order).recipientPhone ||
          !phoneProblem(recipientPhone),
        { path: ['recipientPhone'], error: 'Enter a valid phone number' },
      ),
    )

const ADDRESS = ['line1', 'line2', 'postalCode', 'location', 'places'] as const

/** What the courier was told when the parcel was handed over. */
const TOLD = ['fulfillmentType', 'recipientName', 'recipientPhone', ...ADDRESS] as const

export default function CustomerForm({ order, onSaving, onSaved, onUnsaved }: CustomerFormProps) {
  const form = useRecordForm({
    rules: rulesFor(order),
    read: useOrder(order.id),
    start: (answer?: One<Order>) => startDraft(answer?.data ?? order),
    together: [...ADDRESS],
    fill: 'untouched',
  })
  const { dirtyFields } = form.formState
  const save = useSave(order, { isMoved: ADDRESS.some((name) => dirtyFields[name]) })
  useEffect(() => {
    onSaving(form.isSending)
    // The form is gone once it has saved.
    return () => onSaving(false)
  }, [onSaving, form.isSending])
  useEffect(() => {
    onUnsaved?.(form.isDirty)
    return () => onUnsaved?.(false)
  }, [onUnsaved, form.isDirty])

  const set = (changes: Partial<CustomerDraft>) => {
    for (const [name, value] of Object.entries(changes)) {
      form.setValue(name as keyof CustomerDraft, value, { shouldDirty: true })
    }
  }
  const customerId = form.watch('customerId')
  const isOwn = customerId === order.customer_id
  const other = useCustomer(isOwn ? null : customerId).data?.data
  const customer = isOwn ? ownReceiver(order) : other?.id === customerId ? receiverOf(other) : null
  const filled = useRef({ from: order.customer_id, values: filledAtStart(order) })
  const fill = useEffectEvent((from: number) => {
    if (!customer || filled.current.from === from) return
    const values = fillFrom(form.getValues(), customer, filled.current.values)
    filled.current = { from, values }
    set(values)
  })
  const arrivedId = customer && customerId
  // Each newly chosen customer fills the form once: a later reload fills nothing.
  useEffect(() => {
    if (arrivedId) fill(arrivedId)
  }, [arrivedId])
  const parcels = useConsignments([order.id])
  const isWithCourier = (parcel?: Consignment) => parcel !== undefined && isUnderway(parcel.status)
  const isTold = TOLD.some((name) => dirtyFields[name])
  const isTooLate = isTold && isWithCourier(parcels.data?.data[0])
  const receiver = customer && !isOwn && otherReceiver(form.watch(), customer)

  return (
    <FormBody
      form={form}
      onSubmit={async (draft) => {
        // Where a courier has got the parcel meanwhile, the warning below comes first.
        if (isTold && !isTooLate && isWithCourier((await parcels.refetch()).data?.data[0])) return untilSeen()
        return save(draft)
      }}
      onSent={onSaved}
      className="@container"
      footer={
        <Button type="submit" loading={form.isSending} className="self-end">
          Save
        </Button>
      }
    >
      <UnsavedWork when={form.isDirty} sending={form.isSending} />
      <Field label="Customer">
        <CustomerPicker known={order.customer} {...form.value('customerId')} />
      </Field>
      {receiver && (
        <Alert variant="info" role="status">
          The parcel still goes to {receiver}.
        </Alert>
      )}
      {!isOwn && customerId && order.customer && isOwed(order.paid) && (
        <Alert variant="info" role="status">
          {formatExactCurrency(order.paid)} was paid for this order and goes along with it. If that was the money of the
          customer before, press the new name under Parties and take it back, then add it under the right one.
        </Alert>
      )}
      <Field label="Fulfillment type">
        <OptionSelect options={FULFILLMENT_TYPES} {...form.value('fulfillmentType')} />
      </Field>
      {form.watch('fulfillmentType') === 'delivery' && (
        <>
          <Separator />
          <div className="grid gap-4 @sm:grid-cols-2">
            <Field label="Recipient name">
              <Input {...form.text('recipientName')} placeholder="Optional" />
            </Field>
            <Field label="Recipient phone" {...form.error('recipientPhone')}>
              <PhoneInput {...form.value('recipientPhone')} placeholder="Optional" />
            </Field>
          </div>
          <Field label="Address">
            <Input {...form.text('line1')} placeholder="House, road, area" />
          </Field>
          <Field label="Address line 2">
            <Input {...form.text('line2')} placeholder="Optional" />
          </Field>
          <fieldset>
            <legend className="mb-1.5 text-table font-medium text-heading">Delivery location</legend>
            <LocationCascade location={form.watch('location')} onChange={(location) => set(placed(location))} />
          </fieldset>
          <Field label="Postal code">
            <Input {...form.text('postalCode')} placeholder="Optional" />
          </Field>
        </>
      )}
      <Field label="Tracking number">
        <Input {...form.text('trackingNumber')} placeholder="Optional" />
      </Field>
      <Field label="Notes">
        <Textarea {...form.text('notes')} placeholder="Optional" />
      </Field>
      {isTooLate && (
        <Alert variant="warning" role="status">
          The courier has this parcel already, with the address as it was. Tell the courier about the change, or cancel
          the shipment and dispatch the order again.
        </Alert>
      )}
    </FormBody>
  )
}

/** Saves the order, then where it goes, and ends when the page shows both. */
function useSave(order: Order, { isMoved }: { isMoved: boolean }) {
  const can = useCan()
  const update = useUpdateOrder(order.id)
  const setLocation = useSetOrderLocation()
  const reload = useReloadOrder(order.id)
  return async (draft: CustomerDraft) => {
    try {
      // What it came with is no number for the server either, and stays as it is.
      const kept = phoneProblem(draft.recipientPhone) && { recipient_phone: undefined }
      const changes = customerChanges(draft)
      await update.mutateAsync({ ...changes, notes: movedNotes(order, changes, draft.notes), ...kept })
      // Set anew, the place that it has would count as looked at. For those who have nothing to do with deliveries the
      // server finds the place by its names, also where it alone knows who they are.
      const isPlaced = !isMoved && draft.location?.id === order.location_id
      if (draft.location && !isPlaced && can('delivery.update')) {
        await setLocation.mutateAsync({ orderId: order.id, locationId: draft.location.id }).catch((error) => {
          if (!isForbidden(error)) throw error
        })
      }
    } catch (error) {
      tellFailure(error, 'Update failed')
      throw error
    }
    toast.success('Order updated')
    await reload()
  }
}
