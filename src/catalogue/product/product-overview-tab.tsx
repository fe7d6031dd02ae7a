import { useState } from 'react'
import type { Product } from '@/data/catalogue/products'
import { OverviewFacts } from './overview-facts'
import { OverviewForm } from './overview-form'

interface ProductOverviewTabProps {
  product: Product
  /** Told whether there are changes that leaving would lose. */
  onEdited: (isEdited: boolean) => void
}

export function ProductOverviewTab({ product, onEdited }: ProductOverviewTabProps) {
  const [isEditing, setEditing] = useState(false)
  const close = () => {
    setEditing(false)
    onEdited(false)
  }
  return isEditing ? (
    <OverviewForm product={product} onEdited={onEdited} onClose={close} />
  ) : (
    <OverviewFacts product={product} onEdit={() => setEditing(true)} />
  )
}
