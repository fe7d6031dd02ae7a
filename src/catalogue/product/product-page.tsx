import { Banknote, ChevronLeft, PackagePlus, Pencil, Printer } from 'lucide-react'
import { useState } from 'react'
import { barcodesAddress, productEditAddress } from '@/catalogue/addresses'
import { type Product, useProduct } from '@/data/products'
import { Link, useRouteId } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { OnDemand } from '@/ui/overlay/on-demand'
import { InventoryTab } from './inventory-tab'
import { OrdersTab } from './orders-tab'
import { OverviewTab } from './overview-tab'
import { ReportsTab } from './reports-tab'
import { StatusCard } from './status-card'
import { TransactionsTab } from './transactions-tab'
import { VariantsTab } from './variants-tab'

export default function ProductPage() {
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
        actions={
          <>
            <Button asChild variant="outline">
              <Link href="/dashboard/products">
                <ChevronLeft aria-hidden />
                Back
              </Link>
            </Button>
            {product && <ProductPageActions product={product} />}
          </>
        }
      />
      <RecordPage
        id={id}
        read={read}
        what="The product"
        missing={{ title: 'Product not found', description: 'It may have been deleted.' }}
        skeleton={<PageSkeleton />}
      >
        {({ data }) => (
          <div className="grid grid-cols-1 gap-4">
            <StatusCard product={data} />
            <ProductTabs product={data} />
          </div>
        )}
      </RecordPage>
    </>
  )
}

const loadPrice = () => import('@/catalogue/products/update-price-dialog')
const loadStock = () => import('@/catalogue/product-form/quick-stock-adjustment')

function ProductPageActions({ product }: { product: Product }) {
  const [pricing, setPricing] = useState(false)
  const [stocking, setStocking] = useState(false)
  return (
    <>
      <Button variant="outline" onClick={() => setPricing(true)}>
        <Banknote aria-hidden />
        Adjust Price
      </Button>
      <Button variant="outline" onClick={() => setStocking(true)}>
        <PackagePlus aria-hidden />
        Adjust Stock
      </Button>
      <Button asChild variant="outline">
        <Link href={barcodesAddress({ products: [product.id] })}>
          <Printer aria-hidden />
          Print Barcode
        </Link>
      </Button>
      <Button asChild>
        <Link href={productEditAddress(product.id)}>
          <Pencil aria-hidden />
          Full Edit
        </Link>
      </Button>
      <OnDemand load={loadPrice} open={pricing} onOpenChange={setPricing} product={product} />
      <OnDemand load={loadStock} open={stocking} onOpenChange={setStocking} product={product} />
    </>
  )
}

const TABS = {
  overview: 'Overview',
  variants: 'Variants & Pricing',
  orders: 'Orders',
  inventory: 'Inventory',
  transactions: 'Transactions',
  reports: 'Reports',
}

/** Each tab reads its own figures when it is opened. */
const ProductTabs = ({ product }: { product: Product }) => (
  <Tabs defaultValue="overview">
    <TabsList className="mb-4">
      {Object.entries(TABS).map(([value, label]) => (
        <TabsTrigger key={value} value={value}>
          {label}
        </TabsTrigger>
      ))}
    </TabsList>
    <TabsContent value="overview">
      <OverviewTab product={product} />
    </TabsContent>
    <TabsContent value="variants">
      <VariantsTab product={product} />
    </TabsContent>
    <TabsContent value="orders">
      <OrdersTab id={product.id} />
    </TabsContent>
    <TabsContent value="inventory">
      <InventoryTab product={product} />
    </TabsContent>
    <TabsContent value="transactions">
      <TransactionsTab id={product.id} />
    </TabsContent>
    <TabsContent value="reports">
      <ReportsTab product={product} />
    </TabsContent>
  </Tabs>
)

const PageSkeleton = () => (
  <div className="grid grid-cols-1 gap-4">
    <Skeleton className="h-16" />
    <Skeleton className="h-10 w-2/3" />
    <Skeleton className="h-96" />
  </div>
)
