import { Trash2 } from 'lucide-react'
import { type KeyboardEvent, memo, useId, useState } from 'react'
import { useCan } from '@/lib/me'
import { toMoney } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { Checkbox } from '@/ui/base/checkbox'
import { cn } from '@/ui/cn'
import { MoneyInput } from '@/ui/input/money-input'
import { NumberInput } from '@/ui/input/number-input'
import { OptionSelect } from '@/ui/picker/option-select'
import { figureForMany } from '../discount-price'
import { VARIATION_FACTS } from './variation-fields'
import type { ChangeRows, VariationField, VariationRow } from './variation-row'

interface VariationToolsProps {
  /** How many variations there are. */
  count: number
  onChange: (next: ChangeRows) => void
  selected: number[]
  onSelect: (selected: number[]) => void
  seesCost: boolean
}

const shortLabel = (key: VariationField, label: string) => (key === 'stock' ? 'Stock' : label)

/** What can be done with several variations at once. */
export const VariationTools = memo(({ count, onChange, selected, onSelect, seesCost }: VariationToolsProps) => {
  const id = useId()
  const mayCount = useCan()('inventory.update')
  const [field, setField] = useState<VariationField>('price')
  const [value, setValue] = useState('')
  const facts = VARIATION_FACTS.filter(({ key }) => seesCost || key !== 'cost_price')
  const isMoney = facts.some((fact) => fact.key === field && fact.isMoney)
  const Figure = isMoney ? MoneyInput : NumberInput
  const chosen = selected.length
  const cannotApply = chosen === 0 || value === ''

  const apply = () => {
    if (cannotApply) return
    const figure = figureForMany(field, isMoney ? toMoney(value) : value)
    const isLocked = (row: VariationRow) => field === 'stock' && row.id !== undefined && !mayCount
    onChange((rows) =>
      rows.map((row, position) => (selected.includes(position) && !isLocked(row) ? { ...row, [field]: figure } : row)),
    )
  }
  const removeSelected = () => {
    onChange((rows) => rows.filter((_, position) => !selected.includes(position)))
    onSelect([])
  }
  return (
    <div
      className={cn(
        'flex flex-wrap items-center gap-2 px-3 pt-1 pb-3 @4xl:sticky @4xl:top-0 @4xl:z-10 @4xl:h-11 @4xl:flex-nowrap @4xl:py-1.5 @4xl:pr-2',
        chosen > 0 ? 'bg-primary-soft' : 'bg-card',
      )}
    >
      <div className="flex items-center gap-3 @4xl:min-w-38">
        <Checkbox
          id={id}
          checked={chosen > 0 && (chosen === count || 'indeterminate')}
          onCheckedChange={() =>
            onSelect(chosen === count ? [] : Array.from({ length: count }, (_, position) => position))
          }
        />
        <label htmlFor={id} className="font-medium text-heading">
          {chosen > 0 ? `${chosen} selected` : 'Select all'}
        </label>
      </div>
      <OptionSelect
        aria-label="Field to change"
        options={facts.map(({ key, label }) => ({ value: key, label: shortLabel(key, label) }))}
        value={field}
        onChange={setField}
        className="min-w-40 flex-1 @4xl:w-44 @4xl:flex-none"
      />
      <Figure
        aria-label="Value"
        placeholder="Value"
        value={value}
        onChange={setValue}
        onKeyDown={(event: KeyboardEvent) => {
          if (event.key !== 'Enter') return
          event.preventDefault()
          apply()
        }}
        className="w-28 max-w-full flex-1 @4xl:flex-none"
      />
      <Button variant="outline" disabled={cannotApply} onClick={apply}>
        Apply to selected
      </Button>
      <Button
        variant="ghost"
        disabled={chosen === 0}
        onClick={removeSelected}
        className="ml-auto text-destructive enabled:hover:text-destructive-strong"
      >
        <Trash2 aria-hidden />
        Delete
      </Button>
    </div>
  )
})
