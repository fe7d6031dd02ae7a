/*
 * Shows one cell of a row as a labelled field, with the editor that its column asks for. The value
 * comes in from the row and each edit goes straight back through updateCell, so nothing is held
 * here between renders.
 */
import { Sparkles } from 'lucide-react'
import { memo, type ReactElement } from 'react'
import type { BulkColumn, CellEditor } from '@/data/bulk/bulk-entry'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { DigitsInput } from '@/ui/input/digits-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { MessageBadge } from '../message-badge'
import type { RowCardProps } from './row-card'

/**
 * The memo compares these props one by one. Taking a row id and a single value instead of the row
 * spares this cell a render when only its neighbour changes, provided that column and updateCell
 * stay the same objects.
 */
interface CellFieldProps extends Pick<RowCardProps, 'updateCell'> {
  column: BulkColumn
  rowId: string
  value: unknown
  /** What is wrong with the cell. */
  message?: string
  /**
   * Set for a cell that the AI repair has changed; it brings the tag and the coloured frame.
   */
  isByAi?: boolean
  placeholder?: string
}

/** A cell with its label, its editor and what is wrong with it. */
export const CellField = memo(function CellField({
  column,
  rowId,
  value,
  message,
  isByAi,
  placeholder,
  updateCell,
}: CellFieldProps) {
  const { key, label, required } = column
  const onChange = (next: unknown) => updateCell(rowId, key, next)
  return (
    <Field
      label={label}
      required={required}
      error={message && <MessageBadge>{message}</MessageBadge>}
      aside={isByAi && <AiTag />}
      // The frame lies outside the field, so that the columns don't move.
      className={cn(
        '*:first:justify-start',
        isByAi && 'rounded-[2px] bg-primary-soft shadow-[0_0_0_5px_var(--primary-soft),0_0_0_6px_var(--primary)]',
      )}
    >
      {editorOf(column, { value: value ?? '', onChange, invalid: message !== undefined, label }, placeholder)}
    </Field>
  )
})

const AiTag = () => (
  <span className="inline-flex items-center gap-1 text-small font-semibold text-primary-strong">
    <Sparkles aria-hidden className="size-3" />
    AI
  </span>
)

/**
 * The order decides: a column's own cell editor wins over its type, and a type without a branch
 * ends at the plain input. Only the number and plain inputs get the placeholder.
 */
function editorOf(
  { type, cell, options = [], required }: BulkColumn,
  editor: CellEditor,
  placeholder?: string,
): ReactElement<{ id?: string }> {
  const { value, onChange } = editor
  // The built-in editors work on text, so a number 5 becomes "5". A column's own editor gets the
  // value unconverted.
  const text = String(value)
  if (cell) return cell(editor)
  if (type === 'phone') return <PhoneInput value={text} onChange={onChange} />
  // An optional select has an empty entry, by which a choice can be taken back to ''; a required
  // one offers only its options.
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
  if (type === 'number')
    return <DigitsInput inputMode="decimal" value={text} placeholder={placeholder} onChange={onChange} />
  return <Input value={text} placeholder={placeholder} onChange={(event) => onChange(event.target.value)} />
}
