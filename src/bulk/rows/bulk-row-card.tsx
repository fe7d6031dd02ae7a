/*
 * Draws one row of the bulk grid as a card whose fields follow from the column definitions. The
 * visible columns are laid out in a grid of up to two columns, and each is handed to the editor
 * for its type: places, lines or a plain cell. Edits go out through updateCell and updateCells,
 * and the changed row comes back as props, so no state is kept here. Messages stand beside their
 * field, or at the foot of the card if no visible field has their key.
 */
import { memo, type ReactNode } from 'react'
import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { cn } from '@/ui/cn'
import { type BulkRow, isFilled } from '../bulk-row'
import { MessageBadge } from '../message-badge'
import { BulkLocationCell } from './bulk-location-cell'
import { CellField } from './cell-field'
import { LinesCell } from './lines-cell'
import { RowCard, type RowCardProps } from './row-card'

const isWide = ({ type }: BulkColumn) => type === 'location' || type === 'lines'

/** The fields that take a whole line: wide ones, and one that would stand alone before a wide one. */
function wholeLines(columns: BulkColumn[]) {
  // Expects the columns without hidden ones, since a hidden one would be counted as taking up half
  // a line.
  const wide = new Set<string>()
  let inLine = 0
  for (const [at, column] of columns.entries()) {
    // An even count means that this field starts a line. With text, text, text, location the third
    // comes at 2 and takes the whole line; with text, text, location the second comes at 1 and
    // fills the line. A last field that stands alone keeps its half.
    const isAlone = inLine % 2 === 0 && at + 1 < columns.length && isWide(columns[at + 1])
    if (isWide(column) || isAlone) {
      wide.add(column.key)
      // Whatever follows a whole line starts a new one, so the count begins again.
      inLine = 0
    } else inLine += 1
  }
  return wide
}

/** What the row is called by: its first filled texts. */
function textsOf({ cells }: BulkRow, columns: BulkColumn[]) {
  // Cells that hold something other than text, such as a list, are passed over.
  const texts = columns
    .filter(({ type }) => type !== 'hidden' && type !== 'location')
    .map(({ key }) => cells[key])
    .filter((value): value is string => typeof value === 'string' && isFilled(value))
  // Title is undefined while no text is filled; the subtitle joins up to three more and may be
  // empty.
  return { title: texts[0], subtitle: texts.slice(1, 4).join(' · ') }
}

/** The card of customers, orders and everything else that is described by its columns alone. */
export const BulkRowCard = memo(function BulkRowCard({ columns, updateCell, updateCells, ...props }: RowCardProps) {
  const { row } = props
  const { cells, errors } = row
  const text = (key: string) => String(cells[key] ?? '')
  const shown = columns.filter(({ type }) => type !== 'hidden')
  const wide = wholeLines(shown)
  // Errors under a key without a visible field, such as "general" or that of a hidden column,
  // would otherwise be lost.
  const others = Object.entries(errors).filter(([key]) => !shown.some((column) => column.key === key))
  return (
    <RowCard {...props} {...textsOf(row, columns)}>
      <div className="grid grid-cols-1 gap-4 p-3 @2xl:grid-cols-2 @2xl:px-4 @2xl:pt-3.5 @2xl:pb-4">
        {shown.map((column) => (
          <div
            key={column.key}
            data-column={column.key}
            className={cn('min-w-0', wide.has(column.key) && '@2xl:col-span-2')}
          >
            {column.type === 'location' && (
              <Group label={column.label} message={errors[column.key]}>
                <BulkLocationCell
                  rowId={row.id}
                  districtId={text('district_id')}
                  upazilaId={text('upazila_id')}
                  district={text('district')}
                  upazila={text('city')}
                  updateCells={updateCells}
                />
              </Group>
            )}
            {column.type === 'lines' && (
              <Group label={column.label} message={errors[column.key]}>
                <LinesCell column={column} row={row} updateCell={updateCell} />
              </Group>
            )}
            {!isWide(column) && (
              <CellField
                column={column}
                rowId={row.id}
                value={cells[column.key]}
                message={errors[column.key]}
                isByAi={row.aiFixed?.[column.key]}
                placeholder={column.placeholder?.(cells)}
                updateCell={updateCell}
              />
            )}
          </div>
        ))}
        {others.length > 0 && (
          <div className="flex flex-wrap gap-1.5 @2xl:col-span-2">
            {others.map(([key, message]) => (
              <MessageBadge key={key}>{message}</MessageBadge>
            ))}
          </div>
        )}
      </div>
    </RowCard>
  )
})

const Group = ({ label, message, children }: { label: string; message?: string; children: ReactNode }) => (
  <fieldset className="grid min-w-0 grid-cols-1 gap-1.5">
    <legend className="mb-1 text-table font-medium text-heading">{label}</legend>
    {children}
    {message && <MessageBadge>{message}</MessageBadge>}
  </fieldset>
)
