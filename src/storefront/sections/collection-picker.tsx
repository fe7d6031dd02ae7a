import { useId, useState } from 'react'
import { type ShopGroup, useShopBrands, useShopCategories } from '@/data/storefront/shop-catalogue'
import { holds } from '@/lib/search-match'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { toggled } from '@/ui/toggled'

const ONE = { categories: 'a category', brands: 'a brand' }
const WHAT = { categories: 'Categories', brands: 'Brands' }
/** As many fit without a search. */
const FEW = 12

interface CollectionPickerProps {
  label: string
  hint?: string
  /** The shop's handle. */
  slug: string
  source: 'categories' | 'brands'
  /** Ids in the order in which customers see them. None means all. */
  value: number[]
  onChange: (ids: number[]) => void
}

/** Some of the shop's categories or brands, in the order in which they are tapped. */
export function CollectionPicker({ label, hint, slug, source, value, onChange }: CollectionPickerProps) {
  const hintId = useId()
  // Without a handle nothing is asked.
  const categories = useShopCategories(source === 'categories' ? slug : '')
  const brands = useShopBrands(source === 'brands' ? slug : '')
  const read = source === 'brands' ? brands : categories
  const [search, setSearch] = useState('')
  const items = read.data ?? []
  const wanted = items.length > FEW ? search : ''
  const toggle = (id: number) => onChange(toggled(value, id))

  return (
    <fieldset aria-describedby={hint ? hintId : undefined} className="grid min-w-0 grid-cols-1 gap-1.5">
      <legend className="mb-1.5 text-table font-medium text-heading">{label}</legend>
      {read.isLoadingError && <LoadFailed what={WHAT[source]} form="notice" read={read} />}
      {read.isLoading && <p className="text-table text-muted-text">Loading {source}…</p>}
      {read.data?.length === 0 && (
        <p className="text-table text-pretty text-muted-text">
          No {source} with active products yet, so this strip renders nothing. Assign products to {ONE[source]} to fill
          it.
        </p>
      )}
      {items.length > FEW && (
        <Input
          type="search"
          aria-label={`Search ${source}`}
          placeholder={`Search ${source}`}
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
      )}
      {items.length > 0 && (
        <>
          {/* The room at the sides is for the focus rings. */}
          <div className="-m-1 flex max-h-52 flex-wrap gap-1.5 overflow-y-auto p-1">
            {items
              .filter(({ name }) => holds(name, wanted))
              .map((item) => (
                <Chip key={item.id} item={item} place={value.indexOf(item.id) + 1} onClick={() => toggle(item.id)} />
              ))}
          </div>
          <div className="flex min-h-5 items-center justify-between gap-3 text-small text-muted-text">
            <p role="status">{value.length ? `${value.length} picked, in order` : `Showing all ${items.length}`}</p>
            {value.length > 0 && (
              <Button variant="link" size="sm" onClick={() => onChange([])}>
                Show all
              </Button>
            )}
          </div>
        </>
      )}
      {hint && (
        <p id={hintId} className="text-small text-muted-text">
          {hint}
        </p>
      )}
    </fieldset>
  )
}

interface ChipProps {
  item: ShopGroup
  /** Among those picked, from 1; 0 while it isn't. */
  place: number
  onClick: () => void
}

const Chip = ({ item: { name, image }, place, onClick }: ChipProps) => (
  <button
    type="button"
    aria-pressed={place > 0}
    onClick={onClick}
    className={cn(
      'flex h-8 max-w-full items-center gap-1.5 rounded-full border border-border-strong pr-2.5 pl-1 text-table font-medium max-md:h-control',
      'transition-colors duration-(--time-press) hover:bg-muted aria-pressed:border-primary aria-pressed:bg-primary-soft aria-pressed:text-primary-strong',
    )}
  >
    {image ? (
      <img src={image} alt="" loading="lazy" className="size-6 shrink-0 rounded-full object-cover" />
    ) : (
      <span aria-hidden className="grid size-6 shrink-0 place-items-center rounded-full bg-border text-small">
        {[...name.trim()][0]}
      </span>
    )}
    <span className="truncate">{name}</span>
    {place > 0 && <span className="tabular-nums">{place}</span>}
  </button>
)
