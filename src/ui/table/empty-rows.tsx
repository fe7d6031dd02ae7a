import { Search } from 'lucide-react'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import type { TableState } from './table-state'

/** What stands in place of the rows. In the wide table the list's card frames it, on phones a card of its own. */
export function EmptyRows<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, hasFailed, emptyState, pages, searchesPage } = table
  const { read, what = 'This list' } = props
  return (
    <div className="grid min-h-50 place-items-center rounded-card border *:w-full *:border-0 *:py-8 md:min-h-62 md:border-0 md:*:py-4">
      {hasFailed && read ? (
        <LoadFailed what={what} read={read} className="border-0 py-0" />
      ) : emptyState ? (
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
