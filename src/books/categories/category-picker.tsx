import { useState } from 'react'
import type { AccountingCategory, EntryKind } from '@/data/accounting'
import { categoryLabel } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

export type ChosenCategory = Pick<AccountingCategory, 'id' | 'name'>

interface CategoryPickerProps {
  kind: EntryKind
  /** Those on offer. The chosen one shows though it is none of them. */
  categories: ChosenCategory[]
  value: ChosenCategory | null
  onChange: (category: ChosenCategory | null) => void
  id?: string
}

const loadForm = () => import('./category-form')

/** Chooses a category for an income or an expense, or makes a new one. */
export function CategoryPicker({ kind, categories, value, onChange, ...field }: CategoryPickerProps) {
  const [isCreating, setIsCreating] = useState(false)
  const offered = !value || categories.some(({ id }) => id === value.id) ? categories : [value, ...categories]
  return (
    <>
      <Combobox
        {...field}
        options={offered.map(({ id, name }) => ({ value: String(id), label: categoryLabel(name) }))}
        value={value ? String(value.id) : ''}
        onChange={(chosen) => onChange(offered.find(({ id }) => String(id) === chosen) ?? null)}
        placeholder="Select category…"
        createLabel="Create new category"
        onCreateNew={() => setIsCreating(true)}
      />
      <OnDemand
        load={loadForm}
        open={isCreating}
        onOpenChange={setIsCreating}
        kind={kind}
        // The form lets its user switch to the other kind, which fits no entry of this one.
        onCreated={(created) => created.kind === kind && onChange(created)}
      />
    </>
  )
}
