import * as z from 'zod/mini'
import { deriveCityArea } from '@/data/delivery/delivery-rules'
import { useSetOrderLocation } from '@/data/delivery/dispatch'
import type { Location } from '@/data/delivery/locations'
import { tellFailure } from '@/data/lost-answer'
import { type Order, useOrder, useUpdateOrder } from '@/data/orders/orders'
import { deliveryAddress, movedNotes } from '@/data/orders/recipient'
import { toast } from '@/lib/toast'
import { useTellTotal } from '@/orders/tell-total'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Label } from '@/ui/base/label'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, storedPhone } from '@/ui/input/phone-number'
import { LocationCascade } from '@/ui/picker/location-cascade'
import type { FixPanelProps } from './fix-panel'
import { StayingFoot } from './staying-dialog'

const rules = z.object({
  recipient_name: z.string(),
  recipient_phone: phoneSchema,
  shipping_line1: z.string(),
  shipping_line2: z.string(),
  shipping_city: z.string(),
  shipping_area: z.string(),
  shipping_district: z.string(),
  shipping_postal_code: z.string(),
  location: z.nullable(z.custom<Location>()),
})

type Values = z.infer<typeof rules>

function start(order?: Order): Values {
  const address = order && deliveryAddress(order)
  const location = address?.location ?? null
  const { city, area } = deriveCityArea(location)
  return {
    recipient_name: order?.recipient_name || order?.customer?.name || '',
    recipient_phone: storedPhone(order?.recipient_phone || order?.customer?.phone),
    shipping_line1: address?.line1 ?? '',
    shipping_line2: address?.line2 ?? '',
    shipping_city: city || address?.city || '',
    shipping_area: area || address?.area || '',
    shipping_district: city || address?.district || '',
    shipping_postal_code: address?.postal_code ?? '',
    location,
  }
}

const ADDRESS: (keyof Values)[] = [
  'shipping_line1',
  'shipping_line2',
  'shipping_city',
  'shipping_area',
  'shipping_district',
  'shipping_postal_code',
  'location',
]

const REQUIRED = ['recipient_name', 'recipient_phone', 'shipping_line1', 'shipping_district'] as const

/** Fields that show what follows from the location. */
const FOLLOWS = {
  readOnly: true,
  placeholder: 'From delivery location',
  className: 'border-border bg-muted shadow-none',
}

/** Completes an order's recipient and address, so that it can be sent. */
export function FixAddressPanel({ orderId, orderNumber, onSaved, onCancel }: FixPanelProps) {
  const read = useOrder(orderId)
  const update = useUpdateOrder(orderId)
  const locate = useSetOrderLocation()
  const tellTotal = useTellTotal(orderId)
  const form = useRecordForm({
    rules,
    read,
    start: (answer: typeof read.data) => start(answer?.data),
    together: ADDRESS,
  })
  const values = form.watch()
  const order = read.data?.data
  const isSaved = order && !order.shipping_line1 && deliveryAddress(order).line1 !== null
  const isComplete = values.location !== null && REQUIRED.every((name) => values[name].trim())

  const choose = (location: Location | null) => {
    const { city, area } = deriveCityArea(location)
    form.value('location').onChange(location)
    form.setValue('shipping_city', city)
    form.setValue('shipping_district', city)
    form.setValue('shipping_area', area)
  }
  /** The location comes second: it follows from the address unless it is set. */
  const save = async ({ location, ...address }: Values) => {
    const body = Object.fromEntries(Object.entries(address).map(([name, text]) => [name, text.trim() || null]))
    try {
      await update.mutateAsync({ ...body, ...(order && { notes: movedNotes(order, body) }) })
      await locate.mutateAsync({ orderId, locationId: location?.id ?? 0 })
    } catch (error) {
      tellFailure(error, 'Could not save the address')
      throw error
    }
    toast.success(`Address updated for #${orderNumber ?? orderId}`)
    await tellTotal()
  }

  return (
    <FormBody
      form={form}
      onSubmit={save}
      onSent={onSaved}
      what="The order"
      className="min-h-0 gap-0 overflow-y-auto *:not-last:px-4 *:not-last:pb-5 md:*:not-last:px-5"
      footer={
        <StayingFoot>
          <Button variant="ghost" disabled={form.isSending} onClick={onCancel}>
            Back
          </Button>
          <Button type="submit" loading={form.isSending} disabled={!isComplete || form.state !== 'ready'}>
            Save address
          </Button>
        </StayingFoot>
      }
    >
      {isSaved && (
        <Alert variant="info">
          Filled in from this customer's saved address. Check it before saving — it's where the parcel goes.
        </Alert>
      )}
      <div className="grid gap-4 sm:grid-cols-2">
        <Field label="Recipient name" required {...form.error('recipient_name')}>
          <Input {...form.text('recipient_name')} />
        </Field>
        <Field label="Phone" required {...form.error('recipient_phone')}>
          <PhoneInput {...form.value('recipient_phone')} />
        </Field>
      </div>
      <Field label="Address" required {...form.error('shipping_line1')}>
        <Input {...form.text('shipping_line1')} />
      </Field>
      <Field label="Address line 2" {...form.error('shipping_line2')}>
        <Input {...form.text('shipping_line2')} />
      </Field>
      <div className="grid gap-1.5">
        <Label required>Delivery location</Label>
        <LocationCascade location={values.location} onChange={choose} />
        {values.shipping_district && !values.location && (
          <p className="text-small text-muted-text">
            On file: {values.shipping_district} — search and pick it above so it resolves to a real location.
          </p>
        )}
        <p className="text-small text-muted-text">
          Picks the courier: the location decides which shipping zone the order falls in, and the zone's default courier
          is the one it ships through.
        </p>
      </div>
      <div className="grid gap-4 sm:grid-cols-3">
        <Field label="City">
          <Input {...FOLLOWS} {...form.text('shipping_city')} />
        </Field>
        <Field label="Area">
          <Input {...FOLLOWS} {...form.text('shipping_area')} />
        </Field>
        <Field label="Postal code">
          <Input {...form.text('shipping_postal_code')} />
        </Field>
      </div>
    </FormBody>
  )
}
