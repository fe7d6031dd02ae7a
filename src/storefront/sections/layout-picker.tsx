import { useShopCategories } from '@/data/storefront/shop-catalogue'
import { labelOf, type Option, TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import type { Tone } from '@/ui/editor/setup-card'
import { PickerSheet } from '../panels/picker-sheet'
import { templateOptions } from '../panels/template-options'
import { Warning } from '../panels/warning'
import type { SectionFormProps } from './section-form'
import { sectionIcon } from './section-icons'

interface LayoutChoice {
  layouts: Option[]
  title: string
  hint: string
  tone?: Tone
  /** The layout is the theme's, and the same on every page. Others belong to their section. */
  themeKey?: 'category_template' | 'product_grid_template'
}

const CHOICES: Record<string, LayoutChoice> = {
  'checkout-settings': {
    layouts: TEMPLATE_LABELS.checkout,
    title: 'Checkout page layout',
    hint: 'Choose how the checkout form is arranged.',
    tone: 'warning',
  },
  'product-details': {
    layouts: TEMPLATE_LABELS.productDetail,
    title: 'Product page layout',
    hint: 'Choose how the product image, price and details are arranged.',
  },
  'collection-list': {
    layouts: TEMPLATE_LABELS.category,
    title: 'Category layout',
    hint: 'Select a category layout to apply to your storefront.',
    themeKey: 'category_template',
  },
  'featured-collection': {
    layouts: TEMPLATE_LABELS.productGrid,
    title: 'Product layout',
    hint: 'Select a product layout to apply to your storefront.',
    themeKey: 'product_grid_template',
  },
}

/** How a section is arranged, where there are several ways. */
export function LayoutPicker({ section, slug, onChange, theme, onThemeChange, bare }: SectionFormProps) {
  const choice = CHOICES[section.type]
  if (!choice) return null
  const { layouts, themeKey, title, hint, tone = 'success' } = choice
  const stored = themeKey ? theme[themeKey] : section.settings?.layout
  const { value } = layouts.find((layout) => layout.value === stored) ?? layouts[0]
  return (
    <>
      <PickerSheet
        {...{ title, hint, tone, value }}
        bare={bare}
        description={labelOf(layouts, value)}
        icon={sectionIcon(section.type)}
        options={templateOptions(layouts)}
        onChange={(layout) => (themeKey ? onThemeChange({ [themeKey]: layout }) : onChange({ layout }))}
      />
      {section.type === 'collection-list' && <NoCategoriesYet slug={slug} />}
    </>
  )
}

const NoCategoriesYet = ({ slug }: { slug: string }) =>
  useShopCategories(slug).data?.length === 0 && (
    <Warning>
      No category will show yet — the storefront only lists categories that contain at least one active product. Assign
      products to a category to see this section.
    </Warning>
  )
