import { Banknote, PackagePlus, Pencil, Printer } from 'lucide-react'
import { useState } from 'react'
import { barcodesAddress, productEditAddress } from '@/catalogue/addresses'
import { type Product, useProduct } from '@/data/catalogue/products'
import { Link, useRouteId } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { OnDemand } from '@/ui/overlay/on-demand'
import { ProductStatusCard } from './product-status-card'
import { ProductTabs } from './product-tabs'

export default function ProductDetailPage() {
  const id = useRouteId()
  const read = useProduct(id)
  const product = read.data?.data
  return (
    <>
      <PageHeader
        title={product?.name ?? 'Product'}
        description={product?.sku ? `Item management · SKU ${product.sku}` : 'Item management'}
        breadcrumbs={[
          { label: 'Dashboard', href: '/dashboard' },
          { label: 'Products', href: '/dashboard/products' },
          { label: product?.name ?? 'Detail' },
        ]}
        back="/dashboard/products"
        actions={product && <ProductPageActions product={product} />}
      />
      <RecordPage
        id={id}
        read={read}
        what="The product"
        missing={{
          title: 'Product not found',
          description: 'It may have been deleted.',
          list: { label: 'All products', href: '/dashboard/products' },
        }}
        skeleton={<PageSkeleton />}
      >
        {({ data }) => (
          <div className="grid grid-cols-1 gap-4">
            <ProductStatusCard product={data} />
            <ProductTabs product={data} />
          </div>
        )}
      </RecordPage>
    </>
  )
}

const loadPrice = () => import('@/catalogue/products/update-price-dialog')
const loadStock = () => import('@/catalogue/product-form/quick-stock-adjustment')

/** On phones all four fit on one line, each with its words under its icon. */
const deed = 'max-sm:h-13 max-sm:flex-col max-sm:gap-0.75 max-sm:px-1 max-sm:text-small'

function ProductPageActions({ product }: { product: Product }) {
  const [pricing, setPricing] = useState(false)
  const [stocking, setStocking] = useState(false)
  return (
    <>
      <Can ability="catalog.products.update">
        <Button variant="outline" className={deed} onClick={() => setPricing(true)}>
          <Banknote aria-hidden />
          Adjust Price
        </Button>
      </Can>
      <Can ability="inventory.update">
        <Button variant="outline" className={deed} onClick={() => setStocking(true)}>
          <PackagePlus aria-hidden />
          Adjust Stock
        </Button>
      </Can>
      <Button asChild variant="outline" className={deed}>
        <Link href={barcodesAddress({ products: [product.id] })}>
          <Printer aria-hidden />
          Print Barcode
        </Link>
      </Button>
      <Can ability="catalog.products.update">
        <Button asChild className={deed}>
          <Link href={productEditAddress(product.id)}>
            <Pencil aria-hidden />
            Full Edit
          </Link>
        </Button>
      </Can>
      <OnDemand load={loadPrice} open={pricing} onOpenChange={setPricing} product={product} />
      <OnDemand load={loadStock} open={stocking} onOpenChange={setStocking} product={product} />
    </>
  )
}

const PageSkeleton = () => (
  <div className="grid grid-cols-1 gap-4">
    <Skeleton className="h-16" />
    <Skeleton className="h-10 w-2/3" />
    <Skeleton className="h-96" />
  </div>
)
