import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { useProductBulkConfig } from '@/data/catalogue/products-bulk'
import { useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { PRODUCT_GUIDELINE_MARKDOWN } from './product-guideline'
import { ProductImportGuideline } from './product-import-guideline'
import { ProductRowCard } from './product-row-card'

const guideline = { Panel: ProductImportGuideline, markdown: PRODUCT_GUIDELINE_MARKDOWN }

export default function BulkCreateProductsPage() {
  const config = useProductBulkConfig()
  // Which columns the grid has depends on the user's rights.
  const isPending = useMe().isPending
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Products', href: '/dashboard/products' }, { label: 'Bulk create' }]}
        title="Bulk create products"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Valid rows are created immediately; invalid rows stay in the grid for you to fix."
      />
      {isPending ? (
        <Skeleton className="h-96" />
      ) : (
        <BulkCreateSheet
          {...config}
          Card={ProductRowCard}
          guideline={guideline}
          onAllCreated={() => navigate('/dashboard/products')}
        />
      )}
    </>
  )
}
