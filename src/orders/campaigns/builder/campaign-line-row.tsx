/*
 * Shows one line of a campaign, with its product, quantity and price, and reports edits to the
 * list that owns it. A line stores just ids, so useLineProduct supplies the name, picture and
 * regular price, from the search results where possible and by a separate read otherwise. The row
 * keeps no copy of the line: a change goes up through onChange and returns as a new item.
 */
import { useQuery } from '@tanstack/react-query'
import { Minus, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { type Product, priceOf } from '@/data/catalogue/products'
import type { CampaignItem } from '@/data/orders/order-links'
import type { One } from '@/data/query'
import { get } from '@/lib/api'
import { plainDigits } from '@/lib/digits'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { useComposing } from '@/ui/input/composing'
import { MoneyInput } from '@/ui/input/money-input'
import { isBarcode } from '@/ui/scan/barcode'
import { PictureThumb } from '../picture-thumb'
import { isAtCost } from './campaign-lines'

/** The product of a line: as the search found it, else read on its own. */
function useLineProduct(id: number, found?: Product) {
  // Bridges the moment between a new search and the product's own read.
  const [first] = useState(found)
  // Runs only while the search results lack the product. A campaign opened for editing may need
  // one such read per product, and the shared key lets two variants of the same product use a
  // single result.
  const read = useQuery({
    queryKey: ['products', id],
    queryFn: () => get<One<Product>>(`/v1/catalog/products/${id}`),
    staleTime: 60_000,
    enabled: !found,
  })
  // Order matters: the current search result wins, then the product's own read, and last the
  // result the row was first drawn with. If a row was added from a search for "shirt" and the
  // search becomes "mug", that first result keeps the name visible until the read arrives.
  return found ?? read.data?.data ?? first
}

interface CampaignLineRowProps {
  item: CampaignItem
  found?: Product
  /**
   * Receives the complete changed line. The product and variant ids must stay as they were, since
   * the picker finds the line to replace by them.
   */
  onChange: (item: CampaignItem) => void
  onRemove: () => void
}

export function CampaignLineRow({ item, found, onChange, onRemove }: CampaignLineRowProps) {
  // May be undefined while the read is running or after it failed. The row then shows "Product #"
  // with the id and can still be edited or removed.
  const product = useLineProduct(item.product_id, found)
  const variant = product?.variants.find(({ id }) => id === item.variant_id)
  // A variant has its own price and cost, so these take precedence. Without a matching variant,
  // the product's figures are used for the regular price and the cost warning.
  const sold = variant ?? product
  const remove = `Remove ${product?.name ?? 'product'}`
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-2 py-2">
      <div className="flex min-w-0 flex-1 basis-56 items-center gap-3">
        <PictureThumb src={variant?.image ?? product?.image} />
        <div className="grid min-w-0 gap-0.5">
          <p className="truncate font-medium text-heading">{product?.name ?? `Product #${item.product_id}`}</p>
          <p className="flex min-w-0 items-center gap-2 text-small text-muted-text tabular-nums">
            {variant && <Badge variant="outline">{variant.name}</Badge>}
            {sold && <span className="shrink-0">Regular {formatExactCurrency(priceOf(sold))}</span>}
          </p>
          {sold && isAtCost(item, sold) && (
            <p className="text-small text-warning-strong">No profit at this campaign price</p>
          )}
        </div>
      </div>
      <div className="flex flex-wrap items-center gap-2 max-md:w-full max-md:pl-13 max-[20rem]:pl-0">
        <QuantityStepper quantity={item.quantity} onChange={(quantity) => onChange({ ...item, quantity })} />
        <MoneyInput
          aria-label="Campaign price"
          placeholder="Campaign price"
          value={item.price_override}
          onChange={(price) => onChange({ ...item, price_override: price || null })}
          className="max-md:flex-1 md:w-34"
        />
        <Button variant="ghost" size="icon" aria-label={remove} onClick={onRemove} className="text-destructive">
          <Trash2 aria-hidden />
        </Button>
      </div>
    </li>
  )
}

interface QuantityStepperProps {
  /**
   * At least 1: the minus button is disabled there, and typed values are raised to it. Nothing
   * caps it here, but a quantity that looks like a barcode is marked invalid, and the form's rules
   * refuse it.
   */
  quantity: number
  onChange: (quantity: number) => void
}

const stepClass = 'grid h-full w-8 place-items-center text-muted-text hover:text-heading disabled:opacity-50'

function QuantityStepper({ quantity, onChange }: QuantityStepperProps) {
  // Digits are made plain before the replacement, because \D also matches digits of other scripts
  // and would delete them. '12a' gives 12; an emptied field gives Number(''), which is 0, and is
  // raised to 1.
  const typing = useComposing(quantity, ({ target }) =>
    onChange(Math.max(1, Number(plainDigits(target.value).replace(/\D/g, '')))),
  )
  return (
    <div className="flex h-control shrink-0 items-center rounded-control border border-border-strong [&_svg]:size-4">
      <button
        type="button"
        aria-label="Decrease quantity"
        disabled={quantity <= 1}
        onClick={() => onChange(quantity - 1)}
        className={stepClass}
      >
        <Minus aria-hidden />
      </button>
      <input
        aria-label="Quantity"
        aria-invalid={isBarcode(String(quantity)) || undefined}
        inputMode="numeric"
        autoComplete="off"
        {...typing}
        onFocus={(event) => event.target.select()}
        className="h-full w-9 bg-transparent text-center font-semibold text-heading tabular-nums aria-invalid:text-destructive"
      />
      <button type="button" aria-label="Increase quantity" onClick={() => onChange(quantity + 1)} className={stepClass}>
        <Plus aria-hidden />
      </button>
    </div>
  )
}
