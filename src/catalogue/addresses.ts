import { queryString } from '@/data/query'

export const productAddress = (id: number) => `/dashboard/products/detail?id=${id}`
export const productEditAddress = (id: number) => `/dashboard/products/detail/edit?id=${id}`

/** How the variants of different products are told apart: "31:7". */
export const variantKey = (product: number, variant: number) => `${product}:${variant}`

/** The page that prints labels, with these products and variants in its list. */
export const barcodesAddress = ({ products = [], variants = [] }: { products?: number[]; variants?: string[] }) =>
  `/dashboard/inventory/barcodes${queryString({ products: products.join(','), variants: variants.join(',') })}`
