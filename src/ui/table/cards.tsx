import { Fragment, type ReactNode, useId } from 'react'
import { behindClass } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { EmptyRows } from './empty-rows'
import { RowCard } from './row-card'
import { groupStarts } from './rows'
import { SelectBox } from './select-box'
import type { TableState } from './table-state'

const PLACEHOLDERS = ['1', '2', '3', '4']

/** The list below 768 px: one card per row. */
export function Cards<Row>({ table }: { table: TableState<Row> }) {
  const { pages, isLoading } = table
  return (
    <>
      {!table.emptyState && <ResultsBar table={table} />}
      {isLoading ? (
        <div className="grid gap-2.5">
          {PLACEHOLDERS.map((key) => (
            <div key={key} className="grid gap-2 rounded-card border p-3">
              <Skeleton className="h-5 w-2/3" />
              <Skeleton className="h-4 w-1/3" />
            </div>
          ))}
        </div>
      ) : pages.rows.length === 0 ? (
        <EmptyRows table={table} />
      ) : (
        <CardList table={table} />
      )}
    </>
  )
}

function ResultsBar<Row>({ table: { labels, pages, selection, isLoading, hasFailed } }: { table: TableState<Row> }) {
  const pageBox = useId()
  const isCounted = !hasFailed && !(isLoading && pages.total === 0)
  return (
    <div className="flex min-h-control items-center justify-between text-table text-muted-text">
      <p aria-live="polite" className="[&_b]:font-semibold [&_b]:text-heading">
        {isCounted && labels.results(pages.total)}
      </p>
      {selection.isEnabled && (
        <label htmlFor={pageBox} className="flex items-center">
          <SelectBox
            id={pageBox}
            label={labels.selectPage}
            checked={selection.ofPage(pages.rows)}
            disabled={pages.rows.length === 0}
            onToggle={() => selection.togglePage(pages.rows)}
          />
          {labels.selectPage}
        </label>
      )}
    </div>
  )
}

function CardList<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, columns, pages, selection, expanded, detailed, isBehind } = table
  const { groupBy, renderGroupHeader, renderRowSwipeActions, renderMobileSubRow, getRowCanExpand } = props
  const groups = groupBy && renderGroupHeader && groupStarts(pages.rows, groupBy, pages.all)
  return (
    <ul className={cn('grid gap-2.5', isBehind && behindClass)}>
      {pages.rows.map(({ key, row }) => {
        const group = groups?.get(key)
        const canOpen = renderMobileSubRow !== undefined && getRowCanExpand?.(row) === true
        const isOpen = expanded.keys.has(key)
        return (
          <Fragment key={key}>
            {group && (
              <li className="rounded-control bg-muted px-3 py-2">{renderGroupHeader?.(group.key, group.rows)}</li>
            )}
            <li className="min-w-0">
              <Swipe actions={renderRowSwipeActions?.(row)}>
                <RowCard
                  rowKey={key}
                  row={row}
                  columns={columns}
                  labels={labels}
                  headerMode={props.mobileHeaderMode ?? 'custom'}
                  isSelected={selection.keys.has(key)}
                  onSelect={selection.isEnabled ? selection.toggle : undefined}
                  isDetailed={detailed.keys.has(key)}
                  onDetail={detailed.toggle}
                  isOpen={isOpen}
                  canOpen={canOpen}
                  onOpen={expanded.toggle}
                />
              </Swipe>
              {canOpen && isOpen && <div className="mx-3 rounded-b-card bg-muted p-3">{renderMobileSubRow?.(row)}</div>}
            </li>
          </Fragment>
        )
      })}
    </ul>
  )
}

/** A card that a swipe to the left moves aside, to show what can be done with its row. */
function Swipe({ actions, children }: { actions: ReactNode; children: ReactNode }) {
  if (!actions) return children
  return (
    <div className="flex snap-x snap-mandatory overflow-x-auto [scrollbar-width:none]">
      <div className="w-full shrink-0 snap-start">{children}</div>
      <div className="ml-2 flex shrink-0 snap-end items-center border-l pl-2">{actions}</div>
    </div>
  )
}
