/*
 * Shows a brought list column by column and lets somebody say what each one holds before its rows
 * are imported. The dialog owns the working copy of the list; every answer makes a new list
 * through `sayColumns` or `readList`, which comes back down as a prop and is read into a table
 * again. From that table come the sample sentence, the row count and what is finally handed to
 * `onImport`. An empty key means a column is still unanswered, while `LEFT_OUT` is an answer like
 * others, and import stays disabled until no key is empty.
 */
import { useId, useMemo, useState } from 'react'
import type { BulkCells, BulkColumn, BulkConfig } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { plainFigure } from '@/lib/digits'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Label } from '@/ui/base/label'
import { cn } from '@/ui/cn'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { formatExactCurrency, formatPhone } from '@/ui/format'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { DiscardQuestion } from '@/ui/overlay/discard-question'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { type BroughtList, LEFT_OUT, type ListColumn, readList, sayColumns } from './brought-list'
import type { BulkKind } from './bulk-row'
import { HEAD_WITHIN } from './captions'
import { readValue } from './import-rows'
import { type ImportedRow, type ImportedTable, readRecords, unreadNote } from './read-table'
import { filedColumns } from './row-json'

const SHOWN = 4

/** "Napa: Beximco, sells at ৳10.00, cost ৳8.00, 120 in stock", from the columns in their order. */
function inWords(row: ImportedRow, columns: BulkColumn[]) {
  // All cells are read before any is put into words, because a column's `inWords` gets the whole
  // record and may need its neighbours. Missing values become an empty string, which the next step
  // drops.
  const cells: BulkCells = Object.fromEntries(
    columns.map((column) => [column.key, row[column.key] ? readValue(column, row[column.key]) : '']),
  )
  // The first column that has a value becomes the part before the colon, so the order of `columns`
  // decides what heads the sentence.
  const [name, ...others] = columns.flatMap((column) => {
    const value = String(cells[column.key])
    if (value === '') return []
    if (column.type === 'phone') return formatPhone(value)
    // Figures that count things, and text in a number column that is no number, are said as they
    // stand; formatting them as currency would be wrong or impossible.
    const isMoney = column.type === 'number' && !column.counts && !Number.isNaN(Number(value))
    const said = isMoney ? formatExactCurrency(value) : value
    return column.inWords?.(said, cells) ?? said
  })
  return others.length > 0 ? `${name}: ${others.join(', ')}` : name
}

/** How much a record tells: one that owes nothing says nothing of debts, and one piece nothing of what more would cost. */
const countTold = (row: ImportedRow) =>
  Object.values(row).filter((value) => !(Number(plainFigure(String(value))) <= 1)).length

/** The first of the fullest records, which shows what all columns make of it. */
function findTelling({ rows }: ImportedTable) {
  // Possible titles hold a single text and would make a poor sample. If nothing else is left, the
  // result is undefined and no sentence is shown.
  const records = rows.filter(({ mayBeTitle }) => !mayBeTitle)
  // Text that is no number turns into NaN, and NaN <= 1 is false, so the negated test in
  // `countTold` counts it as told. A plain 0 or 1 is not counted.
  const most = records.reduce((count, row) => Math.max(count, countTold(row)), 0)
  // Of equally full records the earliest wins: with counts 2, 4, 4 the second record is taken.
  return records.find((row) => countTold(row) === most)
}

/**
 * `list` is optional because the dialog is rendered before anybody has brought one; the answers
 * are drawn only once there is a list.
 */
interface ColumnsQuestionProps extends OverlayProps, Pick<BulkConfig, 'leftOutNote'> {
  list?: BroughtList
  kind: BulkKind
  onImport: (table: ImportedTable) => void
}

/** Asks whoever brings a list what its columns hold. Closing it asks first once something was answered. */
export function ColumnsQuestion({ open, onOpenChange, list: brought, onImport, ...rest }: ColumnsQuestionProps) {
  // `brought` stays as it came, and `list` carries the answers. Keeping both is what lets the
  // dialog tell whether there is anything to lose.
  const [list, setList] = useState(brought)
  const [isLeaving, setLeaving] = useState(false)
  // The state above takes `brought` at the first mount only, and the sheet keeps this component
  // mounted. Without setting it again, a second list would show the columns and answers of the one
  // before.
  useBeginAtOpening(open, () => setList(brought))
  // Compared by identity, not by content: answering and then choosing the former value again still
  // counts as answered.
  const isAnswered = list !== brought
  // Serves both the dialog's own closing and the Cancel button. A finished import doesn't pass
  // here, since the sheet closes the panel itself, so nobody is asked about discarding answers
  // that were just used.
  const close = () => (isAnswered ? setLeaving(true) : onOpenChange(false))
  return (
    <>
      <Dialog open={open} onOpenChange={close}>
        <DialogContent className="max-w-5xl">
          <DialogHeader>
            <DialogTitle>What is in your list?</DialogTitle>
            <DialogDescription>
              Say what each column holds. The rows then wait in the grid for you to check.
            </DialogDescription>
          </DialogHeader>
          {list && <Answers {...rest} list={list} onAnswer={setList} onImport={onImport} onCancel={close} />}
        </DialogContent>
      </Dialog>
      <UnsavedWork when={open && isAnswered} />
      <DiscardQuestion
        open={isLeaving}
        onOpenChange={setLeaving}
        title="Discard your answers?"
        onDiscard={() => onOpenChange(false)}
      />
    </>
  )
}

