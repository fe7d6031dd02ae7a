import type { Product, ProductVariant } from '@/data/products'
import { useCan } from '@/lib/me'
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
  const nameOf = (id: number) => product.variants.find((variant) => variant.id === id)?.name ?? `#${id}`
  return (
    <div className="grid grid-cols-1 gap-4">
      <TableCard
        title="Variants"
        rows={product.variants}
        columns={[
          { header: 'Variant', cell: ({ name }) => <span className="font-medium text-heading">{name}</span> },
          { header: 'SKU', cell: ({ sku }) => sku || '—' },
          amount('Price', 'price'),
          amount('Discount', 'discount_price'),
          ...(can('catalog.products.cost_price.view') ? [amount('Cost', 'cost_price')] : []),
          amount('Wholesale', 'wholesale_price'),
          { header: 'Stock', align: 'right', cell: ({ stock }) => stock },
        ]}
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
