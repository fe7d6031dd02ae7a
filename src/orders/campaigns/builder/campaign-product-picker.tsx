/*
 * Lets the user search the catalogue and edit the product lines of a campaign. The lines live in
 * the form's 'items' field, which the finder and the rows both change through the same onChange,
 * each time with a complete new list. The search results serve twice: the finder offers them, and
 * a row borrows its product from them to spare a read of its own.
 */
import { useState } from 'react'
import { useProducts } from '@/data/catalogue/products'
import type { CampaignItem } from '@/data/orders/order-links'
import { type SectionProps, useOwnValue } from './campaign-fields'
import { CampaignLineRow } from './campaign-line-row'
import { campaignLineKey } from './campaign-lines'
import { ProductFinder } from './product-finder'

/** Finds products and variants, and says how many of each the campaign sells and for how much. */
export function CampaignProductPicker({ form }: SectionProps) {
  // Watched here so that typing a quantity or price redraws this picker instead of the whole page.
  const { value: items, onChange } = useOwnValue(form, 'items')
  const { error } = form.error('items')
  const [search, setSearch] = useState('')
  // An empty search sends no q at all, so the finder starts with up to twelve active products.
  const found = useProducts({ q: search || undefined, status: 'active', per_page: 12 })
  // Lines are matched by key because a changed line is a new object. The key joins product and
  // variant: '7:-' and '7:3' are separate lines, and editing one leaves the other alone. Two lines
  // with the same key would both be overwritten, so the list must stay free of duplicates, which
  // addLine takes care of.
  const change = (changed: CampaignItem) =>
    onChange(items.map((item) => (campaignLineKey(item) === campaignLineKey(changed) ? changed : item)))

  return (
    <div className="grid grid-cols-1 gap-4">
      <ProductFinder search={search} onSearch={setSearch} found={found} items={items} onChange={onChange} />
      <div className="grid grid-cols-1 gap-1.5">
        <h3 className="text-table font-medium text-heading">
          In this campaign{items.length > 0 && ` · ${items.length}`}
        </h3>
        {items.length === 0 ? (
          <p className="rounded-control border border-dashed border-border-strong px-3 py-6 text-center text-table text-muted-text">
            No products yet — search above and add at least one.
          </p>
        ) : (
          <ul className="divide-y border-y">
            {items.map((item) => (
              <CampaignLineRow
                key={campaignLineKey(item)}
                item={item}
                found={found.data?.data.find(({ id }) => id === item.product_id)}
                onChange={change}
                onRemove={() => onChange(items.filter((one) => one !== item))}
              />
            ))}
          </ul>
        )}
        <p className="text-small text-pretty text-muted-text">
          Campaign price is prefilled from the product's discounted price, falling back to its cost price. Clear it to
          sell at whatever the catalog price is at order time.
        </p>
        {error && (
          <p role="alert" className="text-small text-destructive">
            {error}
          </p>
        )}
      </div>
    </div>
  )
}