interface AnswersProps extends Pick<BulkConfig, 'leftOutNote'> {
  list: BroughtList
  kind: BulkKind
  onAnswer: (list: BroughtList) => void
  onImport: (table: ImportedTable) => void
  onCancel: () => void
}

/** The columns with their answers, and what these make of a record. */
function Answers({ list, kind, leftOutNote, onAnswer, onImport, onCancel }: AnswersProps) {
  const { columns, entityLabel } = kind
  // Where `next` is absent, NaN + 1 equals no index, so the list of possible first records below
  // gets no extra entry from it.
  const { lines, start, next = Number.NaN } = list
  // Reading goes over the whole list, so it is repeated only when an answer has replaced the list
  // or the columns have changed.
  const table = useMemo(() => readRecords(list, columns), [list, columns])
  const telling = useMemo(() => findTelling(table), [table])
  // Offers the top lines by index, plus the present start and the line after `next`, however far
  // down they are. With `HEAD_WITHIN` 10, a start of 14 and `next` 20, the choices are 0 to 10, 14
  // and 21, as far as the list has such lines.
  const starts = [...lines.keys()].filter((at) => at <= HEAD_WITHIN || at === start || at === next + 1)
  const open = list.columns.filter(({ key }) => key === '')
  const isChosen = ({ key }: BulkColumn) => list.columns.some((column) => column.key === key)
  // A required column with a default is not missed, since its rows can do without a value from the
  // list.
  const missing = columns.filter((column) => column.required && !column.default && !isChosen(column))
  // Only a missing column without `requiredUnless` blocks the import and hides the sample. One
  // that has it still prompts the question in the footer, but the rows may come in without it.
  const isNameless = missing.some(({ requiredUnless }) => !requiredUnless)
  // What may be a price, a stock or a debt is not left out unseen. Without captions, that may be any of them.
  const mayLeaveOthers =
    Object.keys(list.said).length > 0 && missing.length === 0 && open.every(({ mayBe }) => mayBe.every(isChosen))
  const { description } = unreadNote(table)
  // Hidden and `lines` columns are offered only if they have other names or are chosen already.
  // Dropping a chosen one would leave its select with a value that is not among the options.
  const offered = filedColumns(columns).filter(
    (column) => isChosen(column) || column.alsoCalled || !(column.type === 'hidden' || column.type === 'lines'),
  )
  // Answers are keyed by the column's place in the file, so one call can carry a single choice or,
  // as when leaving out the others, several at once.
  const say = (answers: BroughtList['said']) => onAnswer(sayColumns(list, columns, answers))
  return (
    <>
      <Field label={`First ${entityLabel.toLowerCase()}`} className="md:max-w-md">
        <OptionSelect
          value={String(start)}
          options={starts.map((at) => ({
            value: String(at),
            label: `${lines[at].filter(Boolean).join(', ')}${at === 0 ? ' (no captions above)' : ''}`,
          }))}
          onChange={(at) => onAnswer(readList(list, columns, list.said, Number(at)))}
        />
      </Field>
      <ul className="grid shrink-0 grid-cols-1 gap-2 md:grid-cols-[repeat(auto-fit,minmax(11rem,1fr))]">
        {list.columns.map((column) => (
          <Column
            key={column.place}
            column={column}
            list={list}
            offered={offered}
            onChoose={(key) => say({ [column.place]: key })}
          />
        ))}
      </ul>
      {description && <p className="text-muted-text">{description}</p>}
      <DialogFooter className="items-center">
        <div role="status" className="min-w-0 flex-1 text-warning-strong max-md:min-w-full">
          {missing.length > 0 && <p>Which column is the {missing[0].label}?</p>}
          {open.length > 0 && (
            <p>
              {countOf(open.length, 'column')} left to answer{' '}
              {mayLeaveOthers && (
                <Button
                  variant="link"
                  size="sm"
                  className="ml-2"
                  onClick={() => say(Object.fromEntries(open.map(({ place }) => [place, LEFT_OUT])))}
                >
                  Leave the others out
                </Button>
              )}
            </p>
          )}
          {!isNameless && telling && (
            <p className="wrap-anywhere font-medium text-heading">{inWords(telling, columns)}</p>
          )}
          {list.columns.some(({ key, hasAmounts }) => key === LEFT_OUT && hasAmounts) && <p>{leftOutNote}</p>}
        </div>
        <Button variant="outline" onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={open.length > 0 || isNameless || table.rows.length === 0} onClick={() => onImport(table)}>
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
  // Ties the label to the select, and the select to the reason shown under it while the column is
  // open.
  const id = useId()
  const { place, caption, key } = column
  const isOpen = key === ''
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
        {list.records.slice(0, SHOWN).map((line, at) => (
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
            {whyOpen(column, list)}
          </p>
        )}
      </div>
    </li>
  )
}

/** "Selling Price? “MRP” may be it, too." */
function whyOpen(column: ListColumn, { columns }: BroughtList) {
  // Candidates that another column has taken already are dropped first. If a column may be price
  // or cost and cost is taken, price alone remains and is named; with none or several left, there
  // is nothing definite to suggest.
  const [meant, ...others] = column.mayBe.filter(({ key }) => columns.every((other) => other.key !== key))
  if (!meant || others.length > 0) return 'What is this?'
  // A rival must be unanswered itself, and only the first one is named. `includes` compares
  // objects, so the candidates of all columns have to be the same column objects, not copies.
  const rival = columns.find((other) => other !== column && !other.key && other.mayBe.includes(meant))
  return `${meant.label}?${rival ? ` “${rival.caption}” may be it, too.` : ''}`
}
