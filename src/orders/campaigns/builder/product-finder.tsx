import { ChevronDown, Plus, Search, X } from 'lucide-react'
import { useState } from 'react'
import { type Product, type ProductVariant, priceOf, type useProducts } from '@/data/catalogue/products'
import type { CampaignItem } from '@/data/orders/order-links'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'
import { PictureThumb } from '../picture-thumb'
import { addLine, hasLine } from './campaign-lines'

interface ProductFinderProps {
  search: string
  onSearch: (text: string) => void
  /** The products that match. */
  found: ReturnType<typeof useProducts>
  items: CampaignItem[]
  onChange: (items: CampaignItem[]) => void
}

export function ProductFinder({ search, onSearch, found, items, onChange }: ProductFinderProps) {
  const [openId, setOpenId] = useState<number>()
  const products = found.data?.data ?? []

  const results = () => {
    if (found.isPending) return ['a', 'b', 'c'].map((key) => <Skeleton key={key} className="m-3 h-10" />)
    if (!found.data) {
      return <LoadFailed form="notice" what="Products" read={found} className="m-3" />
    }
    if (products.length === 0) {
      return (
        <p className="px-3 py-6 text-center text-table text-muted-text">
          {search ? `No products match “${search}”.` : 'No active products yet.'}
        </p>
      )
    }
    return (
      <ul className="divide-y">
        {products.map((product) => (
          <ProductRow
            key={product.id}
            product={product}
            isOpen={product.id === openId}
            onToggle={() => setOpenId(product.id === openId ? undefined : product.id)}
            isAdded={(variant) => hasLine(items, product, variant)}
            onAdd={(variant) => onChange(addLine(items, product, variant))}
          />
        ))}
      </ul>
    )
  }
  return (
    <div className="rounded-control border">
      <SearchField value={search} onChange={onSearch} />
      <div className="max-h-80 overflow-y-auto">{results()}</div>
    </div>
  )
}

const SearchField = ({ value, onChange }: { value: string; onChange: (text: string) => void }) => (
  <div className="relative -m-px">
    <Search aria-hidden className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-muted-text" />
    <Input
      type="text"
      role="searchbox"
      aria-label="Search products"
      placeholder="Search products by name, SKU or barcode…"
      value={value}
      onChange={(event) => onChange(event.target.value)}
      // The results are there already; Enter would save the campaign.
      onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
      className="px-9"
    />
    {value && (
      <button
        type="button"
        aria-label="Clear search"
        title="Clear search"
        onClick={() => onChange('')}
        className="absolute inset-y-0 right-0 grid w-control place-items-center text-muted-text hover:text-heading"
      >
        <X aria-hidden className="size-4" />
      </button>
    )}
  </div>
)

interface ProductRowProps {
  product: Product
  isOpen: boolean
  onToggle: () => void
  isAdded: (variant?: ProductVariant) => boolean
  onAdd: (variant?: ProductVariant) => void
}

function ProductRow({ product, isOpen, onToggle, isAdded, onAdd }: ProductRowProps) {
  const { name, sku, image, variants } = product
  const hasVariants = variants.length > 0
  const facts = [sku, hasVariants ? `${variants.length} variants` : formatExactCurrency(priceOf(product))]
  return (
    <li>
      <div className="flex items-center gap-3 px-3 py-2">
        <PictureThumb src={image} className="max-[20rem]:hidden" />
        <Facts name={name} facts={facts} />
        {hasVariants ? (
          <Button variant="outline" size="sm" aria-expanded={isOpen} onClick={onToggle}>
            Choose variant
            <ChevronDown
              aria-hidden
              className={cn('transition-transform duration-(--time-press)', isOpen && 'rotate-180')}
            />
          </Button>
        ) : (
          <AddButton name={name} isAdded={isAdded()} onAdd={() => onAdd()} />
        )}
      </div>
      {isOpen && (
        <ul className="ml-13 divide-y border-t">
          {variants.map((variant) => (
            <li key={variant.id} className="flex items-center gap-3 py-2 pr-3">
              <PictureThumb src={variant.image ?? image} className="size-8" />
              <Facts name={variant.name} facts={[formatExactCurrency(priceOf(variant)), `${variant.stock} in stock`]} />
              <AddButton name={`${name}, ${variant.name}`} isAdded={isAdded(variant)} onAdd={() => onAdd(variant)} />
            </li>
          ))}
        </ul>
      )}
    </li>
  )
}

const Facts = ({ name, facts }: { name: string; facts: (string | null)[] }) => (
  <div className="min-w-0 flex-1">
    <p className="truncate font-medium text-heading">{name}</p>
    <p className="text-small text-muted-text tabular-nums">{facts.filter(Boolean).join(' · ')}</p>
  </div>
)

const AddButton = ({ name, isAdded, onAdd }: { name: string; isAdded: boolean; onAdd: () => void }) => (
  <Button variant="outline" size="sm" disabled={isAdded} onClick={onAdd} title={isAdded ? undefined : `Add ${name}`}>
    {isAdded ? (
      'Added'
    ) : (
      <>
        <Plus aria-hidden />
        Add
      </>
    )}
  </Button>
)
