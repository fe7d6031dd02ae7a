import type { Product, ProductVariant } from '@/data/catalogue/products'
import { useCan } from '@/lib/me'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { type Fact, TableCard } from './table-card'

const amount = (header: string, key: 'price' | 'discount_price' | 'cost_price' | 'wholesale_price') =>
  ({
    header,
    align: 'right',
    cell: ({ [key]: value }) => (value ? <Money value={value} /> : '—'),
  }) satisfies Fact<ProductVariant>

export function ProductVariantsTab({ product }: { product: Product }) {
  const can = useCan()
  const prices = [
    amount('Price', 'price'),
    amount('Discount', 'discount_price'),
    ...(can('catalog.products.cost_price.view') ? [amount('Cost', 'cost_price')] : []),
    amount('Wholesale', 'wholesale_price'),
  ]
  const nameOf = (id: number) => product.variants.find((variant) => variant.id === id)?.name ?? `#${id}`
  return (
    <div className="grid grid-cols-1 gap-4">
      <TableCard
        title="Variants"
        rows={product.variants}
        columns={[
          { header: 'Variant', cell: ({ name }) => <span className="font-medium text-heading">{name}</span> },
          { header: 'SKU', cell: ({ sku }) => sku || '—', className: 'whitespace-nowrap' },
          ...prices,
          { header: 'Stock', align: 'right', cell: ({ stock }) => stock },
        ]}
        block={(variant) => <VariantBlock variant={variant} prices={prices} />}
        empty={{ title: 'No variants', description: 'This is a simple product with a single SKU.' }}
      />
      <TableCard
        title="Wholesale Price Tiers"
        rows={product.wholesale_tiers}
        keyOf={(tier) => `${tier.product_variant_id} ${tier.min_qty}`}
        columns={[
          {
            header: 'Applies To',
            cell: ({ product_variant_id: id }) => (id === null ? 'All variants' : nameOf(id)),
          },
          { header: 'Min Qty', align: 'right', cell: ({ min_qty }) => min_qty },
          { header: 'Max Qty', align: 'right', cell: ({ max_qty }) => max_qty ?? '∞' },
          { header: 'Unit Price', align: 'right', cell: ({ price }) => <Money value={price} /> },
        ]}
        empty={{ title: 'No wholesale tiers configured.' }}
      />
    </div>
  )
}

const VariantBlock = ({ variant, prices }: { variant: ProductVariant; prices: Fact<ProductVariant>[] }) => (
  <>
    <p className="flex items-baseline justify-between gap-3">
      <span className="min-w-0 font-semibold wrap-anywhere text-heading">{variant.name}</span>
      <span className="shrink-0 text-table text-muted-text">
        Stock{' '}
        <b className={cn('font-semibold', variant.stock > 0 ? 'text-heading' : 'text-destructive')}>{variant.stock}</b>
      </span>
    </p>
    {variant.sku && <p className="truncate font-mono text-small text-heading">{variant.sku}</p>}
    <dl className="mt-1.5 grid grid-cols-[repeat(auto-fit,minmax(4.75rem,1fr))] gap-x-2 gap-y-1 text-table">
      {prices.map(({ header, cell }) => (
        <div key={header}>
          <dt className="text-small text-muted-text">{header}</dt>
          <dd className="text-heading tabular-nums">{cell(variant)}</dd>
        </div>
      ))}
    </dl>
  </>
)
