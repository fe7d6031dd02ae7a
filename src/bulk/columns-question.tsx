import { useId, useMemo, useState } from 'react'
import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Label } from '@/ui/base/label'
import { cn } from '@/ui/cn'
import { formatExactCurrency, formatPhone } from '@/ui/format'
import { DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { OptionSelect } from '@/ui/picker/option-select'
import type { BulkKind } from './bulk-row'
import { type BroughtList, LEFT_OUT, type ListColumn, possibleStarts, readList, sayColumn } from './captions'
import { readValue } from './import-rows'
import { type ImportedRow, type ImportedTable, readRecords, unreadNote } from './read-table'
import { filedColumns } from './row-json'

const SHOWN = 4

/** "Napa: Beximco, sells at ৳10.00, cost ৳8.00, 120 in stock", from the columns in their order. */
function inWords(row: ImportedRow, columns: BulkColumn[]) {
  const [name, ...others] = columns.flatMap((column) => {
    const value = row[column.key] ? String(readValue(column, row[column.key])) : ''
    if (value === '') return []
    if (column.type === 'phone') return formatPhone(value)
    const isMoney = column.type === 'number' && !column.counts && !Number.isNaN(Number(value))
    const said = isMoney ? formatExactCurrency(value) : value
    return column.inWords?.(said) ?? said
  })
  return others.length > 0 ? `${name}: ${others.join(', ')}` : name
}

interface ColumnsQuestionProps {
  list: BroughtList
  kind: BulkKind
  onImport: (table: ImportedTable) => void
  onCancel: () => void
}

/** Asks whoever brings a list what its columns hold, and tells what that makes of the first record. */
export function ColumnsQuestion({ list: brought, kind, onImport, onCancel }: ColumnsQuestionProps) {
  const { columns, entityLabel } = kind
  const [list, setList] = useState(brought)
  const table = useMemo(() => readRecords(list, columns), [list, columns])
  const starts = useMemo(() => possibleStarts(list.lines, columns), [list.lines, columns])
  const open = list.columns.filter(({ key }) => key === '').length
  const isChosen = ({ key }: BulkColumn) => list.columns.some((column) => column.key === key)
  const missing = columns.find(
    (column) => column.required && !column.requiredUnless && !column.default && !isChosen(column),
  )
  const first = table.rows.find(({ mayBeTitle }) => !mayBeTitle)
  const { description } = unreadNote(table)
  const offered = filedColumns(columns).filter(
    (column) => isChosen(column) || column.alsoCalled || !(column.type === 'hidden' || column.type === 'lines'),
  )
  return (
    <>
      <DialogHeader>
        <DialogTitle>What is in your list?</DialogTitle>
        <DialogDescription>
          Say what each column holds. The rows then wait in the grid for you to check.
        </DialogDescription>
      </DialogHeader>
      <Field label={`First ${entityLabel.toLowerCase()}`} className="md:max-w-md">
        <OptionSelect
          value={String(list.start)}
          options={starts.map((at) => ({
            value: String(at),
            label: `${list.lines[at].filter(Boolean).join(', ')}${at === 0 ? ' (no captions above)' : ''}`,
          }))}
          onChange={(start) => setList({ ...list, ...readList(list.lines, columns, Number(start)) })}
        />
      </Field>
      <ul className="grid shrink-0 grid-cols-1 gap-2 md:grid-cols-[repeat(auto-fit,minmax(11rem,1fr))]">
        {list.columns.map((column) => (
          <Column
            key={column.place}
            column={column}
            list={list}
            offered={offered}
            onChoose={(key) => setList(sayColumn(list, column.place, key))}
          />
        ))}
      </ul>
      {description && <p className="text-muted-text">{description}</p>}
      <DialogFooter className="items-center">
        <div role="status" className="min-w-0 flex-1 text-warning-strong max-md:min-w-full">
          {missing && <p>Which column is the {missing.label}?</p>}
          {open > 0 && <p>{countOf(open, 'column')} left to answer</p>}
          {!missing && first && <p className="wrap-anywhere font-medium text-heading">{inWords(first, columns)}</p>}
        </div>
        <Button variant="outline" onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={open > 0 || missing !== undefined || table.rows.length === 0} onClick={() => onImport(table)}>
          Import {countOf(table.rows.length, 'row')}
        </Button>
      </DialogFooter>
    </>
  )
}

interface ColumnProps {
  column: ListColumn
  list: BroughtList
  offered: BulkColumn[]
  onChoose: (key: string) => void
}

/** Stands beside the others as in the file, in as many bands as it takes, and below them on phones. */
function Column({ column, list, offered, onChoose }: ColumnProps) {
  const id = useId()
  const { place, caption, meant, key } = column
  const isOpen = key === ''
  const rival = meant && list.columns.find((other) => other !== column && other.meant === meant && other.key === '')
  return (
    <li
      className={cn(
        'grid min-w-0 content-start gap-1.5 rounded-control border p-3 md:row-span-3 md:grid-rows-subgrid',
        isOpen && 'border-warning-strong/22 bg-warning-soft',
      )}
    >
      <Label htmlFor={id} className="wrap-anywhere">
        {caption}
      </Label>
      <div className={cn('flex min-w-0 gap-x-3 text-table md:flex-col', key === LEFT_OUT && 'text-muted-text')}>
        {list.lines.slice(list.start, list.start + SHOWN).map((line, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines stay where they are
          <span key={at} className="min-w-0 truncate max-md:empty:hidden md:h-5">
            {line[place]}
          </span>
        ))}
      </div>
      <div className="grid content-start gap-1 md:order-first">
        <OptionSelect
          id={id}
          value={key}
          placeholder="Choose"
          aria-describedby={isOpen ? `${id}-why` : undefined}
          options={[
            { value: LEFT_OUT, label: 'Leave out' },
            ...offered.map(({ key: value, label }) => ({ value, label })),
          ]}
          onChange={onChoose}
        />
        {isOpen && (
          <p id={`${id}-why`} className="text-small text-warning-strong">
            {rival ? `${meant.label}? “${rival.caption}” may be it, too.` : 'What is this?'}
          </p>
        )}
      </div>
    </li>
  )
}
