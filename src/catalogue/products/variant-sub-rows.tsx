import type { ReactNode } from 'react'
import { variantKey } from '@/catalogue/addresses'
import { ProductThumb } from '@/catalogue/product-thumb'
import type { Product, ProductVariant } from '@/data/catalogue/products'
import { Money } from '@/ui/figures/money'
import { Absent } from '@/ui/table/column-kinds'
import { type Column, columnId } from '@/ui/table/columns'
import { SelectBox } from '@/ui/table/select-box'
import { TableCell, TableRow } from '@/ui/table/table'
import { cellClass } from '@/ui/table/wide-cells'
import { SkuWithCopy } from './cells'
import { VariantActions, VariantStatusSwitch, VariantStock, type VariantsProps } from './variant-parts'

/** One table row per variant, below its product and in the same columns. */
export function VariantSubRows({ columns, ...props }: VariantsProps & { columns: Column<Product>[] }) {
  const { product, selected, onSelect } = props
  return product.variants.map((variant, index) => {
    const key = variantKey(product.id, variant.id)
    const cells = cellsOf(variant, props)
    return (
      <TableRow
        key={key}
        data-state={selected.has(key) ? 'selected' : undefined}
        className="*:py-1.5 *:align-middle [--row:var(--muted)]"
      >
        <TableCell className="p-0 pl-1">
          <SelectBox label={`Select ${variant.name}`} checked={selected.has(key)} onToggle={() => onSelect(key)} />
        </TableCell>
        <TableCell className="text-muted-text tabular-nums">{String(index + 1).padStart(2, '0')}</TableCell>
        {columns.map((column) => (
          <TableCell key={columnId(column)} className={cellClass(column, columns)}>
            {cells[columnId(column)]}
          </TableCell>
        ))}
      </TableRow>
    )
  })
}

const cellsOf = (variant: ProductVariant, { product, onTask }: VariantsProps): Record<string, ReactNode> => ({
  product: (
    <div className="flex items-center gap-2.5">
      <ProductThumb image={variant.image} name={variant.name} />
      <span className="font-medium text-heading">{variant.name}</span>
    </div>
  ),
  sku: <SkuWithCopy sku={variant.sku} />,
  category: product.category?.name ?? <Absent />,
  brand: product.brand?.name ?? <Absent />,
  price: <Money value={variant.price} />,
  stock: <VariantStock {...variant} />,
  status: <VariantStatusSwitch {...{ product, variant, onTask }} />,
  actions: <VariantActions {...{ product, variant, onTask }} />,
})
