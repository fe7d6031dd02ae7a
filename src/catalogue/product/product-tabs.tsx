import { useState } from 'react'
import type { Product } from '@/data/catalogue/products'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { ProductInventoryTab } from './product-inventory-tab'
import { ProductOrdersTab } from './product-orders-tab'
import { ProductOverviewTab } from './product-overview-tab'
import { ProductReportsTab } from './product-reports-tab'
import { ProductTransactionsTab } from './product-transactions-tab'
import { ProductVariantsTab } from './product-variants-tab'

const PRODUCT_DETAIL_TABS = {
  overview: 'Overview',
  variants: 'Variants & Pricing',
  orders: 'Orders',
  inventory: 'Inventory',
  transactions: 'Transactions',
  reports: 'Reports',
}

/** Each tab reads its own figures when it is opened. Leaving the overview drops what was typed there, after a question. */
export function ProductTabs({ product }: { product: Product }) {
  const [tab, setTab] = useState('overview')
  const [isEdited, setEdited] = useState(false)
  const [wanted, setWanted] = useState<string>()
  const open = (next: string) => {
    setTab(next)
    setEdited(false)
    setWanted(undefined)
  }
  return (
    <Tabs value={tab} onValueChange={(next) => (isEdited && next !== tab ? setWanted(next) : open(next))}>
      <TabsList className="mb-4">
        {Object.entries(PRODUCT_DETAIL_TABS).map(([value, label]) => (
          <TabsTrigger key={value} value={value}>
            {label}
          </TabsTrigger>
        ))}
      </TabsList>
      <TabsContent value="overview">
        <ProductOverviewTab product={product} onEdited={setEdited} />
      </TabsContent>
      <TabsContent value="variants">
        <ProductVariantsTab product={product} />
      </TabsContent>
      <TabsContent value="orders">
        <ProductOrdersTab id={product.id} />
      </TabsContent>
      <TabsContent value="inventory">
        <ProductInventoryTab product={product} />
      </TabsContent>
      <TabsContent value="transactions">
        <ProductTransactionsTab id={product.id} />
      </TabsContent>
      <TabsContent value="reports">
        <ProductReportsTab product={product} />
      </TabsContent>
      <ConfirmDialog
        open={wanted !== undefined}
        onOpenChange={() => setWanted(undefined)}
        title="Discard changes?"
        description="You have unsaved changes. Leaving now will discard them."
        confirmLabel="Discard"
        onConfirm={() => wanted && open(wanted)}
      />
    </Tabs>
  )
}
