import { Plus, X } from 'lucide-react'
import type { BulkCells, BulkColumn, CellEditor } from '@/data/bulk/bulk-entry'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { DigitsInput } from '@/ui/input/digits-input'
import { MessageBadge } from '../message-badge'
import { linesOf } from '../validation'
import type { RowCardProps } from './row-card'

interface LinesCellProps extends Pick<RowCardProps, 'row' | 'updateCell'> {
  column: BulkColumn
}

/** A list inside a cell, such as the further products of an order. */
export function LinesCell({ column, row, updateCell }: LinesCellProps) {
  const { key, fields = [], addLabel = 'Add line' } = column
  const lines = linesOf(row.cells[key])
  const onChange = (next: BulkCells[]) => updateCell(row.id, key, next)
  const change = (at: number, field: string, value: unknown) =>
    onChange(lines.map((line, index) => (index === at ? { ...line, [field]: value } : line)))
  return (
    <>
      {lines.map((line, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is nothing but its place
        <div key={at} className="flex items-start gap-2 rounded-control border p-2">
          <div className="grid min-w-0 flex-1 grid-cols-1 gap-2 @2xl:grid-cols-[2fr_1fr_1fr]">
            {fields.map((field) => {
              const message = row.errors[`${key}.${at}.${field.key}`]
              const editor = {
                value: String(line[field.key] ?? ''),
                onChange: (value: unknown) => change(at, field.key, value),
                invalid: message !== undefined,
                label: `${field.label} — line ${at + 1}`,
              }
              return (
                <div key={field.key} className="grid min-w-0 grid-cols-1 content-start gap-1.5">
                  {field.cell?.(editor) ?? (
                    <LineField {...editor} isNumber={field.type === 'number'} name={field.label} />
                  )}
                  {message && <MessageBadge>{message}</MessageBadge>}
                </div>
              )
            })}
          </div>
          <Button
            variant="ghost"
            size="icon"
            aria-label={`Remove line ${at + 1}`}
            onClick={() => onChange(lines.filter((_, index) => index !== at))}
          >
            <X aria-hidden />
          </Button>
        </div>
      ))}
      <Button variant="outline" size="sm" className="justify-self-start" onClick={() => onChange([...lines, {}])}>
        <Plus aria-hidden />
        {addLabel}
      </Button>
    </>
  )
}

interface LineFieldProps extends CellEditor {
  isNumber: boolean
  name: string
}

function LineField({ isNumber, name, label, value, invalid, onChange }: LineFieldProps) {
  const field = { placeholder: name, 'aria-label': label, 'aria-invalid': invalid || undefined, value: String(value) }
  if (isNumber) return <DigitsInput inputMode="decimal" {...field} onChange={onChange} />
  return <Input {...field} onChange={(event) => onChange(event.target.value)} />
}
