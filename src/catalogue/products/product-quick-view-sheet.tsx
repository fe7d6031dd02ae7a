import { ExternalLink, Printer } from 'lucide-react'
import { barcodesAddress, productAddress } from '@/catalogue/addresses'
import { PriceRange } from '@/catalogue/product-price'
import type { Product } from '@/data/catalogue/products'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/** The main facts of a product, beside the list. */
export const ProductQuickViewSheet = ({ product, ...sheet }: OverlayProps & { product: Product }) => (
  <DetailSheet {...sheet} title={product.name} description={product.sku && `SKU ${product.sku}`}>
    <DetailRow label="Category" value={product.category?.name} />
    <DetailRow label="Brand" value={product.brand?.name} />
    <DetailRow label="Price" value={<PriceRange product={product} of="price" />} />
    <DetailRow
      label="Stock"
      value={product.track_inventory === false ? 'Unlimited' : `${product.stock ?? 0} ${product.unit || 'pcs'}`}
    />
    <DetailRow label="Barcode" value={product.barcode || undefined} />
    <DetailRow label="Status" value={product.is_active ? 'Active' : 'Inactive'} />
    <div className="mt-2 flex flex-wrap gap-2 *:flex-1">
      <Button asChild variant="outline">
        <Link href={barcodesAddress({ products: [product.id] })}>
          <Printer aria-hidden />
          Print barcode
        </Link>
      </Button>
      <Button asChild variant="outline">
        <Link href={productAddress(product.id)}>
          <ExternalLink aria-hidden />
          View full details
        </Link>
      </Button>
    </div>
  </DetailSheet>
)
