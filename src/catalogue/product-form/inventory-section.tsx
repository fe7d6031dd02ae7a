import { PackageOpen } from 'lucide-react'
import { useState } from 'react'
import type { Product } from '@/data/catalogue/products'
import { toNumber } from '@/lib/money'
import { AccountingSyncToggle } from '@/payments/accounting-sync-toggle'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Field } from '@/ui/base/field'
import { NumberInput } from '@/ui/input/number-input'
import { OnDemand } from '@/ui/overlay/on-demand'
import { FormSection } from './form-section'
import { InventorySettings, openingHint } from './inventory-settings'
import { hasOpeningStock } from './product-body'
import type { ProductForm } from './use-product-form'

const loadAdjustment = () => import('./quick-stock-adjustment')

/** How the stock is counted, and what there is of it. `product` is the stored one, as it is by now. */
export function InventorySection({ form, product }: { form: ProductForm; product?: Product }) {
  const [track_inventory, tracks_expiry, tracks_serial, stock_status, low_stock_threshold, product_type, opening] =
    form.watch([
      'track_inventory',
      'tracks_expiry',
      'tracks_serial',
      'stock_status',
      'low_stock_threshold',
      'product_type',
      'current_stock',
    ])
  const countsHere = hasOpeningStock({ product_type, track_inventory })
  const sync = form.value('sync_to_accounts')
  const hint = openingHint({ track_inventory, tracks_expiry })
  return (
    <FormSection title="Inventory" description="Stock tracking and how much you currently have on hand.">
      <InventorySettings
        className="border-t"
        value={{
          track_inventory,
          tracks_expiry: tracks_expiry ?? false,
          tracks_serial: tracks_serial ?? false,
          stock_status,
          low_stock_threshold,
        }}
        onChange={(changes) => form.setValues(changes, { shouldDirty: true })}
      />
      {countsHere && !product && (
        <div className="grid gap-4 border-t px-3 pt-3 pb-4 md:px-4 @2xl:grid-cols-[14rem_minmax(0,1fr)] @2xl:items-start">
          <Field label="Opening Stock" hint={hint} {...form.error('current_stock')}>
            <NumberInput placeholder="0" {...form.value('current_stock')} />
          </Field>
          {toNumber(opening) > 0 && (
            <AccountingSyncToggle direction="in" checked={sync.value} onCheckedChange={sync.onChange} />
          )}
        </div>
      )}
      {countsHere && product && <StockBox product={product} />}
    </FormSection>
  )
}

function StockBox({ product }: { product: Product }) {
  const [adjusting, setAdjusting] = useState(false)
  return (
    <div className="flex flex-wrap items-center gap-x-4 gap-y-2 border-t px-3 py-3 md:px-4">
      <PackageOpen aria-hidden className="size-5 text-muted-text" />
      <div className="min-w-24">
        <p className="text-small text-muted-text">Current on-hand</p>
        <p className="text-title-large font-semibold text-heading tabular-nums">
          {product.stock ?? product.stock_summary?.totals.available ?? 0}
        </p>
      </div>
      <Can ability="inventory.update">
        <Button variant="outline" onClick={() => setAdjusting(true)}>
          Adjust stock
        </Button>
      </Can>
      <p className="text-small text-muted-text">Stock changes are recorded with a reason for an audit trail.</p>
      <OnDemand load={loadAdjustment} open={adjusting} onOpenChange={setAdjusting} product={product} />
    </div>
  )
}
