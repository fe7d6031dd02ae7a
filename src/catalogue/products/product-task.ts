import type { Product, ProductVariant } from '@/data/catalogue/products'

/** A product of the list, or one of its variants. */
export interface Subject {
  product: Product
  variant?: ProductVariant
}

/** What can be done with it without leaving the list. */
export type ProductTask = 'view' | 'price' | 'stock' | 'status' | 'duplicate' | 'delete'

export type StartTask = (task: ProductTask, subject: Subject) => void

export const subjectName = ({ product, variant }: Subject) =>
  variant ? `${product.name} — ${variant.name}` : product.name
