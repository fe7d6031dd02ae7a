import type { SectionSettings } from '@/data/storefront/section-documents'
import { type SectionDefinition, showWhenSatisfied } from '@/data/storefront/section-types'
import type { ThemeSettings } from '@/data/storefront/theme-settings'

/** The fields that have a say in how the section looks now. A carousel has neither rows nor an end. */
export function shownFields({ type, fields }: SectionDefinition, settings: SectionSettings, theme: ThemeSettings) {
  const categoriesSlide = type === 'collection-list' && theme.category_template === 'carousel'
  const productsSlide = theme.product_grid_template === 'carousel'
  const without = [
    ...(categoriesSlide ? ['grid_cols', 'item_size'] : []),
    ...(productsSlide ? ['limit'] : []),
    ...(productsSlide && type === 'featured-collection' ? ['grid_cols'] : []),
  ]
  return fields.filter((field) => !without.includes(field.key) && showWhenSatisfied(field, settings))
}
