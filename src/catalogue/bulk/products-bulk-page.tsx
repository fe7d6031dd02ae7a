import { BulkCreateSheet } from '@/customers/bulk/bulk-create-sheet'
import { useProductBulkConfig } from '@/data/products-bulk'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { ProductRowCard } from './product-row-card'

export default function BulkCreateProductsPage() {
  const config = useProductBulkConfig()
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Products', href: '/dashboard/products' }, { label: 'Bulk create' }]}
        title="Bulk create products"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Valid rows are created immediately; invalid rows stay in the grid for you to fix."
      />
      <BulkCreateSheet {...config} Card={ProductRowCard} onAllCreated={() => navigate('/dashboard/products')} />
    </>
  )
}
