import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { useCourierAreas, useSetCourierArea } from '@/data/delivery/dispatch'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Combobox } from '@/ui/picker/combobox'
import type { FixPanelProps } from './fix-panel'
import { PlacePanel } from './place-panel'

interface CourierAreaPanelProps extends FixPanelProps {
  courierName: string | null
}

/** Tells a courier's own area for an order, when the address is too vague for that courier. */
export function CourierAreaPanel({ orderId, orderNumber, courierName, onSaved, onCancel }: CourierAreaPanelProps) {
  const read = useCourierAreas(orderId)
  const areas = read.data?.data ?? []
  const suggested = areas.find((area) => area.suggested)
  const [picked, setPicked] = useState<string>()
  const chosen = picked ?? String(suggested?.id ?? '')
  const save = useSetCourierArea({
    done: `Delivery area set for ${orderNumber ?? `order #${orderId}`}`,
    failed: 'Could not save the delivery area',
  })
  return (
    <PlacePanel
      orderId={orderId}
      title="Pick a delivery location"
      text={`${orderNumber ?? `Order #${orderId}`} — ${courierName ?? 'This courier'} delivers to specific locations rather than whole districts, and the address isn't specific enough to tell which one. Pick one and the order will dispatch.`}
      saveLabel="Save"
      canSave={chosen !== ''}
      isSaving={save.isPending}
      onSave={() => save.mutate({ orderId, courierLocationId: Number(chosen) }, { onSuccess: onSaved })}
      onCancel={onCancel}
    >
      {read.isLoadingError ? (
        <LoadFailed form="notice" what="The delivery locations" read={read} />
      ) : (
        <Field label={`${courierName ?? 'Courier'} delivery location`}>
          <Combobox
            options={areas.map(({ id, name }) => ({ value: String(id), label: name }))}
            value={chosen}
            onChange={setPicked}
            loading={read.isPending}
            placeholder="Search delivery locations…"
          />
        </Field>
      )}
      {suggested && (
        <p className="flex gap-2 text-table text-muted-text">
          <Sparkles aria-hidden className="mt-px size-4 shrink-0 text-primary" />
          <span>
            Matched <b className="font-semibold text-heading">{suggested.name}</b> from the delivery address — change it
            if that's not right.
          </span>
        </p>
      )}
    </PlacePanel>
  )
}
