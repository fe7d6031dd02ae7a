import { Pencil, X } from 'lucide-react'
import { lazy, Suspense, useState } from 'react'
import type { Order } from '@/data/orders'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { CustomerView } from './customer-view'

const CustomerForm = lazy(() => import('./customer-form'))

/** Who an order belongs to and where it goes. */
export function OrderCustomerCard({ order, readOnly = false }: { order: Order; readOnly?: boolean }) {
  const [editing, setEditing] = useState(false)
  const [saving, setSaving] = useState(false)
  const isOpen = editing && !readOnly
  return (
    <Card>
      <CardHeader>
        <CardTitle>Customer & delivery</CardTitle>
        {!readOnly && (
          <Button variant="ghost" size="sm" disabled={saving} onClick={() => setEditing(!editing)}>
            {editing ? <X aria-hidden /> : <Pencil aria-hidden />}
            {editing ? 'Cancel' : 'Edit'}
          </Button>
        )}
      </CardHeader>
      <CardContent>
        {isOpen ? (
          <Suspense fallback={<Skeleton className="h-96" />}>
            <CustomerForm order={order} onSaving={setSaving} onSaved={() => setEditing(false)} />
          </Suspense>
        ) : (
          <CustomerView order={order} />
        )}
      </CardContent>
    </Card>
  )
}
