import { variantKey } from '@/catalogue/addresses'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { bareIcons } from '@/ui/table/row-actions'
import { SelectBox } from '@/ui/table/select-box'
import { SkuWithCopy } from './cells'
import { VariantActions, VariantStatusSwitch, VariantStock, type VariantsProps } from './variant-parts'

/** A product's variants below its card on a phone. */
export const VariantMobileList = ({ product, selected, onSelect, onTask }: VariantsProps) => (
  <ul className="divide-y">
    {product.variants.map((variant) => {
      const key = variantKey(product.id, variant.id)
      return (
        <li key={key} className="flex gap-2 py-2.5 first:pt-0 last:pb-0">
          <SelectBox label={`Select ${variant.name}`} checked={selected.has(key)} onToggle={() => onSelect(key)} />
          <div className="grid min-w-0 flex-1 content-start gap-1.5 pt-1.5">
            <p className="flex flex-wrap justify-between gap-x-3">
              <span className="font-medium text-heading">{variant.name}</span>
              <Money value={variant.price} />
            </p>
            <div className="flex items-center gap-2">
              <SkuWithCopy sku={variant.sku} />
              <VariantStock {...variant} />
            </div>
            <div className={cn('-mr-2.5 flex items-center justify-between [&_.size-control-small]:size-10', bareIcons)}>
              <VariantStatusSwitch {...{ product, variant, onTask }} />
              <VariantActions {...{ product, variant, onTask }} />
            </div>
          </div>
        </li>
      )
    })}
  </ul>
)
