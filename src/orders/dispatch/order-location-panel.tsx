import { useState } from 'react'
import { type Location, useLocationSearch, useSetOrderLocation } from '@/data/delivery'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { RecordPicker } from '@/ui/picker/record-picker'
import type { FixPanelProps } from './fix-panel'
import { StayingFoot } from './staying-dialog'

const GROUPS = { district: 'Districts', upazila: 'Upazilas', area: 'Areas' }

/** Tells where an order goes, when its address names no known place. */
export function OrderLocationPanel({ orderId, orderNumber, onSaved, onCancel }: FixPanelProps) {
  const [location, setLocation] = useState<Location | null>(null)
  const save = useSetOrderLocation({
    done: `Location set for ${orderNumber ?? `order #${orderId}`}`,
    failed: 'Could not save the location',
  })
  return (
    <>
      <div className="grid gap-4 overflow-y-auto px-4 pb-5 md:px-5">
        <div className="grid gap-1">
          <h3 className="font-semibold text-heading">Set delivery location</h3>
          <p className="text-muted-text">
            {orderNumber ?? `Order #${orderId}`} — the address didn't match a known location, so we can't tell the
            courier where to deliver. Pick it and the order will dispatch.
          </p>
        </div>
        <Field label="Location">
          <RecordPicker
            useFound={useLocationSearch}
            labelOf={(one) => one.path}
            groupOf={(one) => GROUPS[one.type] ?? GROUPS.area}
            value={location}
            onChange={setLocation}
            placeholder="Search district, upazila or area…"
          />
        </Field>
      </div>
      <StayingFoot>
        <Button variant="ghost" disabled={save.isPending} onClick={onCancel}>
          Cancel
        </Button>
        <Button
          disabled={!location}
          loading={save.isPending}
          onClick={() => location && save.mutate({ orderId, locationId: location.id }, { onSuccess: onSaved })}
        >
          Save location
        </Button>
      </StayingFoot>
    </>
  )
}
