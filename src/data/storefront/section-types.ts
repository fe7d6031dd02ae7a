import type { SectionScope, SectionSettings } from './section-documents'
import type { ThemeSettings } from './theme-settings'
import type { Option } from './theme-vocabularies'

type FieldKind = 'text' | 'textarea' | 'number' | 'select' | 'color' | 'range' | 'image' | 'richtext' | 'picker'

export interface SectionField {
  key: string
  label: string
  kind: FieldKind
  hint?: string
  placeholder?: string
  /** Characters at most. */
  max?: number
  /** May be hidden from customers without losing what was written. */
  toggle?: boolean
  /** Shown only while one of these settings is filled and not hidden. */
  showWhen?: string | string[]
  /** While nothing is stored, `usual` counts as chosen, or else the first one. */
  options?: Option[]
  usual?: (theme: ThemeSettings) => number
  /** The theme's colour with which one of its own begins. */
  startsAs?: 'ink' | 'paper'
  /** The items come from what the section's "source" says, and another source clears the picks. */
  picks?: 'auto'
}

export interface SectionDefinition {
  type: string
  label: string
  description: string
  scopes: SectionScope[]
  /** At most one on a page. */
  unique?: boolean
  fields: SectionField[]
}

const ALIGNMENTS: Option[] = [
  { value: 'left', label: 'Left' },
  { value: 'center', label: 'Center' },
  { value: 'right', label: 'Right' },
]

const SIZES: Option[] = [
  { value: 'small', label: 'Small' },
  { value: 'medium', label: 'Medium' },
  { value: 'large', label: 'Large' },
]

const CORNERS: Option[] = [
  { value: 'none', label: 'No radius' },
  { value: 'small', label: 'Small' },
  { value: 'medium', label: 'Medium' },
]

const color = (key: string, label: string, startsAs: SectionField['startsAs'] = 'ink'): SectionField => ({
  key,
  label,
  kind: 'color',
  startsAs,
})
const select = (key: string, label: string, options: Option[]): SectionField => ({
  key,
  label,
  kind: 'select',
  options,
})
/** How many products stand side by side, unless a section says otherwise. */
export const productsPerRow = ({ grid_columns }: ThemeSettings) => Math.round(grid_columns)
export const CATEGORIES_PER_ROW = 6

const perRow = (counts: string[], usual: SectionField['usual'] = productsPerRow): SectionField => ({
  ...select(
    'grid_cols',
    'Items per row',
    counts.map((value) => ({ value, label: value })),
  ),
  usual,
})

/** A text that can be hidden, and its colour. */
const heading = (key: string, label: string, max: number, placeholder?: string): SectionField[] => [
  { key, label, kind: 'text', max, toggle: true, placeholder },
  color(`${key}_color`, `${label} colour`),
]

const HEADING_SIZES = [select('eyebrow_size', 'Eyebrow size', SIZES), select('title_size', 'Title size', SIZES)]

/** The ground on which a section lies. */
const BAND_FIELDS: SectionField[] = [
  { ...color('bg_color', 'Background colour', 'paper'), hint: 'Tints the band behind this section.' },
  { key: 'bg_color_opacity', label: 'Colour opacity', kind: 'range', showWhen: 'bg_color' },
  {
    key: 'bg_image',
    label: 'Background image',
    kind: 'image',
    toggle: true,
    hint: 'Optional. Sits on top of the background colour.',
  },
  {
    ...select('shadow', 'Section shadow', [
      { value: 'flat', label: 'Flat' },
      { value: 'raised', label: 'Raised' },
      { value: 'outlined', label: 'Outlined' },
    ]),
    hint: 'Flat sits on the page, raised lifts the band off it, outlined draws a border instead.',
  },
]

