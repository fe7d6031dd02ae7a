import { useQueryClient } from '@tanstack/react-query'
import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { type BulkCells, createInBatches, onLocation, useBulkDraftKey } from '@/data/bulk/bulk-entry'
import { useProducts } from '@/data/catalogue/products'
import { exampleSkus } from '@/data/catalogue/sku-options'
import { SALES } from '@/data/orders/orders'
import { reload } from '@/data/query'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { freeDeliveries, ORDER_COLUMNS } from './order-columns'
import { orderExamples } from './order-examples'

const BATCH = 25

export default function BulkCreateOrdersPage() {
  const cache = useQueryClient()
  const draftKey = useBulkDraftKey('orders')
  const products = useProducts({ status: 'active', per_page: 20 })

  const create = async (rows: BulkCells[]) => {
    const { created, errors } = await createInBatches('/v1/sales/orders/bulk', rows, BATCH)
    if (created.length > 0) void reload(cache, [...SALES, ['customers']])
    return { created, errors: errors.map(onLocation) }
  }
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Bulk create' }]}
        title="Bulk create orders"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Customers are matched on phone (or created), and prices come from the catalog unless a row overrides them."
      />
      <BulkCreateSheet
        {...orderExamples(exampleSkus(products.data?.data))}
        entityLabel="Order"
        columns={ORDER_COLUMNS}
        draftKey={draftKey}
        remark={freeDeliveries}
        bulkCreate={create}
        onAllCreated={() => navigate('/dashboard/orders')}
      />
    </>
  )
}
