import { Pencil, X } from 'lucide-react'
import { Suspense, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import type { Order } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { lazyPart } from '@/ui/lazy-part'
import { CustomerView } from './customer-view'

const CustomerForm = lazyPart(() => import('./customer-form'))

interface OrderCustomerCardProps {
  order: Order
  editing?: boolean
  /** Without it the card only shows. */
  setEditing?: (editing: boolean) => void
  /** Hears whether the form holds changes that are not saved. */
  onUnsaved?: (unsaved: boolean) => void
}

/** Who an order belongs to and where it goes. */
export function OrderCustomerCard({ order, editing = false, setEditing, onUnsaved }: OrderCustomerCardProps) {
  const [saving, setSaving] = useState(false)
  const card = useRef<HTMLDivElement>(null)
  const showSaved = () => {
    flushSync(() => setEditing?.(false))
    // The form was long, and its button stood at its end.
    card.current?.scrollIntoView({ block: 'nearest' })
  }
  return (
    <Card ref={card}>
      <CardHeader>
        <CardTitle>Customer & delivery</CardTitle>
        {setEditing && (
          <Button variant="ghost" size="sm" disabled={saving} onClick={() => setEditing(!editing)}>
            {editing ? <X aria-hidden /> : <Pencil aria-hidden />}
            {editing ? 'Cancel' : 'Edit'}
          </Button>
        )}
      </CardHeader>
      <CardContent>
        {editing && setEditing ? (
          <Suspense fallback={<Skeleton className="h-96" />}>
            <CustomerForm order={order} onSaving={setSaving} onSaved={showSaved} onUnsaved={onUnsaved} />
          </Suspense>
        ) : (
          <CustomerView order={order} />
        )}
      </CardContent>
    </Card>
  )
}
