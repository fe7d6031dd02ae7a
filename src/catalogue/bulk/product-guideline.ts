import type { Mark } from '@/bulk/guideline'
import { toJson } from '@/bulk/row-json'
import { emptyProduct } from '@/data/catalogue/products-bulk-examples'

/** Written by hand, since a product's variants and pictures say more than its columns do. */

export const INTRODUCTION =
  'Import multiple products at once via the JSON editor. For variable products, leave the top-level price empty and set it per variant.'

// Examples

const picture = (id: number) => `https://picsum.photos/id/${id}/600/600.jpg`

const panjabi = (size: string, color: string, stock: string, image_url = '') => ({
  name: `${color} / ${size}`,
  sku: `PNJ-${color.slice(0, 3).toUpperCase()}-${size}`,
  price: '1850',
  cost_price: '1200',
  stock,
  attributes: { Color: color, Size: size },
  image_url,
})

/** Three products, each with a word on what it shows. */
const examples = (withLinks: boolean): [string, object][] => [
  [
    'Variable product: price, SKU and stock stand in its variants',
    {
      ...emptyProduct,
      name: 'Cotton Panjabi',
      sku: 'PNJ',
      category_name: 'Panjabi',
      brand_name: 'Nishat',
      product_type: 'variable',
      low_stock_threshold: '5',
      ...(withLinks && { image_urls: [picture(21), picture(22)] }),
      variants: [
        panjabi('40', 'White', '12', withLinks ? picture(23) : ''),
        panjabi('42', 'White', '8'),
        panjabi('42', 'Blue', '10'),
      ],
    },
  ],
  [
    'Service: a simple product whose stock nobody counts',
    {
      ...emptyProduct,
      name: 'Blouse tailoring',
      sku: 'SRV-BLOUSE',
      price: '450',
      category_name: 'Services',
      unit: 'service',
      track_inventory: false,
    },
  ],
  [
    'Simple product with stock tracking',
    {
      ...emptyProduct,
      name: 'Steam iron',
      sku: 'IRON-01',
      barcode: '8941100512047',
      price: '1850',
      cost_price: '1500',
      current_stock: '24',
      category_name: 'Home',
      low_stock_threshold: '5',
      ...(withLinks && { image_urls: [picture(24)] }),
    },
  ],
]

const indented = (text: string) => text.replace(/^/gm, '  ')

export const exampleProducts = (withLinks = false) => {
  const products = examples(withLinks).map(([title, json], at) => indented(`// ${at + 1}. ${title}\n${toJson(json)}`))
  return `[\n${products.join(',\n')}\n]`
}

// Fields

interface GuidelineField {
  name: string
  type: string
  mark: Mark
  description: string
  example: string
}

const field = (name: string, type: string, mark: Mark, description: string, example: string): GuidelineField => ({
  name,
  type,
  mark,
  description,
  example,
})

export const PICTURE_ENDINGS = '.jpg .jpeg .png .webp .gif .avif .bmp'

export const PRODUCT_FIELDS = [
  field('name', 'string', '✅', 'The name that customers see.', 'Steam iron'),
  field('sku', 'string', '✅', 'Your own code; no two products or variants share one.', 'IRON-01'),
  field('barcode', 'string', '❌', 'The number that the scanner reads.', '8941100512047'),
  field('price', 'number/string', '⚠️', 'The selling price; empty for variable products.', '1850'),
  field('cost_price', 'number/string', '❌', 'What one piece costs you.', '1500'),
  field('current_stock', 'integer/string', '⚠️', 'How many there are now, if the stock is tracked.', '24'),
  field('category_name', 'string', '❌', 'A category by its name; it is made if it is missing.', 'Home'),
  field('brand_name', 'string', '❌', 'A brand by its name; it is made if it is missing.', 'Nishat'),
  field('unit', 'string', '❌', 'What one of it is called.', 'pcs'),
  field('product_type', 'enum', '✅', 'Either simple or variable.', 'simple'),
  field('track_inventory', 'boolean', '✅', 'Whether sales take from its stock.', 'true'),
  field('tracks_expiry', 'boolean', '❌', 'Whether each batch has an expiry date.', 'false'),
  field('tracks_serial', 'boolean', '❌', 'Whether each piece has a serial number.', 'false'),
  field('stock_status', 'enum', '❌', 'in_stock or out_of_stock, while the stock is not tracked.', 'in_stock'),
  field('low_stock_threshold', 'integer/string', '❌', 'At how many pieces you are warned.', '5'),
  field('variants', 'array', '⚠️', 'The variants of a variable product; an empty list for a simple one.', '[…]'),
  field(
    'image_urls',
    'array / string',
    '❌',
    'Links to pictures, copied into your media library on create.',
    picture(24),
  ),
]

