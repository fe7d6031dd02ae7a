import { useBrands } from '@/data/catalogue/brands'
import { useCategories } from '@/data/catalogue/categories'
import { getCurrency } from '@/ui/format'
import type { ProductValues } from '../product-values'

type BriefValues = Pick<ProductValues, 'name' | 'brand_id' | 'category_id' | 'price' | 'unit' | 'short_description'>

const nameIn = (list: { data: { id: number; name: string }[] } | undefined, id: string) =>
  list?.data.find((one) => String(one.id) === id)?.name

/** Puts together what the form knows of a product, for whoever writes about it. */
export function useProductBrief() {
  const brands = useBrands().data
  const categories = useCategories().data
  return (
    { name, brand_id, category_id, price, unit, short_description }: BriefValues,
    { withSummary = true } = {},
  ) => {
    const lines = {
      '': name,
      'Brand: ': nameIn(brands, brand_id),
      'Category: ': nameIn(categories, category_id),
      'Price: ': price && `${price} ${getCurrency()}`,
      'Sold per: ': unit === 'pcs' ? '' : unit,
      'Summary: ': withSummary && short_description,
    }
    return Object.entries(lines)
      .flatMap(([label, text]) => (text ? label + text : []))
      .join('\n')
  }
}
