import { useState } from 'react'
import { LabelBadge } from '@/catalogue/labels/label-badge'
import { useLabels } from '@/data/catalogue/labels'
import { OnDemand } from '@/ui/overlay/on-demand'
import { LabelPicker } from '@/ui/picker/label-picker'

const loadNewLabel = () => import('./new-label-dialog')

interface LabelsMultiSelectProps {
  value: number[]
  onChange: (ids: number[]) => void
  placeholder?: string
  id?: string
}

/** The coloured labels that a product wears in the shop. */
export function LabelsMultiSelect({ value, onChange, ...field }: LabelsMultiSelectProps) {
  const [creating, setCreating] = useState(false)
  return (
    <>
      <LabelPicker
        {...field}
        read={useLabels()}
        value={value}
        onChange={onChange}
        colorOf={({ color, bg_color }) => bg_color || color}
        chip={(label, onRemove) => <LabelBadge key={label.id} label={label} onRemove={onRemove} />}
        onCreateNew={() => setCreating(true)}
        createRight="catalog.groups.create"
      />
      <OnDemand
        load={loadNewLabel}
        open={creating}
        onOpenChange={setCreating}
        onCreated={({ id }) => onChange([...value, id])}
      />
    </>
  )
}
