import { ChevronLeft, ChevronRight, ChevronsLeft, ChevronsRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { SkeletonText } from '@/ui/base/skeleton'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { countText } from './labels'
import { pageNumbers } from './rows'
import type { TableState } from './table-state'

export const Footer = <Row,>({ table }: { table: TableState<Row> }) => (
  <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2 pt-3 text-table text-muted-text md:border-t md:px-3 md:py-2.5">
    <Showing table={table} />
    <div className="flex items-center gap-4 max-sm:w-full">
      <SizePicker table={table} />
      <PageNavigation table={table} />
    </div>
  </div>
)

function Showing<Row>({ table }: { table: TableState<Row> }) {
  const { labels, pages, found, hasFailed, isLoading, searchesPage } = table
  const { before, total } = pages
  const figure = (number: number) => <b className="font-semibold text-heading tabular-nums">{countText(number)}</b>
  if (hasFailed) return <p>{labels.showingNothing}</p>
  if (isLoading && total === 0)
    return (
      <p aria-live="polite">
        <SkeletonText className="w-32" />
      </p>
    )
  return (
    <p aria-live="polite">
      {labels.showing(figure(total && before + 1), figure(pages.last), figure(total))}
      {searchesPage && found.length > 0 && <> · {labels.onlyThisPage(pages.count)}</>}
    </p>
  )
}

const SIZES = [10, 20, 50, 100]

function SizePicker<Row>({ table: { props, labels, pages } }: { table: TableState<Row> }) {
  const sizes = props.manualPagination?.pageSizeOptions ?? SIZES
  if (!sizes) return null
  return (
    <div className="hidden items-center gap-2 sm:flex">
      {labels.rows}
      <Select clearable={false} value={String(pages.size)} onValueChange={(size) => pages.resize(Number(size))}>
        <SelectTrigger aria-label={labels.rows} className="w-18 [&_button]:h-control-small [&_button]:text-table">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {sizes.map((size) => (
            <SelectItem key={size} value={String(size)}>
              {String(size)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}

function PageNavigation<Row>({ table: { labels, pages } }: { table: TableState<Row> }) {
  const { index, count } = pages
  const step = (name: string, to: number, icon: ReactNode) => (
    <PageButton label={name} disabled={to < 0 || to >= count || to === index} onClick={() => pages.turnTo(to)}>
      {icon}
    </PageButton>
  )
  return (
    // No landmark: a page may hold several lists.
    <fieldset aria-label={labels.pagination} className="flex items-center gap-0.5 max-sm:w-full max-sm:justify-center">
      {step(labels.firstPage, 0, <ChevronsLeft aria-hidden />)}
      {step(labels.previousPage, index - 1, <ChevronLeft aria-hidden />)}
      {pageNumbers(index + 1, count).map((number, position) =>
        number === null ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a gap is known by its place
          <span key={`gap ${position}`} className="px-1">
            …
          </span>
        ) : (
          <PageButton
            key={number}
            label={labels.page(number)}
            isCurrent={number === index + 1}
            onClick={() => pages.turnTo(number - 1)}
          >
            {number}
          </PageButton>
        ),
      )}
      {step(labels.nextPage, index + 1, <ChevronRight aria-hidden />)}
      {step(labels.lastPage, count - 1, <ChevronsRight aria-hidden />)}
    </fieldset>
  )
}

interface PageButtonProps {
  label: string
  isCurrent?: boolean
  disabled?: boolean
  onClick: () => void
  children: ReactNode
}

/** A square that gives way on narrow phones, where eleven of them share a line. */
const PageButton = ({ label, isCurrent, ...props }: PageButtonProps) => (
  <Button
    {...props}
    variant={isCurrent ? 'solid' : 'ghost'}
    size="icon-sm"
    aria-label={label}
    aria-current={isCurrent && 'page'}
    className="min-w-0 shrink text-table tabular-nums"
  />
)
