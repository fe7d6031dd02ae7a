import { Trash2 } from 'lucide-react'
import type { CartLine } from '@/data/counter/counter-cart'
import { round2 } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { formatDigits } from '@/ui/format'
import { percentOff } from '../browse/product-facts'
import { ProductPicture } from '../browse/product-picture'
import { QtyStepper } from '../browse/qty-stepper'

interface CartLineRowProps {
  line: CartLine
  onSetQty: (key: string, quantity: number) => void
  onRemove: (key: string) => void
}

/** In a column of amounts the currency's sign would only be noise. */
const amount = (value: number) => formatDigits(value, 2, 2)

export function CartLineRow({ line, onSetQty, onRemove }: CartLineRowProps) {
  const { key, name, variant_name, price, orig, quantity, is_wholesale, wholesale_tier_label, image_url } = line
  const off = percentOff(orig, price)
  return (
    // Other goods in this row are another row: a second press on its bin must not remove them, too.
    <li
      key={`${line.product_id}:${line.product_variant_id}:${Boolean(line.tiered)}`}
      className="relative grid grid-cols-[2.75rem_minmax(0,1fr)_auto] gap-x-2.5 gap-y-0.5 px-3 py-2.5 text-table md:px-4 md:py-2"
    >
      <button
        type="button"
        aria-label={`Remove ${name}`}
        onClick={() => onRemove(key)}
        className="absolute top-0.5 left-0.5 z-10 grid size-6 place-items-center rounded-full border border-border-strong bg-card text-muted-text before:absolute before:-inset-2 hover:text-destructive md:top-[0.1875rem] md:left-2 md:size-5"
      >
        <Trash2 aria-hidden className="size-[0.6875rem]" />
      </button>
      <ProductPicture src={image_url} alt="" className="row-span-2 size-11 rounded-small" />
      <div className="min-h-9">
        <p className="line-clamp-2 font-medium wrap-anywhere text-heading">{name}</p>
        {(variant_name || is_wholesale) && (
          <p className="flex flex-wrap gap-1">
            {variant_name && <Badge variant="secondary" className="h-4.5 font-medium">{`${variant_name}`}</Badge>}
            {is_wholesale && (
              <Badge variant="info" className="h-4.5 font-medium">
                {wholesale_tier_label ? `WS · ${wholesale_tier_label}` : 'WS'}
              </Badge>
            )}
          </p>
        )}
      </div>
      <QtyStepper value={quantity} onChange={(next) => onSetQty(key, next)} />
      <p className="flex flex-wrap items-baseline gap-x-1 tabular-nums">
        {amount(price)}
        {orig > price && (
          <>
            <s className="text-small text-muted-text">{amount(orig)}</s>
            <span className="rounded-full bg-success-soft px-1.5 text-small font-medium text-success-strong">
              −{off}%
            </span>
          </>
        )}
      </p>
      <p className="text-right font-semibold text-heading tabular-nums">{amount(round2(price * quantity))}</p>
    </li>
  )
}
