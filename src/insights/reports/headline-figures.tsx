import { useFinancialSummary, useInventorySummary, useSalesSummary } from '@/data/insights/reports'
import { isForbidden } from '@/lib/api'
import { LoadFailed } from '@/ui/base/load-failed'
import { joinReads } from '@/ui/base/part-read'
import { formatCurrency, useFormatConfig } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { SalesNote } from '../sales-note'
import { FigureCards } from './figure-cards'

/** How the shop stands, above the list of all reports. What the user may not see is left out. */
export function HeadlineFigures() {
  useFormatConfig()
  const sales = useSalesSummary()
  const stock = useInventorySummary()
  const books = useFinancialSummary()
  const figures = [
    { key: 'orders', label: 'Orders', read: sales, value: sales.data && countText(sales.data.orders_count) },
    { key: 'sales', label: 'Sales value', read: sales, value: sales.data && formatCurrency(sales.data.sales_value) },
    { key: 'stock', label: 'Stock on hand', read: stock, value: stock.data && countText(stock.data.total_on_hand) },
    { key: 'net', label: 'Net income', read: books, value: books.data && formatCurrency(books.data.net) },
  ].filter(({ read }) => !isForbidden(read.error))
  const reads = joinReads(...[sales, stock, books].filter((read) => !isForbidden(read.error)))
  return (
    <>
      {reads.isLoadingError && <LoadFailed form="notice" what="Some figures" read={reads} />}
      {figures.length > 0 && (
        <div className="grid gap-2">
          <FigureCards figures={figures.map(({ read, ...figure }) => ({ ...figure, isLoading: read.isPending }))} />
          {!isForbidden(sales.error) && <SalesNote className="text-small text-muted-text" />}
        </div>
      )}
    </>
  )
}