const SECTION_TYPES: SectionDefinition[] = [
  {
    type: 'hero',
    label: 'Hero Section',
    description: 'The big banner at the top — layout and copy come from Appearance',
    scopes: ['home'],
    unique: true,
    // What it says belongs to the theme.
    fields: [],
  },
  {
    type: 'collection-list',
    label: 'Category / Brand Section',
    description: 'Shop-by-category or shop-by-brand strip',
    scopes: ['home'],
    fields: [
      select('source', 'Show', [
        { value: 'categories', label: 'Categories' },
        { value: 'brands', label: 'Brands' },
      ]),
      {
        key: 'item_ids',
        label: 'Which ones',
        kind: 'picker',
        picks: 'auto',
        hint: 'Pick none to show all of them. Picked items appear in the order you tap them.',
      },
      ...heading('eyebrow', 'Eyebrow', 60, 'ক্যাটাগরি'),
      ...heading('title', 'Title', 120, 'ক্যাটাগরি অনুযায়ী কিনুন'),
      select('text_align', 'Alignment', ALIGNMENTS),
      ...HEADING_SIZES,
      perRow(['1', '2', '3', '4', '6'], () => CATEGORIES_PER_ROW),
      select('item_size', 'Item size', SIZES),
      select('card_radius', 'Card corners', [...CORNERS, { value: 'circle', label: 'Circle' }]),
      {
        key: 'limit',
        label: 'How many categories',
        kind: 'number',
        placeholder: '6',
        hint: 'Leave empty to show every category.',
      },
      ...BAND_FIELDS,
    ],
  },
  {
    type: 'featured-collection',
    label: 'Product Shelf',
    description: 'A row of products with its own heading',
    scopes: ['home'],
    fields: [
      ...heading('eyebrow', 'Eyebrow', 60, 'জনপ্রিয়'),
      ...heading('title', 'Title', 120, 'জনপ্রিয় পণ্য'),
      select('text_align', 'Alignment', ALIGNMENTS),
      ...HEADING_SIZES,
      perRow(['1', '2', '3', '4', '6']),
      select('card_radius', 'Card corners', CORNERS),
      {
        key: 'limit',
        label: 'How many products',
        kind: 'number',
        placeholder: '8',
        hint: 'Leave empty to show everything on the page.',
      },
      ...BAND_FIELDS,
    ],
  },
  {
    type: 'collection-banner',
    label: 'Category Banner',
    description: 'Heading and blurb above a product listing',
    scopes: ['collection'],
    unique: true,
    fields: [
      ...heading('title', 'Title', 120, 'সকল পণ্য'),
      ...heading('subtitle', 'Subtitle', 200, 'আমাদের সকল পণ্য দেখুন।'),
    ],
  },
  {
    type: 'product-grid',
    label: 'Product Grid',
    description: 'The paginated listing itself — grid style comes from Appearance',
    scopes: ['collection'],
    unique: true,
    fields: [
      { key: 'title', label: 'Heading', kind: 'text', max: 120, placeholder: 'ক্যাটাগরি বা সার্চ অনুযায়ী দেখাবে' },
      color('title_color', 'Title colour'),
      perRow(['2', '3', '4', '6']),
      ...BAND_FIELDS,
    ],
  },
  {
    type: 'rich-text',
    label: 'Text Block',
    description: 'A heading and formatted text — announcements, policies, story',
    scopes: ['home', 'collection'],
    fields: [
      ...heading('eyebrow', 'Eyebrow', 60),
      ...heading('title', 'Title', 120),
      {
        key: 'content',
        label: 'Text',
        kind: 'richtext',
        toggle: true,
        hint: 'Bold, italic, lists and links are kept. Anything else is stripped when you save.',
      },
      color('text_color', 'Text colour'),
      {
        key: 'image',
        label: 'Image',
        kind: 'image',
        toggle: true,
        hint: 'Adding an image or video puts the block into two columns.',
      },
      {
        key: 'video_url',
        label: 'Video URL',
        kind: 'text',
        toggle: true,
        placeholder: 'https://www.youtube.com/watch?v=…',
        hint: 'YouTube, Vimeo, Facebook or a direct .mp4. With an image set too, the image becomes the video’s thumbnail.',
      },
      {
        ...select('media_position', 'Media side', [
          { value: 'right', label: 'Right' },
          { value: 'left', label: 'Left' },
        ]),
        showWhen: ['image', 'video_url'],
      },
      {
        ...select('layout', 'Style', [
          { value: 'default', label: 'Default' },
          { value: 'narrow', label: 'Narrow' },
          { value: 'centered', label: 'Centered' },
          { value: 'quote', label: 'Quote' },
          { value: 'highlight', label: 'Highlight' },
        ]),
        hint: 'Narrow and quote read best for a paragraph; highlight boxes a short notice.',
      },
      ...HEADING_SIZES,
      ...BAND_FIELDS,
    ],
  },
  {
    type: 'product-details',
    label: 'Product Details',
    description: 'The gallery, price and add-to-cart for the product being viewed',
    scopes: ['product'],
    unique: true,
    fields: [
      {
        key: 'whatsapp_number',
        label: 'WhatsApp number',
        kind: 'text',
        toggle: true,
        placeholder: '+8801XXXXXXXXX',
        hint: 'Shows an "Order on WhatsApp" button. Leave empty to hide.',
      },
      {
        key: 'whatsapp_message',
        label: 'WhatsApp message',
        kind: 'text',
        max: 200,
        placeholder: 'আমি {{product}} অর্ডার করতে চাই',
        hint: '{{product}} is replaced with the product name.',
      },
    ],
  },
  {
    type: 'checkout-settings',
    label: 'Checkout Layout',
    description: 'Layout and appearance of the checkout page',
    scopes: ['cart'],
    unique: true,
    fields: [],
  },
  {
    type: 'page-content',
    label: 'Page Content',
    description: 'The body of the custom page being viewed',
    scopes: ['page'],
    unique: true,
    fields: [],
  },
]

export const sectionType = (type: string) => SECTION_TYPES.find((definition) => definition.type === type)

export const typesForScope = (scope: SectionScope) => SECTION_TYPES.filter(({ scopes }) => scopes.includes(scope))

/** The first free one of "type-1", "type-2", … */
export function newSectionId(type: string, taken: string[]) {
  let count = 1
  while (taken.includes(`${type}-${count}`)) count++
  return `${type}-${count}`
}

/** The setting that hides a field's value from customers when it is false. */
export const showKey = (key: string) => `show_${key}`

export const showWhenSatisfied = ({ showWhen }: SectionField, settings: SectionSettings) =>
  !showWhen || [showWhen].flat().some((key) => Boolean(settings[key]) && settings[showKey(key)] !== false)
