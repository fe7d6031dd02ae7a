/*
 * Checks how the carousel templates of the theme take fields away from a section's form.
 */
import { expect, test } from 'vitest'
import { type SectionDefinition, sectionType } from '@/data/storefront/section-types'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import { shownFields } from './shown-fields'

// Each row gives section type, category template, product template and the fields still expected.
test.each([
  ['collection-list', 'grid', 'grid', ['grid_cols', 'item_size', 'limit']],
  ['collection-list', 'carousel', 'grid', ['limit']],
  ['collection-list', 'grid', 'carousel', ['grid_cols', 'item_size']],
  ['featured-collection', 'carousel', 'grid', ['grid_cols', 'limit']],
  ['featured-collection', 'grid', 'carousel', []],
] as const)('%s beside categories as %s and products as %s asks for %j', (type, categories, products, asked) => {
  const theme = { ...THEME_DEFAULTS, category_template: categories, product_grid_template: products }
  const keys = shownFields(sectionType(type) as SectionDefinition, {}, theme).map(({ key }) => key)
  // Other fields are dropped first, so new ones don't break the table. The remaining order is that
  // of the definition.
  expect(keys.filter((key) => ['grid_cols', 'item_size', 'limit'].includes(key))).toEqual(asked)
})
