import { ClipboardList, Printer } from 'lucide-react'
import { useMemo } from 'react'
import { barcodesAddress } from '@/catalogue/addresses'
import { type Product, type ProductBulkAction, productType, useBulkProducts } from '@/data/catalogue/products'
import { navigate } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { columnId } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useKeys } from '@/ui/table/keys'
import type { DataTableProps } from '@/ui/table/table-props'
import { productColumns, productExportFields } from './columns'
import { DeleteQuestion, DuplicateQuestion, StatusQuestion } from './product-questions'
import { ProductQuickViewSheet } from './product-quick-view-sheet'
import type { ProductTask, Subject } from './product-task'
import { VariantBar } from './variant-bar'
import { VariantMobileList } from './variant-mobile-list'
import { VariantSubRows } from './variant-sub-rows'

const loadPrice = () => import('./update-price-dialog')
const loadStock = () => import('@/catalogue/product-form/quick-stock-adjustment')
const loadSkus = () => import('./product-skus-dialog')

interface ProductsTableProps extends Omit<DataTableProps<Product>, 'columns'> {
  /** The list shows deleted products. */
  archived: boolean
}

/** The products of a page with everything that can be done with them there. */
export function ProductsTable({ archived, ...list }: ProductsTableProps) {
  const isNarrow = useIsMobile()
  const { row: subject, show, panel } = useOpenRecord<Subject, ProductTask>()
  const skus = useOpenRecord<Product[], 'skus'>()
  const variants = useKeys()
  const bulk = useBulkProducts()
  const columns = useMemo(() => productColumns({ isNarrow, archived, onTask: show }), [isNarrow, archived, show])
  const variantsOf = (product: Product) => ({
    product,
    selected: variants.keys,
    onSelect: variants.toggle,
    onTask: show,
  })
  const change = (ids: number[], action: ProductBulkAction) => bulk.mutateAsync({ ids, action })
  return (
    <>
      {variants.keys.size > 0 && <VariantBar selected={variants.keys} onClear={variants.clear} />}
      <DataTable
        {...list}
        columns={columns}
        what="Products"
        searchPlaceholder="Search products…"
        exportName="products"
        exportFields={productExportFields}
        getRowCanExpand={(product) => productType(product) === 'variable' && product.variants.length > 0}
        renderSubRows={(product, shown) => (
          <VariantSubRows
            {...variantsOf(product)}
            columns={columns.filter((column) => shown.includes(columnId(column)))}
          />
        )}
        renderMobileSubRow={(product) => <VariantMobileList {...variantsOf(product)} />}
        onBulkStatus={(ids, active) => change(ids, active ? 'activate' : 'deactivate')}
        onBulkDelete={(ids) => change(ids, 'delete')}
        bulkActions={({ ids, busy }) => (
          <>
            <Button
              variant="ghost"
              size="sm"
              disabled={busy}
              onClick={() =>
                skus.show(
                  'skus',
                  list.data?.filter(({ id }) => ids.includes(id)),
                )
              }
            >
              <ClipboardList aria-hidden />
              Copy SKUs
            </Button>
            <Button
              variant="ghost"
              size="sm"
              disabled={busy}
              onClick={() => navigate(barcodesAddress({ products: ids, variants: [...variants.keys] }))}
            >
              <Printer aria-hidden />
              Print barcodes
            </Button>
          </>
        )}
      />
      <OnDemand load={loadSkus} {...skus.panel('skus')} products={skus.row ?? []} />
      {subject && (
        <>
          <ProductQuickViewSheet {...panel('view')} product={subject.product} />
          <OnDemand load={loadPrice} {...panel('price')} {...subject} />
          <OnDemand
            load={loadStock}
            {...panel('stock')}
            product={subject.product}
            initialVariantId={subject.variant?.id}
          />
          <StatusQuestion {...panel('status')} {...subject} />
          <DuplicateQuestion {...panel('duplicate')} {...subject} />
          <DeleteQuestion {...panel('delete')} {...subject} />
        </>
      )}
    </>
  )
}
