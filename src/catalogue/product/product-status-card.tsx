import { LoaderCircle, Store } from 'lucide-react'
import { type Product, SALES_CHANNELS, useChangeProduct, useToggleProductStatus } from '@/data/catalogue/products'
import { useMe } from '@/lib/me'
import { Card } from '@/ui/base/card'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { OptionSelect } from '@/ui/picker/option-select'

/** Its label stands before it, on phones above it. */
const control = 'flex items-center gap-2.5 max-sm:flex-wrap max-sm:gap-y-0.5 max-sm:*:[label]:basis-full'

/** Whether and where a product is sold. Both act at once. */
export function ProductStatusCard({ product }: { product: Product }) {
  const { id, is_active, channels = 'both' } = product
  const store = useMe().data?.store.name
  const toggle = useToggleProductStatus()
  const change = useChangeProduct(id, { done: 'Channels updated', failed: 'Could not update channels' })
  return (
    <Card className="flex flex-wrap items-center gap-x-8 gap-y-3 px-4 py-3 max-sm:grid max-sm:grid-cols-2 max-sm:gap-x-3 max-sm:gap-y-2">
      <div className={control}>
        <Label>Status</Label>
        <Switch
          aria-label="Toggle active status"
          checked={is_active}
          disabled={toggle.isResting}
          onCheckedChange={(active) => toggle.mutate({ id, active })}
        />
        <span className="max-sm:leading-10">{is_active ? 'Active' : 'Inactive'}</span>
      </div>
      <div className={control}>
        <Label htmlFor="channels">Channels</Label>
        <OptionSelect
          id="channels"
          options={SALES_CHANNELS}
          value={channels}
          disabled={change.isPending}
          onChange={(next) => change.mutate({ channels: next })}
          className="w-40 max-sm:w-full"
        />
        {change.isPending && <LoaderCircle aria-hidden className="size-4 animate-spin text-muted-text" />}
      </div>
      {store && (
        <p className="flex min-w-0 items-center gap-1.5 text-muted-text max-sm:col-span-full max-sm:text-small">
          <Store aria-hidden className="size-4 shrink-0" />
          <span className="truncate">{store}</span>
        </p>
      )}
    </Card>
  )
}
