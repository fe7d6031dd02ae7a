import { CircleCheck, Package, PackageX, Plus, TrendingDown, Upload } from 'lucide-react'
import { useState } from 'react'
import { type ProductSort, useProducts } from '@/data/catalogue/products'
import { Link, useQueryParams } from '@/lib/navigation'
import { TourStep } from '@/shell/tour/tour-step'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { KpiStrip } from '@/ui/figures/kpi-strip'
import { useListState } from '@/ui/table/list-state'
import { FilterPanel } from './filter-panel'
import { isFiltered, type PanelFilters, PRODUCT_SORT_OPTIONS, readFilters } from './filters'
import { ProductsTable } from './products-table'

const PRODUCT_KPIS = [
  { key: 'total' as const, label: 'Total Products', icon: Package },
  { key: 'active' as const, label: 'Active', icon: CircleCheck },
  { key: 'low_stock' as const, label: 'Low Stock', icon: TrendingDown },
  { key: 'out_of_stock' as const, label: 'Out of Stock', icon: PackageX },
]

const BulkCreate = () => (
  <Button asChild variant="outline">
    <Link href="/dashboard/products/bulk">
      <Upload aria-hidden />
      Bulk Create
    </Link>
  </Button>
)

export default function ProductsPage() {
  const parameters = useQueryParams()
  const [filters, setFilters] = useState(() => readFilters(parameters))
  const [sort, setSort] = useState<ProductSort>()
  const { asked, table, toFirstPage } = useListState()
  const { search, ...page } = asked
  const list = useProducts({ ...filters, q: search, ...page, sort })

  const narrow = (next: PanelFilters) => {
    setFilters(next)
    toFirstPage()
  }
  return (
    <>
      <PageHeader
        title="Products"
        description="Manage your product catalog"
        actions={
          <Can ability="catalog.products.create">
            <BulkCreate />
            <TourStep id="products.new">
              <Button asChild>
                <Link href="/dashboard/products/new">
                  <Plus aria-hidden />
                  Add Product
                </Link>
              </Button>
            </TourStep>
          </Can>
        }
      />
      <KpiStrip kpis={PRODUCT_KPIS} values={list.data?.meta.kpis} />
      <ProductsTable
        {...table(list)}
        sort={{ value: sort ?? null, onChange: (key) => setSort((key as ProductSort | null) ?? undefined) }}
        sortOptions={PRODUCT_SORT_OPTIONS}
        filterPanel={<FilterPanel filters={filters} onChange={narrow} />}
        filterActive={isFiltered(filters)}
        archived={filters.status === 'archived'}
        emptyState={
          <EmptyState
            icon={Package}
            title="No products yet"
            description="Add what you sell one by one, or bring in your list from Excel."
            action={
              <Can ability="catalog.products.create">
                <BulkCreate />
              </Can>
            }
          />
        }
      />
    </>
  )
}
