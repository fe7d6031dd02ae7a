import { useState } from 'react'
import type { Product } from '@/data/products'
import { OverviewFacts } from './overview-facts'
import { OverviewForm } from './overview-form'

export function ProductOverviewTab({ product }: { product: Product }) {
  const [isEditing, setEditing] = useState(false)
  return isEditing ? (
    <OverviewForm product={product} onClose={() => setEditing(false)} />
  ) : (
    <OverviewFacts product={product} onEdit={() => setEditing(true)} />
  )
}
