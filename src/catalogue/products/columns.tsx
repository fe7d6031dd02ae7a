import { ProductPriceText, sellingPrice } from '@/catalogue/product-price'
import type { Product } from '@/data/catalogue/products'
import { Badge } from '@/ui/base/badge'
import { Switch } from '@/ui/base/switch'
import { Absent, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { ProductStockBadge, SkuWithCopy } from './cells'
import { ProductActions } from './product-actions'
import { ProductCardHead, ProductCell } from './product-cell'
import type { StartTask } from './product-task'

interface ColumnContext {
  isNarrow: boolean
  archived: boolean
  onTask: StartTask
}

/** All of them fit beside the open sidebar of a small laptop. */
const close = 'px-[0.4375rem]'
/** On smaller screens they stand below the name, or price and stock would find no room. */
const short = `${close} min-w-19 max-w-21 whitespace-normal wrap-break-word max-xl:hidden`

export const productColumns = ({ isNarrow, archived, onTask }: ColumnContext): Column<Product>[] => [
  {
    id: 'product',
    header: 'Product',
    cell: (product) => (isNarrow ? <ProductCardHead product={product} /> : <ProductCell product={product} />),
    className: close,
    meta: { exportValue: ({ name }) => name },
  },
  {
    id: 'sku',
    header: 'SKU',
    cell: ({ sku }) => <SkuWithCopy sku={sku} />,
    className: close,
  },
  {
    id: 'category',
    header: 'Category',
    cell: ({ category }) => category?.name ?? <Absent />,
    className: short,
    meta: { exportValue: ({ category }) => category?.name },
  },
  {
    id: 'brand',
    header: 'Brand',
    cell: ({ brand }) => (brand ? <Badge variant="info">{brand.name}</Badge> : <Absent />),
    className: short,
    meta: { exportValue: ({ brand }) => brand?.name },
  },
  {
    id: 'price',
    header: 'Price',
    align: 'right',
    isAmount: true,
    cell: (product) => <ProductPriceText product={product} className="grid" />,
    className: close,
    meta: { hideInMobileCard: true, exportValue: (product) => sellingPrice(product).price },
  },
  {
    id: 'stock',
    header: 'Stock',
    align: 'right',
    cell: (product) => <ProductStockBadge product={product} />,
    className: close,
  },
  {
    id: 'sold',
    header: 'Sold',
    align: 'right',
    cell: ({ total_sold }) => (
      <span className="grid max-md:block">
        {total_sold ?? 0} <span className="text-small text-muted-text">Units</span>
      </span>
    ),
    className: close,
    meta: { exportValue: ({ total_sold }) => total_sold ?? 0 },
  },
  {
    id: 'status',
    header: 'Status',
    cell: (product) => <ProductStatusSwitch product={product} onTask={onTask} />,
    className: close,
    meta: { exportValue: ({ is_active }) => (is_active ? 'Active' : 'Inactive') },
  },
  actionsColumn((product) => <ProductActions {...{ product, isNarrow, archived, onTask }} />),
]

/** Asks before it changes anything. */
const ProductStatusSwitch = ({ product, onTask }: { product: Product; onTask: StartTask }) => (
  <Switch
    aria-label="Toggle status"
    checked={product.is_active}
    onCheckedChange={() => onTask('status', { product })}
    className="block"
  />
)

/** Columns that only exported files have. */
export const productExportFields = [
  { header: 'Image URL', value: ({ image }: Product) => image ?? '' },
  { header: 'Gallery URLs', value: ({ gallery }: Product) => gallery.map(({ url }) => url) },
]
