import { type Dispatch, memo, type SetStateAction, useCallback, useDeferredValue } from 'react'
import { useCan } from '@/lib/me'
import { cn } from '@/ui/cn'
import { toggled } from '@/ui/toggled'
import { COST_RIGHT, headOf, lineClass, VARIATION_FACTS } from './variation-fields'
import { VariationLine } from './variation-line'
import type { ChangeRows, VariationRow } from './variation-row'
import { VariationTools } from './variation-tools'

interface VariationTableProps {
  rows: VariationRow[]
  onChange: (next: ChangeRows) => void
  /** Positions. */
  selected: number[]
  onSelect: Dispatch<SetStateAction<number[]>>
  errors: Record<string, string>
}

const AT_FIRST = 12

const groupOf = (row?: VariationRow) => row && Object.values(row.attributes)[0]

/** The variations as one ledger, with the tools for many of them above. */
export const VariationTable = memo(({ rows, onChange, selected, onSelect, errors }: VariationTableProps) => {
  const seesCost = useCan()(COST_RIGHT)
  const change = useCallback(
    (position: number, changes: Partial<VariationRow>) =>
      onChange((rows) => rows.map((row, place) => (place === position ? { ...row, ...changes } : row))),
    [onChange],
  )
  const toggle = useCallback((position: number) => onSelect((selected) => toggled(selected, position)), [onSelect])
  const remove = useCallback(
    (position: number) => {
      onChange((rows) => rows.filter((_, place) => place !== position))
      onSelect((selected) => selected.filter((one) => one !== position).map((one) => (one > position ? one - 1 : one)))
    },
    [onChange, onSelect],
  )

  // The page stands with what fits the window; the other lines follow at once.
  const drawn = useDeferredValue(rows.length, AT_FIRST)
  return (
    <div>
      <VariationTools count={rows.length} {...{ onChange, selected, onSelect, seesCost }} />
      <Head />
      {rows.slice(0, Math.max(drawn, AT_FIRST)).map((row, position) => (
        <VariationLine
          // A size may be called like another variation's id.
          key={row.id === undefined ? `new ${row.name}` : row.id}
          {...{ row, position, seesCost, errors }}
          isSelected={selected.includes(position)}
          endsGroup={position < rows.length - 1 && groupOf(row) !== groupOf(rows[position + 1])}
          onChange={change}
          onSelect={toggle}
          onRemove={remove}
        />
      ))}
    </div>
  )
})

/** Screen readers hear each field's own label instead. */
const Head = () => (
  <div
    aria-hidden
    className={cn(
      'sticky top-11 z-10 hidden h-11 items-end border-b border-border-strong bg-card pb-1.5 text-small leading-[0.9375rem] font-medium text-muted-text @4xl:grid',
      lineClass,
    )}
  >
    <span className="col-start-4 pl-2">SKU</span>
    {VARIATION_FACTS.map((fact) => (
      <span key={fact.key} className="pr-2 pl-1 text-right">
        {headOf(fact)}
        {fact.key === 'price' && <span className="text-destructive"> *</span>}
      </span>
    ))}
  </div>
)
