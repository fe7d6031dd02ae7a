/*
 * Draws one cell of the bulk grid as a labelled editor chosen by the type of its column. Locations
 * and lines take a whole group of inputs, so they leave early with a fieldset; the others pass
 * through editorOf into a Field, which also shows the AI mark. Nothing is held here: values and
 * messages come from the row, and edits go back through the two callbacks.
 */
import { Sparkles } from 'lucide-react'
import type { ReactElement, ReactNode } from 'react'
import type { BulkCells, BulkColumn, CellEditor } from '@/data/bulk-entry'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { PhoneInput } from '@/ui/input/phone-input'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import type { BulkRow } from '../bulk-row'
import { MessageBadge } from '../message-badge'
import { LinesCell } from './lines-cell'
import { LocationCell } from './location-cell'

interface CellFieldProps {
  column: BulkColumn
  row: BulkRow
  onChange: (value: unknown) => void
  /**
   * For an editor that writes several keys at once: a picked location changes district, city and
   * both of their ids in one step.
   */
  onChangeMany: (changes: BulkCells) => void
}

/** A cell with its label, its editor and what is wrong with it. */
export function CellField({ column, row, onChange, onChangeMany }: CellFieldProps) {
  const { key, label, type, required } = column
  const message = row.errors[key]
  const error = message && <MessageBadge>{message}</MessageBadge>
  // Returns before the AI mark is read, so a location or lines cell shows neither tag nor frame.
  if (type === 'location') {
    return (
      <Group label={label} error={error}>
        <LocationCell cells={row.cells} onChange={onChangeMany} />
      </Group>
    )
  }
  if (type === 'lines') {
    return (
      <Group label={label} error={error}>
        <LinesCell column={column} row={row} onChange={onChange} />
      </Group>
    )
  }
  const isByAi = row.aiFixed?.[key]
  return (
    <Field
      label={label}
      required={required}
      error={error}
      aside={isByAi && <AiTag />}
      // The frame lies outside the field, so that the columns don't move.
      className={cn(
        'gap-1.5 *:first:justify-start',
        isByAi && 'rounded-[2px] bg-primary-soft shadow-[0_0_0_5px_var(--primary-soft),0_0_0_6px_var(--primary)]',
      )}
    >
      {editorOf(column, { value: row.cells[key] ?? '', onChange, invalid: message !== undefined, label })}
    </Field>
  )
}

const AiTag = () => (
  <span className="inline-flex items-center gap-1 text-small font-semibold text-primary-strong">
    <Sparkles aria-hidden className="size-3" />
    AI
  </span>
)

/**
 * A legend names several inputs together, where a label belongs to a single one.
 */
const Group = ({ label, error, children }: { label: string; error: ReactNode; children: ReactNode }) => (
  <fieldset className="grid min-w-0 grid-cols-1 gap-1.5">
    <legend className="mb-1 text-table font-medium text-heading">{label}</legend>
    {children}
    {error}
  </fieldset>
)

function editorOf(
  { type, cell, options = [], required }: BulkColumn,
  editor: CellEditor,
): ReactElement<{ id?: string }> {
  const { value, onChange } = editor
  const text = String(value)
  // A column's own editor comes before its type. It gets the raw value, while the editors below
  // get it as text, 12 as '12'.
  if (cell) return cell(editor)
  if (type === 'phone') return <PhoneInput value={text} onChange={onChange} />
  // Only an optional column offers the dash, which sets the value back to an empty text.
  if (type === 'select') {
    return (
      <Select value={text} onValueChange={onChange}>
        <SelectTrigger>
          <SelectValue placeholder="Select…" />
        </SelectTrigger>
        <SelectContent>
          {!required && <SelectItem value="">—</SelectItem>}
          {options.map((option) => (
            <SelectItem key={option.value} value={option.value}>
              {option.label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    )
  }
  // Types not named above end here as plain text.
  return <Input value={text} onChange={(event) => onChange(event.target.value)} />
}
