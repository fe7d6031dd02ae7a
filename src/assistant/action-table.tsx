import type { ActionTable } from '@/data/assistant/assistant'
import { Checkbox } from '@/ui/base/checkbox'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { each } from '@/ui/each'
import { useIsMobile } from '@/ui/media-query'
import { type ActionChoice, isFigures } from './action-choice'

interface ActionRowsProps {
  table: ActionTable
  choice: ActionChoice
  busy: boolean
}

/** The rows that an action would change: left out by their check box, corrected in place. */
export function ActionRows({ table, choice, busy }: ActionRowsProps) {
  const { canChoose, count, total, toggleAll } = choice
  const Rows = useIsMobile() ? RowCards : RowTable
  return (
    <section>
      {canChoose && (
        <div className="flex min-h-9 flex-wrap items-center gap-x-2.5 border-b pb-1">
          <RowCheckbox
            label="Select every row"
            checked={count === total}
            mixed={count > 0 && count < total}
            disabled={busy}
            onChange={toggleAll}
          />
          <span className="font-medium text-heading">
            {count} of {total} selected
          </span>
          <span className="ml-auto text-small text-muted-text">Untick a row to leave it out</span>
        </div>
      )}
      <Rows table={table} choice={choice} busy={busy} />
    </section>
  )
}

const RowTable = ({ table, choice, busy }: ActionRowsProps) => {
  const { columns, rows } = table
  return (
    <div className="-mx-1 overflow-x-auto">
      <table className="w-full text-table">
        <thead>
          <tr className="border-b border-border-strong text-small text-muted-text">
            {choice.canChoose && <td className="w-8" />}
            {columns.map((column) => (
              <th
                key={column}
                scope="col"
                className={cn(
                  'h-9 px-1 text-left font-medium whitespace-nowrap',
                  choice.isEditable(column) && 'px-4',
                  isFigures(table, column) && 'w-28 text-right',
                )}
              >
                {column}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {each(rows, (_, position) => (
            <tr className="border-b last:border-b-0">
              {choice.canChoose && (
                <td className="w-8 pl-1">
                  <RowChoice {...{ choice, position, busy }} />
                </td>
              )}
              {columns.map((column) => (
                <td key={column} className={cn('px-1 py-1.5', isFigures(table, column) && 'text-right tabular-nums')}>
                  <Cell {...{ table, choice, position, column, busy }} />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  )
}

const RowCards = ({ table, choice, busy }: ActionRowsProps) => (
  <ul>
    {each(table.rows, (_, position) => (
      <li className="grid gap-2 border-b py-3 last:border-b-0">
        <p className="flex items-center gap-2.5 font-medium text-heading">
          {choice.canChoose && <RowChoice {...{ choice, position, busy }} />}
          Row {position + 1}
        </p>
        {table.columns.map((column) => (
          <div key={column} className="grid grid-cols-[5.5rem_minmax(0,1fr)] items-center gap-2">
            <span className="text-small font-medium tracking-wide text-muted-text uppercase">{column}</span>
            <Cell {...{ table, choice, position, column, busy }} />
          </div>
        ))}
      </li>
    ))}
  </ul>
)

interface RowProps {
  choice: ActionChoice
  position: number
  busy: boolean
}

const RowChoice = ({ choice, position, busy }: RowProps) => (
  <RowCheckbox
    label={`Include row ${position + 1}`}
    checked={choice.isIncluded(position)}
    disabled={busy}
    onChange={() => choice.toggle(position)}
  />
)

function Cell({ table, choice, position, column, busy }: RowProps & { table: ActionTable; column: string }) {
  const isOut = !choice.isIncluded(position)
  const text = choice.textOf(position, column)
  if (!choice.isEditable(column)) return <span className={isOut ? 'text-muted-text' : 'text-heading'}>{text}</span>
  return (
    <Input
      aria-label={`${column}, row ${position + 1}`}
      value={text}
      disabled={busy || isOut}
      onChange={(event) => choice.correct(position, column, event.target.value)}
      className={cn('md:h-control-small md:text-table', isFigures(table, column) && 'text-right tabular-nums')}
    />
  )
}

interface RowCheckboxProps {
  checked: boolean
  /** Some of what it stands for, but not all. */
  mixed?: boolean
  label: string
  disabled?: boolean
  onChange: (checked: boolean) => void
}

const RowCheckbox = ({ checked, mixed = false, label, disabled, onChange }: RowCheckboxProps) => (
  <Checkbox
    aria-label={label}
    disabled={disabled}
    checked={mixed ? 'indeterminate' : checked}
    onCheckedChange={(next) => onChange(next === true)}
  />
)
