import {
  Grid2x2,
  Grid3x3,
  Image,
  type LucideIcon,
  Package,
  PanelTop,
  Rows3,
  ShoppingCart,
  TextAlignStart,
  TriangleAlert,
} from 'lucide-react'

const ICONS: Record<string, LucideIcon> = {
  hero: PanelTop,
  'collection-list': Grid3x3,
  'featured-collection': Grid2x2,
  'collection-banner': Image,
  'product-grid': Rows3,
  'rich-text': TextAlignStart,
  'product-details': Package,
  'checkout-settings': ShoppingCart,
  'page-content': TextAlignStart,
}

/** A type that the storefront doesn't know gets a warning sign. */
export const sectionIcon = (type: string) => ICONS[type] ?? TriangleAlert
