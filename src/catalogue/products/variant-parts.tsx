import { Banknote, PackagePlus } from 'lucide-react'
import type { Product, ProductVariant } from '@/data/catalogue/products'
import { Badge } from '@/ui/base/badge'
import { Can } from '@/ui/base/can'
import { Switch } from '@/ui/base/switch'
import { RowAction, RowActions } from '@/ui/table/row-actions'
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

export const VariantStatusSwitch = ({ product, variant, onTask }: VariantActionsProps) => (
  <Switch
    aria-label="Toggle variant status"
    checked={variant.is_active}
    onCheckedChange={() => onTask('status', { product, variant })}
    className="block"
  />
)

export const VariantActions = ({ product, variant, onTask }: VariantActionsProps) => (
  <RowActions>
    <Can ability="catalog.products.update">
      <RowAction
        icon={Banknote}
        label="Update price"
        name={variant.name}
        onPress={() => onTask('price', { product, variant })}
      />
    </Can>
    <Can ability="inventory.update">
      <RowAction
        icon={PackagePlus}
        label="Adjust stock"
        name={variant.name}
        onPress={() => onTask('stock', { product, variant })}
      />
    </Can>
  </RowActions>
)