export const VARIANT_FIELDS = [
  field('name', 'string', '✅', 'The values that make it up.', 'White / 42'),
  field('sku', 'string', '✅', 'Its own code.', 'PNJ-WHI-42'),
  field('price', 'number/string', '✅', 'Its selling price.', '1850'),
  field('cost_price', 'number/string', '❌', 'What one piece costs you.', '1200'),
  field('stock', 'integer/string', '⚠️', 'How many there are now, if the stock is tracked.', '8'),
  field('attributes', 'object', '✅', 'What tells it from the others.', '{"Size": "42"}'),
  field('image_url', 'string', '❌', 'A link to its picture.', picture(23)),
]

const simple = { product_type: 'simple', track_inventory: true, current_stock: '24', price: '1850', variants: [] }

export const PRODUCT_TYPES = [
  { title: '1. Simple product with stock tracking', json: simple },
  { title: '2. Simple product without stock tracking', json: { ...simple, track_inventory: false, current_stock: '' } },
  {
    title: '3. Variable product',
    json: {
      product_type: 'variable',
      track_inventory: true,
      current_stock: '',
      price: '',
      variants: [{ sku: 'PNJ-WHI-42', price: '1850', stock: '8', attributes: { Color: 'White', Size: '42' } }],
    },
  },
]

// Pictures

export const LINKS_INTRODUCTION =
  'A row may carry links to its pictures in place of uploads. They are copied into your media library when the products are created.'

export const LINKS_CELL = `${picture(24)}, ${picture(25)}`

export const LINKS_JSON = {
  name: 'Cotton Panjabi',
  image_urls: [picture(21), picture(22)],
  variants: [{ name: 'White / 42', sku: 'PNJ-WHI-42', price: '1850', image_url: picture(23) }],
}

export const LINK_RULES = [
  'The first link becomes the main image, the others the gallery.',
  'An image that you uploaded by hand stays the main one; every link then joins the gallery.',
  `A link begins with http:// or https:// and ends in one of ${PICTURE_ENDINGS}.`,
  'SVG files are refused, and a file may have 5 MB at most.',
  'The pictures must be open to everybody on the internet, without a login.',
  'A link that cannot be downloaded is skipped, counted in a note and hidden from the preview. It never fails a row.',
  'A link that stands in many rows is downloaded once.',
  'The links in the example files are real, so that you can try them.',
]

export const NOTES = [
  'A variable product has its price, SKU and stock in each variant.',
  'A simple product uses the price, sku and current_stock of the row.',
  'A simple product leaves variants as an empty list.',
  'Categories and brands that are missing are created.',
  'Every product and every variant needs a SKU of its own.',
  'Stock fields may stay empty when track_inventory is false.',
  'With tracks_serial, each piece that is sold needs its own serial number.',
  'attributes may hold any attribute, not only color and size.',
  'Pictures may come as links: see Product Images From Links.',
]

// The document

const bullet = ({ name, type, description }: GuidelineField, suffix = '') =>
  `- **${name}** (${type})${suffix}: ${description}`

const documentFields = () => {
  const find = (name: string) => PRODUCT_FIELDS.find((one) => one.name === name) as GuidelineField
  const leading = ['name', 'product_type']
  const last = ['image_urls', 'variants']
  const others = PRODUCT_FIELDS.filter(({ name }) => ![...leading, ...last].includes(name))
  return [
    ...leading.map((name) => bullet(find(name), ' (Required)')),
    ...others.map((one) => bullet(one)),
    ...last.map((name) => bullet(find(name))),
    ...VARIANT_FIELDS.map((one) => `  ${bullet(one)}`),
  ]
}

export const PRODUCT_GUIDELINE_MARKDOWN = [
  '# Product Import Guideline (JSON Format)',
  '',
  INTRODUCTION,
  '',
  '## Example JSON Structure (3 Scenarios)',
  '',
  '```json',
  exampleProducts(true),
  '```',
  '',
  '## Field Reference Dictionary',
  '',
  ...documentFields(),
  '',
  '## Product Images From Links',
  '',
  LINKS_INTRODUCTION,
  '',
  'One cell of a spreadsheet, under the header "Image URLs":',
  '',
  '```',
  LINKS_CELL,
  '```',
  '',
  'Rules:',
  '',
  ...LINK_RULES.map((rule) => `- ${rule}`),
  '',
].join('\n')
