import { useState } from 'react'
import type { Party } from '@/data/books/parties'
import type { FieldAttributes } from '@/ui/base/field'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'
import { useBookedParties } from './booked-parties'

/** What a form needs to know of the party that it is about. */
export type ChosenParty = Pick<Party, 'id' | 'name'> & { phone?: string | null }

interface PartyPickerProps extends FieldAttributes {
  value: ChosenParty | null
  onChange: (party: ChosenParty | null) => void
}

const loadForm = () => import('./party-form')

/** Chooses whom an entry is about, or makes a new party. The chosen one shows though the list lacks it. */
export function PartyPicker({ value, onChange, ...field }: PartyPickerProps) {
  const { parties, picker } = useBookedParties()
  const [isCreating, setIsCreating] = useState(false)
  const isListed = !value || parties.some(({ id }) => id === value.id)
  return (
    <>
      <Combobox
        {...field}
        {...picker}
        selectedOption={isListed ? undefined : { value: String(value.id), label: value.name }}
        value={value ? String(value.id) : ''}
        onChange={(chosen) => onChange(parties.find(({ id }) => String(id) === chosen) ?? null)}
        placeholder="Select party…"
        createLabel="Create new party"
        onCreateNew={() => setIsCreating(true)}
        createRight="accounting.create"
      />
      <OnDemand load={loadForm} open={isCreating} onOpenChange={setIsCreating} onCreated={onChange} />
    </>
  )
}
