import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import {
  type CycleCount,
  useCompleteCycleCount,
  useCycleCount,
  useSaveCycleCountCounts,
} from '@/data/inventory/cycle-counts'
import { goodsText } from '@/inventory/goods/goods-names'
import { useCan } from '@/lib/me'
import { useRouteId } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { PageFoot } from '@/ui/form/page-foot'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import { DataTable } from '@/ui/table/data-table'
import { COUNTS } from './count-address'
import { countColumns } from './count-columns'
import { missedBy, toCounts, useCountEdits } from './count-draft'
import { CycleCountStatusBadge } from './cycle-count-status-badge'

const header = (count?: CycleCount) => ({
  breadcrumbs: [
    { label: 'Inventory', href: '/dashboard/inventory' },
    { label: 'Cycle Counts', href: COUNTS },
    { label: count?.reference_number ?? 'Count' },
  ],
})

export default function CycleCountDetailPage() {
  const id = useRouteId()
  const read = useCycleCount(id)
  return (
    <>
      {!read.data && <PageHeader title="Cycle Count" {...header()} />}
      <RecordPage
        id={id}
        read={read}
        what="The count"
        missing={{
          title: 'Cycle count not found',
          description: 'This count may have been deleted or you do not have access to it.',
          list: { label: 'Cycle Counts', href: COUNTS },
        }}
        skeleton={<Skeleton className="h-96" />}
      >
        {({ data: count }) => <Count key={count.id} count={count} />}
      </RecordPage>
    </>
  )
}

function Count({ count }: { count: CycleCount }) {
  const { edits, type, forget } = useCountEdits()
  const [isAsking, setAsking] = useState(false)
  const save = useSaveCycleCountCounts(count.id)
  const complete = useCompleteCycleCount(count.id)
  const isNarrow = useIsMobile()
  const isOpen = useCan()('inventory.update') && count.status === 'counting'
  const hasEdits = Object.keys(edits).length > 0
  const missed = missedBy(count, edits)

  const scanned = count.items?.find((item) => isBarcode(edits[item.id]?.text ?? ''))
  /** Nothing is sent while a barcode stands for a quantity. It may be on another page of the table. */
  const unlessScanned = (go: () => unknown) => () =>
    scanned ? toast.error(goodsText(scanned), { description: BARCODE_TYPED }) : go()

  const table = useRef<HTMLDivElement>(null)
  /** Whoever has typed the last figure of a page goes on with the next page. */
  const turnPage = () => {
    const button = table.current?.querySelector<HTMLButtonElement>('[aria-label="Next page"]:enabled')
    if (!button) return
    flushSync(() => button.click())
    table.current?.querySelector<HTMLInputElement>('input:not([type="search"])')?.focus()
  }

  const store = async () => {
    await save.mutateAsync(() => toCounts(edits))
    forget(edits)
  }
  const finish = async () => {
    if (hasEdits) await store()
    await complete.mutateAsync()
    setAsking(false)
  }
  // What went wrong has been said by then.
  const quietly = (work: () => Promise<unknown>) => () => work().catch(() => {})

  const actions = (
    <>
      <Button variant="outline" loading={save.isResting} onClick={unlessScanned(quietly(store))}>
        {save.isResting ? 'Saving…' : 'Save counts'}
      </Button>
      <Button loading={complete.isPending} onClick={unlessScanned(() => setAsking(true))}>
        {complete.isPending ? 'Completing…' : 'Complete count'}
      </Button>
    </>
  )
  return (
    <>
      <UnsavedWork when={isOpen ? hasEdits : missed.length > 0} />
      <PageHeader
        {...header(count)}
        title={
          <span className="flex flex-wrap items-center gap-2">
            {count.reference_number}
            <CycleCountStatusBadge status={count.status} />
          </span>
        }
        description={count.warehouse?.name}
        actions={isOpen && !isNarrow && actions}
      />
      {isOpen && (
        <p className="mb-3 text-table text-muted-text">
          Count all that lies on the shelves, also what is ordered. Leave out parcels booked with a courier.
        </p>
      )}
      {missed.length > 0 && (
        <Alert variant="warning" className="mb-3">
          This count was {count.status} meanwhile.{' '}
          {missed.length === 1 ? 'Your figure is' : `Your ${missed.length} figures are`} not in it. Enter{' '}
          {missed.length === 1 ? 'it' : 'them'} in a new count.
        </Alert>
      )}
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the fields inside */}
      <div ref={table} onKeyDown={(event) => nextOnEnter(event, turnPage)}>
        <DataTable
          columns={countColumns(isNarrow, isOpen ? { edits, onType: type } : undefined)}
          data={missed.length > 0 ? missed : (count.items ?? [])}
          what="The lines of this count"
          selectable={false}
          searchPlaceholder="Search products…"
          exportName={`cycle-count-${count.id}`}
        />
      </div>
      {isOpen && isNarrow && <PageFoot className="mt-4 *:flex-1">{actions}</PageFoot>}
      <ConfirmDialog
        open={isOpen && isAsking}
        onOpenChange={setAsking}
        title="Complete cycle count?"
        description="All non-zero variances will be applied as stock adjustments to the append-only ledger. This cannot be undone. Lines without a count stay as they are."
        confirmLabel="Apply adjustments"
        variant="default"
        loading={save.isPending || complete.isPending}
        onConfirm={quietly(finish)}
      />
    </>
  )
}
