import { useState } from 'react'
import { useCouriers } from '@/data/delivery/couriers'
import type { FieldAttributes } from '@/ui/base/field'
import { idOrNull } from '@/ui/field-texts'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

const loadForm = () => import('./courier-form')

interface CourierComboboxProps extends FieldAttributes {
  value: number | null
  onChange: (courierId: number | null) => void
  placeholder?: string
  className?: string
  disabled?: boolean
}

/** The one way to choose a courier. Whoever may connect a new one can do so on the spot, and it is then chosen. */
export function CourierCombobox({ value, onChange, placeholder = 'Select courier…', ...picker }: CourierComboboxProps) {
  const [isConnecting, setIsConnecting] = useState(false)
  const read = useCouriers()
  const couriers = read.data?.data ?? []
  // Whoever is chosen never looks like nobody, also while the list is missing.
  const unnamed = read.data ? undefined : read.isPending ? 'Loading…' : 'Courier chosen (name not loaded)'
  return (
    <>
      <Combobox
        {...picker}
        read={read}
        options={couriers
          .filter((courier) => courier.is_active || courier.id === value)
          .map(({ id, name, type, is_connected }) => ({
            value: String(id),
            // The shop's own rider has nothing to connect.
            label: is_connected || type === 'internal' ? name : `${name} (not connected)`,
          }))}
        selectedOption={unnamed && value !== null ? { value: String(value), label: unnamed } : undefined}
        value={value === null ? '' : String(value)}
        onChange={(id) => onChange(idOrNull(id))}
        placeholder={placeholder}
        onCreateNew={() => setIsConnecting(true)}
        createLabel="Connect a new courier"
        createRight="delivery.couriers.create"
      />
      <OnDemand
        load={loadForm}
        open={isConnecting}
        onOpenChange={setIsConnecting}
        onSaved={(courier) => onChange(courier.id)}
      />
    </>
  )
}
