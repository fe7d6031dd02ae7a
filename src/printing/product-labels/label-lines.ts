import { type Product, type ProductVariant, productType } from '@/data/catalogue/products'

/** A product or variant, and how many labels of it are wanted. */
export interface LabelLine {
  /** "p:12" for a product, "v:12:3" for one of its variants. */
  key: string
  name: string
  sku: string | null
  barcode: string | null
  price: string
  discountPrice: string | null
  unit: string | null
  qty: number
}

/** A scanner that types into the count must not ask for millions. */
const MOST_LABELS = 999

export const limitLabels = (count: number) => Math.max(1, Math.min(MOST_LABELS, Math.floor(count) || 1))

const variantLine = (product: Product, variant: ProductVariant): LabelLine => ({
  key: `v:${product.id}:${variant.id}`,
  name: `${product.name} — ${variant.name}`,
  sku: variant.sku,
  barcode: null,
  price: variant.price,
  discountPrice: variant.discount_price,
  unit: product.unit || null,
  qty: 1,
})

const productLine = (product: Product): LabelLine => ({
  key: `p:${product.id}`,
  name: product.name,
  sku: product.sku,
  barcode: product.barcode,
  price: product.price,
  discountPrice: product.discount_price,
  unit: product.unit || null,
  qty: 1,
})

export const isVariable = (product: Product) => productType(product) === 'variable' && product.variants.length > 0

/** A product with variants is labelled by them. */
export const linesOf = (product: Product): LabelLine[] =>
  isVariable(product) ? product.variants.map((variant) => variantLine(product, variant)) : [productLine(product)]

/** What the bars or the square carry. */
export const encodedValue = ({ barcode, sku, key }: LabelLine) => barcode || sku || key

/** The lines that a scanned code stands for. */
export function findCode(products: Product[], code: string): LabelLine[] {
  if (!code) return []
  const whole = products.find(({ barcode, sku }) => barcode === code || sku === code)
  return whole ? linesOf(whole) : products.flatMap(linesOf).filter(({ sku }) => sku === code)
}

/** A line that is there already keeps its place and its count. */
export function addLines(lines: LabelLine[], added: LabelLine[]): LabelLine[] {
  const merged = new Map(lines.map((line) => [line.key, line]))
  for (const line of added) merged.set(line.key, { ...line, qty: merged.get(line.key)?.qty ?? line.qty })
  return [...merged.values()]
}

/** One entry for each label that prints. */
export const copiesOf = (lines: LabelLine[]) =>
  lines.flatMap((line) => Array.from({ length: line.qty }, (_, copy) => ({ key: `${line.key}-${copy}`, line })))

const isId = (id: number) => Number.isFinite(id) && id > 0

/** What the page's address asks for: "products=3,4" and "variants=3:7,5:9", a product before each variant. */
export function readWanted(parameters: URLSearchParams) {
  const list = (name: string) => (parameters.get(name) ?? '').split(',')
  return {
    products: list('products').map(Number).filter(isId),
    variants: list('variants')
      .map((pair) => pair.split(':').map(Number))
      .filter((pair) => pair.length === 2 && pair.every(isId)),
  }
}

/** The lines for what was asked, out of the products that could be read. */
export function wantedLines({ products, variants }: ReturnType<typeof readWanted>, found: Product[]): LabelLine[] {
  const lines = [
    ...products.flatMap((id) => found.filter((product) => product.id === id).flatMap(linesOf)),
    ...variants.flatMap(([id, variantId]) =>
      found
        .filter((product) => product.id === id)
        .flatMap((product) =>
          product.variants.filter((one) => one.id === variantId).map((variant) => variantLine(product, variant)),
        ),
    ),
  ]
  return addLines([], lines)
}
