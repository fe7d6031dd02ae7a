import { CircleCheck, CircleSlash, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { ExportMenu } from './export-menu'
import type { TableState } from './table-state'

/** Stays in view while the list scrolls, so that what is selected can be worked on from anywhere. */
export function BulkBar<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, selection } = table
  const { ids, isBusy, run } = selection
  const { onBulkStatus, onBulkDelete } = props
  return (
    <div className="rounded-control bg-primary-soft">
      <div
        className={cn(
          'flex items-center gap-1.5 overflow-x-auto p-1.5 pl-3.5',
          // The bar is their frame: whatever button a list adds has none of its own.
          'text-primary-strong [scrollbar-width:none] [&_button]:border-transparent [&_button]:bg-transparent [&_button]:text-inherit',
        )}
      >
        <span className="order-first mr-2 font-semibold whitespace-nowrap" aria-live="polite">
          {labels.selected(selection.rows.length)}
        </span>
        <ExportMenu table={table} variant="ghost" align="start" />
        {onBulkStatus && (
          <>
            <Button variant="ghost" size="sm" disabled={isBusy} onClick={() => run(() => onBulkStatus(ids, true))}>
              <CircleCheck aria-hidden />
              {labels.activate}
            </Button>
            <Button variant="ghost" size="sm" disabled={isBusy} onClick={() => run(() => onBulkStatus(ids, false))}>
              <CircleSlash aria-hidden />
              {labels.deactivate}
            </Button>
          </>
        )}
        {props.bulkActions?.({ ids, busy: isBusy, run })}
        {onBulkDelete && <BulkDelete table={table} onDelete={(attempt) => run(() => onBulkDelete(ids, attempt))} />}
      </div>
      <p aria-live="polite" className="px-3.5 text-small text-warning-strong not-empty:pb-1.5">
        {selection.gone > 0 && `${selection.gone} no longer on this page`}
      </p>
    </div>
  )
}

interface BulkDeleteProps<Row> {
  table: TableState<Row>
  onDelete: (attempt: number) => Promise<boolean>
}

function BulkDelete<Row>({ table: { labels, selection, props }, onDelete }: BulkDeleteProps<Row>) {
  const [isAsking, setAsking] = useState(false)
  const [attempt, setAttempt] = useState(0)
  return (
    <>
      <Button
        variant="ghost"
        size="sm"
        className="ml-auto text-destructive!"
        disabled={selection.isBusy}
        onClick={() => {
          setAsking(true)
          setAttempt(Date.now())
        }}
      >
        <Trash2 aria-hidden />
        {labels.delete}
      </Button>
      <ConfirmDialog
        open={isAsking && selection.rows.length > 0}
        onOpenChange={(open) => selection.isBusy || setAsking(open)}
        title={labels.deleteTitle(selection.rows.length)}
        description={[props.deleteWarning?.(selection.rows.map(({ row }) => row)), labels.deleteDescription]
          .filter(Boolean)
          .join(' ')}
        confirmLabel={labels.delete}
        cancelLabel={labels.cancel}
        loading={selection.isBusy}
        onConfirm={async () => (await onDelete(attempt)) && setAsking(false)}
      />
    </>
  )
}
