import { useState } from 'react'
import type { EntryKind } from '@/data/books/accounting'
import { type AccountingCategory, useCategories } from '@/data/books/accounting-categories'
import { categoryLabel } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

export type ChosenCategory = Pick<AccountingCategory, 'id' | 'name'>

interface CategoryPickerProps {
  kind: EntryKind
  value: ChosenCategory | null
  onChange: (category: ChosenCategory | null) => void
  id?: string
}

const loadForm = () => import('./category-form')

/** Chooses a category for an income or an expense, or makes a new one. The chosen one shows though the list lacks it. */
export function CategoryPicker({ kind, value, onChange, ...field }: CategoryPickerProps) {
  const read = useCategories(kind)
  const categories: ChosenCategory[] = read.data?.data ?? []
  const [isCreating, setIsCreating] = useState(false)
  const offered = !value || categories.some(({ id }) => id === value.id) ? categories : [value, ...categories]
  return (
    <>
      <Combobox
        {...field}
        read={read}
        options={offered.map(({ id, name }) => ({ value: String(id), label: categoryLabel(name) }))}
        value={value ? String(value.id) : ''}
        onChange={(chosen) => onChange(offered.find(({ id }) => String(id) === chosen) ?? null)}
        placeholder="Select category…"
        createLabel="Create new category"
        onCreateNew={() => setIsCreating(true)}
        createRight="accounting.create"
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
