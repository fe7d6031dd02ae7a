import { Trash2 } from 'lucide-react'
import { type Order, useRestoreOrder } from '@/data/orders/orders'
import { Alert } from '@/ui/base/alert'
import { formatDate } from '@/ui/format'
import { RestoreButton } from '@/ui/table/restore-button'

/** Says why nothing about a deleted order can be changed, and brings it back. */
export function DeletedAlert({ order }: { order: Pick<Order, 'id' | 'archived_at'> }) {
  const restore = useRestoreOrder()
  if (!order.archived_at) return null
  return (
    <Alert
      variant="warning"
      icon={Trash2}
      action={<RestoreButton label="Restore order" id={order.id} restore={restore} />}
    >
      Deleted on {formatDate(order.archived_at)}. Restore it to change it.
    </Alert>
  )
}
