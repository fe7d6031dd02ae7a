/*
 * Shows how many rows can be created and how many need fixes, and starts the creation. The numbers
 * are worked out from the store's state at every render: rows meant as records are split into
 * faulty and ready ones, and only the ready ones count on the button. While a run is on, the hints
 * and the retry button give way to its progress.
 */
import { LoaderCircle } from 'lucide-react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { PageFoot } from '@/ui/form/page-foot'
import { hasErrors, isFilledRow } from './bulk-row'
import { type RowStore, useGrid } from './row-store'

interface CreateBarProps extends Pick<BulkConfig, 'remark'> {
  store: RowStore
  onCreate: () => void
}

export function CreateBar({ store, remark, onCreate }: CreateBarProps) {
  const { rows, isCreating, progress } = useGrid(store, (state) => state)
  // Rows left at their defaults count neither as ready nor as faulty. Of five rows with four
  // filled and one of these faulty, `ready` is 3.
  const filled = rows.filter((row) => isFilledRow(row, store.kind))
  const faulty = filled.filter(hasErrors)
  const ready = filled.length - faulty.length
  // The remark is asked only for rows without issues, and not at all during a run.
  const remarked = !isCreating && remark?.(filled.filter((row) => !hasErrors(row)).map((row) => row.cells))
  const one = faulty.length === 1
  // A "general" error keeps a row from being sent again until `testFailed` is called, so the
  // button is offered as soon as one row has such an error.
  const canRetry = !isCreating && rows.some((row) => row.errors.general)
  return (
    <PageFoot className="gap-3 max-md:flex-wrap md:gap-4">
      <Button size="lg" disabled={ready === 0} loading={isCreating} onClick={onCreate}>
        {isCreating ? 'Creating…' : `Create ${countOf(ready, store.kind.entityLabel.toLowerCase())}`}
      </Button>
      {!isCreating && faulty.length > 0 && (
        <p
          className={cn(
            'flex min-w-0 items-center gap-2 max-md:flex-1 max-md:text-small max-md:text-balance',
            // Two buttons leave no room beside them on a phone.
            canRetry && 'max-md:order-first max-md:basis-full',
          )}
        >
          <Badge variant="destructive" className="shrink-0">
            {faulty.length}
          </Badge>
          {`row${one ? '' : 's'} need${one ? 's' : ''} fixes — kept in the grid`}
        </p>
      )}
      {remarked && <p className="min-w-0 text-muted-text max-md:basis-full max-md:text-small">{remarked}</p>}
      {canRetry && (
        <Button variant="outline" size="sm" onClick={store.testFailed}>
          Try again
        </Button>
      )}
      {progress && (
        <p role="status" className="flex min-w-0 flex-1 items-center gap-2 text-muted-text">
          <LoaderCircle aria-hidden className="size-4 shrink-0 animate-spin" />
          <span className="truncate">{progress}</span>
        </p>
      )}
    </PageFoot>
  )
}
