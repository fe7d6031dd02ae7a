import { Search } from 'lucide-react'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import type { TableState } from './table-state'

/** What stands in place of the rows. The card already frames it. */
export function EmptyRows<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, hasFailed, isEmpty, pages, searchesPage } = table
  const { read, what = 'This list', emptyState } = props
  return (
    <div className="grid min-h-62 place-items-center *:w-full *:border-0 *:py-4">
      {hasFailed && read ? (
        <LoadFailed what={what} read={read} className="border-0 py-0" />
      ) : isEmpty && emptyState ? (
        emptyState
      ) : (
        <EmptyState
          icon={Search}
          title={labels.noResults}
          description={searchesPage ? labels.onlyThisPage(pages.count) : undefined}
        />
      )}
    </div>
  )
}
