import { ChevronDown, Sparkles, Trash2 } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import type { BulkCells, BulkColumn } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { type BulkRow, countIssues } from '../bulk-row'
import { MessageBadge } from '../message-badge'

/** What the list gives to the card of a row. */
export interface RowCardProps {
  row: BulkRow
  /** The row's place, from 0. */
  index: number
  isOpen: boolean
  onToggle: (id: string) => void
  columns: BulkColumn[]
  updateCell: (id: string, key: string, value: unknown) => void
  updateCells: (id: string, changes: BulkCells) => void
  removeRow: (id: string) => void
  /** Says that it is a record, though it may be a title. */
  keepRow: (id: string) => void
}

type FrameProps = Pick<RowCardProps, 'row' | 'index' | 'isOpen' | 'onToggle' | 'removeRow' | 'keepRow'> & {
  /** Stands before the title. */
  picture?: ReactNode
  title?: string
  /** Stands in place of the title. */
  untitled?: string
  /** Gives a long title a second line. */
  wraps?: boolean
  subtitle?: string
  /** Stands in the header; pressing it folds nothing. */
  controls?: ReactNode
  children: ReactNode
}

/** The frame of every row's card: a header that folds it, and its body. */
export function RowCard({ row, index, isOpen, onToggle, removeRow, keepRow, ...parts }: FrameProps) {
  const { picture, title, untitled = 'Untitled row', wraps, subtitle, controls, children } = parts
  const body = useId()
  const issues = countIssues(row)
  const mended = Object.keys(row.aiFixed ?? {}).length
  return (
    <Card className="@container">
      <div className="flex min-h-13 flex-wrap items-center gap-2 pr-2 md:gap-3">
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={body}
          onClick={() => onToggle(row.id)}
          className="flex min-w-0 flex-1 items-center gap-2 self-stretch rounded-card py-1.5 pl-2.5 text-left hover:bg-hover md:gap-3 md:pl-3"
        >
          <ChevronDown
            aria-hidden
            className={cn(
              'size-4 shrink-0 text-muted-text transition-[rotate] duration-(--time-press)',
              !isOpen && '-rotate-90',
            )}
          />
          <span
            className={cn(
              'grid h-6 min-w-6 shrink-0 place-items-center rounded-full bg-secondary px-1 text-small font-semibold tabular-nums',
              issues > 0 && 'bg-destructive-soft text-destructive-strong',
            )}
          >
            {index + 1}
          </span>
          {picture}
          <span className="grid min-w-0 flex-1">
            <span
              className={cn(
                wraps ? 'line-clamp-2 text-table leading-4.5' : 'truncate',
                title ? 'font-semibold text-heading' : 'font-medium text-muted-text',
              )}
            >
              {title || untitled}
            </span>
            {subtitle && <span className="truncate text-small text-muted-text">{subtitle}</span>}
          </span>
        </button>
        {controls}
        {mended > 0 && (
          <Badge variant="outline" className="shrink-0">
            <Sparkles aria-hidden />
            {mended} AI
          </Badge>
        )}
        {(issues > 0 || controls) && (
          // Keeps its place beside the controls, so that these stand in columns.
          <span className={cn('flex shrink-0 justify-end', controls && '@[54rem]:min-w-17')}>
            {issues > 0 && <Badge variant="destructive">{countOf(issues, 'issue')}</Badge>}
          </span>
        )}
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label="Remove row"
          className="text-muted-text"
          onClick={() => removeRow(row.id)}
        >
          <Trash2 aria-hidden />
        </Button>
      </div>
      {isOpen && (
        <div id={body} className="border-t">
          {row.mayBeTitle && (
            <div className="flex flex-wrap items-center gap-2 px-3 pt-3 @2xl:px-4">
              <MessageBadge>Is this line of your list a title or a sum?</MessageBadge>
              <Button variant="outline" size="sm" onClick={() => keepRow(row.id)}>
                No, keep it
              </Button>
            </div>
          )}
          {children}
        </div>
      )}
    </Card>
  )
}
