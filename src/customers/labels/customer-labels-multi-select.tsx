import { useState } from 'react'
import { useCustomerLabels } from '@/data/customers/customer-labels'
import { describeLabelDiscount } from '@/data/customers/customer-labels-discount'
import { OnDemand } from '@/ui/overlay/on-demand'
import { LabelPicker } from '@/ui/picker/label-picker'
import { CustomerLabelChip } from './customer-label-chips'

const loadForm = () => import('./customer-label-form')

interface CustomerLabelsMultiSelectProps {
  value: number[]
  onChange: (ids: number[]) => void
  placeholder?: string
  id?: string
}

export function CustomerLabelsMultiSelect({ value, onChange, ...field }: CustomerLabelsMultiSelectProps) {
  const [creating, setCreating] = useState(false)
  return (
    <>
      <LabelPicker
        {...field}
        read={useCustomerLabels()}
        value={value}
        onChange={onChange}
        colorOf={({ color }) => color}
        noteOf={describeLabelDiscount}
        chip={(label, onRemove) => <CustomerLabelChip key={label.id} label={label} onRemove={onRemove} />}
        emptyText="No labels yet."
        onCreateNew={() => setCreating(true)}
        createRight="customers.create"
      />
      <OnDemand
        load={loadForm}
        open={creating}
        onOpenChange={setCreating}
        onCreated={({ id }) => onChange([...value, id])}
      />
    </>
  )
}
