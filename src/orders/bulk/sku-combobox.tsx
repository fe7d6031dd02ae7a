/*
 * A picker for one SKU, opened from a trigger that shows the present choice. What is typed goes
 * into the product query, whose answer is turned into options, one for each SKU that can be sold.
 * The parent owns the value; only the open state, the search and the last picked option are kept
 * here. A click and a choice made through the highlight both end in `choose`, which reports the
 * SKU and closes the list.
 */
import { Check, ImageIcon, LoaderCircle } from 'lucide-react'
import { useState } from 'react'
import { useProducts } from '@/data/catalogue/products'
import { type SkuOption, skuOptions } from '@/data/catalogue/sku-options'
import { Badge } from '@/ui/base/badge'
import type { FieldAttributes } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { formatCurrency } from '@/ui/format'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { CommandInput, CommandItem, CommandList, GuidedCommand } from '@/ui/picker/command'
import { useHighlight } from '@/ui/picker/highlight'
import { PickerTrigger } from '@/ui/picker/picker-trigger'

interface SkuComboboxProps extends FieldAttributes {
  /** An SKU, or the empty text. */
  value: string
  onChange: (sku: string) => void
}

/** Picks what is ordered: a product, or one variant of it, by its SKU. */
export function SkuCombobox({ value, onChange, ...field }: SkuComboboxProps) {
  const [open, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  // Kept because the options follow the search: once it is cleared, the picked product may not be
  // among the 20 loaded, and the trigger would lose its name and picture.
  const [picked, setPicked] = useState<SkuOption>()
  // An empty search is sent as undefined, so a list just opened offers active products without a
  // filter.
  const products = useProducts({ q: search || undefined, status: 'active', per_page: 20 })
  const options = skuOptions(products.data?.data ?? [])
  // Loaded options come before the remembered one, so fresh data wins. Comparing with `value` also
  // drops a remembered option once the parent has set another SKU.
  const chosen = [...options, ...(picked ? [picked] : [])].find((option) => option.sku === value)

  // Runs on opening as well as on closing, so each opening starts with an empty search.
  const show = (next: boolean) => {
    setOpen(next)
    setSearch('')
  }
  const choose = (sku: string) => {
    // The parent is told the SKU alone, so the name, picture and price have to be remembered here.
    setPicked(options.find((option) => option.sku === sku))
    onChange(sku)
    show(false)
  }
  // Entries go by their SKU, which is why `choose` can be handed over as it is. A variant can be
  // found by the product's name together with its own.
  const highlight = useHighlight({
    typed: search,
    entries: options.map(({ sku, barcode, name, variant }) => ({
      value: sku,
      label: name,
      names: [sku, barcode, variant ? `${name} ${variant}` : name],
    })),
    isWaiting: products.isLoading,
    onChoose: choose,
  })
  // A value without a known option, such as a pasted SKU beyond the loaded products, is still
  // shown, with the SKU as its name and no price. The stock badge is tested against undefined and
  // not for truth, so that a stock of 0 reads "0 in stock" instead of vanishing.
  return (
    <Popover open={open} onOpenChange={show}>
      <PopoverTrigger>
        <PickerTrigger
          {...field}
          aria-expanded={open}
          placeholder="Search products…"
          chosen={value && <Choice option={chosen ?? { sku: value, name: value, image: null, price: '' }} />}
          className={cn(value && 'h-auto min-h-control py-1')}
        />
      </PopoverTrigger>
      <PopoverContent align="start" aria-label="Products" className="w-96 max-w-[calc(100vw-2rem)] p-0">
        <GuidedCommand {...highlight}>
          <CommandInput
            autoFocus
            placeholder="Search by name, SKU or barcode…"
            value={search}
            onValueChange={setSearch}
          />
          <CommandList className="max-h-72">
            {products.isLoadingError ? (
              <LoadFailed what="Products" form="notice" read={products} />
            ) : (
              options.length === 0 && <Nothing searching={products.isFetching} search={search} />
            )}
            {options.map((option) => (
              <CommandItem key={option.sku} value={option.sku} onSelect={() => choose(option.sku)}>
                <Choice option={option} />
                {option.stock !== undefined && (
                  <Badge variant={option.stock > 0 ? 'secondary' : 'destructive'} className="shrink-0">
                    {`${option.stock} in stock`}
                  </Badge>
                )}
                <Check aria-hidden className={cn('text-primary', option.sku !== value && 'invisible')} />
              </CommandItem>
            ))}
          </CommandList>
        </GuidedCommand>
      </PopoverContent>
    </Popover>
  )
}

/**
 * Drawn only while there are no options and loading hasn't failed, so it has to tell a search
 * still running from one that found nothing.
 */
const Nothing = ({ searching, search }: { searching: boolean; search: string }) => (
  <p role="status" className="flex items-center justify-center gap-2 px-3 py-6 text-table text-muted-text">
    {searching && <LoaderCircle aria-hidden className="size-4 animate-spin" />}
    {searching ? 'Searching…' : `No products match “${search}”.`}
  </p>
)

/**
 * Used in the trigger and in the list, so a choice looks the same in both. The picture has an
 * empty `alt` because the name stands next to it, and an empty price draws nothing.
 */
const Choice = ({ option: { sku, name, variant, image, price } }: { option: SkuOption }) => (
  <span className="flex min-w-0 flex-1 items-center gap-2">
    {image ? (
      <img src={image} alt="" className="size-8 shrink-0 rounded-small object-cover" />
    ) : (
      <span className="grid size-8 shrink-0 place-items-center rounded-small bg-muted text-muted-text">
        <ImageIcon aria-hidden className="size-4" />
      </span>
    )}
    <span className="grid min-w-0 flex-1 text-table">
      <span className="truncate text-heading">{name}</span>
      <span className="truncate text-small text-muted-text">{variant ? `${variant} · ${sku}` : sku}</span>
    </span>
    {price && <span className="shrink-0 text-table tabular-nums">{formatCurrency(price)}</span>}
  </span>
)
