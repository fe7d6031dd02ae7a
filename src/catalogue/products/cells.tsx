import { LabelBadge } from '@/catalogue/labels/label-badge'
import { type Product, productType } from '@/data/catalogue/products'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { Absent } from '@/ui/table/column-kinds'

/** The figure with its unit, in the colour of how things stand. */
export function ProductStockBadge({ product }: { product: Product }) {
  const { track_inventory = true, stock_status, stock, unit, is_low_stock, is_out_of_stock } = product
  if (!track_inventory) {
    return stock_status === 'out_of_stock' ? (
      <Badge variant="destructive">Out of stock</Badge>
    ) : (
      <Badge variant="secondary">Unlimited</Badge>
    )
  }
  return (
    <span className="inline-grid grid-cols-[max-content] justify-items-end max-md:justify-items-start">
      <Badge variant={is_out_of_stock ? 'destructive' : is_low_stock ? 'warning' : 'success'}>
        {`${stock ?? 0} ${unit || 'pcs'}`}
      </Badge>
      {is_out_of_stock && <span className="mt-0.5 text-small text-destructive">Out of stock</span>}
    </span>
  )
}

export function SkuWithCopy({ sku }: { sku?: string | null }) {
  if (!sku) return <Absent />
  return (
    <span className="flex min-w-0 items-center font-mono text-small leading-(--line-table)">
      <span className="truncate md:max-w-26" title={sku}>
        {sku}
      </span>
      <CopyLinkButton
        value={sku}
        label="Copy SKU"
        size="icon-sm"
        toastMessage="SKU copied"
        className="-my-1.5 size-6 text-muted-text [&_svg]:size-3.5"
      />
    </span>
  )
}

/** What kind of product it is, and the labels that customers see on it. */
export const ProductTags = ({ product, className }: { product: Product; className?: string }) => (
  <span className={cn('flex flex-wrap gap-1 *:h-4.5 *:px-1.5 *:text-label', className)}>
    <Badge variant="secondary" className="shrink-0 font-medium">
      {productType(product)}
    </Badge>
    {product.labels.map((label) => (
      <LabelBadge key={label.id} label={label} />
    ))}
  </span>
)
