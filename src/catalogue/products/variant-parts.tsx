import { Banknote, PackagePlus } from 'lucide-react'
import type { Product, ProductVariant } from '@/data/products'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Switch } from '@/ui/base/switch'
import type { StartTask } from './product-task'

/** What the rows and the phone's list of a product's variants have in common. */
export interface VariantsProps {
  product: Product
  /** The keys of the ticked variants of all products. */
  selected: ReadonlySet<string>
  onSelect: (key: string) => void
  onTask: StartTask
}

interface VariantActionsProps {
  product: Product
  variant: ProductVariant
  onTask: StartTask
}

export const VariantStock = ({ stock }: ProductVariant) => (
  <Badge variant={stock > 0 ? 'success' : 'destructive'}>{String(stock)}</Badge>
)

export const VariantSwitch = ({ product, variant, onTask }: VariantActionsProps) => (
  <Switch
    aria-label="Toggle variant status"
    checked={variant.is_active}
    onCheckedChange={() => onTask('status', { product, variant })}
    className="block"
  />
)

export const VariantActions = ({ product, variant, onTask }: VariantActionsProps) => (
  <div className="flex justify-end gap-1">
    <Button
      variant="outline"
      size="icon-sm"
      aria-label="Update price"
      title="Update price"
      onClick={() => onTask('price', { product, variant })}
    >
      <Banknote aria-hidden />
    </Button>
    <Button
      variant="outline"
      size="icon-sm"
      aria-label="Adjust stock"
      title="Adjust stock"
      onClick={() => onTask('stock', { product, variant })}
    >
      <PackagePlus aria-hidden />
    </Button>
  </div>
)
