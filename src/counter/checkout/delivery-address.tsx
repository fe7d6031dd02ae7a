import { MapPin, Pencil } from 'lucide-react'
import { useState } from 'react'
import type { Location } from '@/data/delivery/locations'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { LocationCascade } from '@/ui/picker/location-cascade'

export interface DeliveryAddressProps {
  location: Location | null
  onLocationChange: (location: Location | null) => void
  /** The street, exactly as it was typed. */
  deliveryAddress: string
  onDeliveryAddressChange: (address: string) => void
  /** Where the customer's saved address lies. */
  defaultLocation: Location | null
}

/** Where the parcel goes: a line to read once it is complete, fields until then. */
export function DeliveryAddress(props: DeliveryAddressProps) {
  const { location, deliveryAddress } = props
  const [isEditing, setEditing] = useState(false)
  const isComplete = location !== null && deliveryAddress.trim() !== ''
  return (
    <>
      <div className="flex items-center justify-between">
        <h4 className="text-table font-medium text-heading">
          Delivery
          <span aria-hidden className="text-destructive">
            {' *'}
          </span>
        </h4>
        {isComplete && !isEditing && (
          <Button
            variant="link"
            size="sm"
            className="relative before:absolute before:-inset-3"
            onClick={() => setEditing(true)}
          >
            <Pencil aria-hidden className="size-3!" />
            Edit
          </Button>
        )}
      </div>
      {isComplete && !isEditing ? (
        <p className="flex gap-2">
          <MapPin aria-hidden className="mt-0.5 size-4 shrink-0 text-muted-text" />
          <span className="min-w-0 break-words">
            <b className="font-semibold text-heading">{location.path}</b> — {deliveryAddress}
          </span>
        </p>
      ) : (
        <Editor {...props} onEdit={() => setEditing(true)} onDone={isComplete ? () => setEditing(false) : undefined} />
      )}
    </>
  )
}

interface EditorProps extends DeliveryAddressProps {
  /** Keeps the fields open while the cashier types, though the address may be complete already. */
  onEdit: () => void
  onDone?: () => void
}

const Editor = ({
  location,
  onLocationChange,
  deliveryAddress,
  onDeliveryAddressChange,
  defaultLocation,
  onEdit,
  onDone,
}: EditorProps) => (
  <div className="grid gap-3">
    <LocationCascade
      location={location}
      onChange={(chosen) => {
        onEdit()
        // Without its place the address is no longer the customer's own, which would bring it back.
        if (!chosen) onDeliveryAddressChange(deliveryAddress)
        onLocationChange(chosen)
      }}
    />
    {defaultLocation && !location && (
      <p className="text-small text-muted-text">
        Saved on file: {defaultLocation.path} — pick it above to price shipping.
      </p>
    )}
    <Field label="Address / location">
      <Textarea
        rows={2}
        placeholder="House, road, area, landmark…"
        value={deliveryAddress}
        onChange={(event) => {
          onEdit()
          onDeliveryAddressChange(event.target.value)
        }}
      />
    </Field>
    {onDone && (
      <Button variant="outline" size="sm" className="justify-self-end" onClick={onDone}>
        Done
      </Button>
    )}
  </div>
)
