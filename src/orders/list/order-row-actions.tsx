import { EllipsisVertical, Eye, Undo2, Wallet } from 'lucide-react'
import { toast } from 'sonner'
import { type OrderRow, useRestoreOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { isOwing } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { MenuButton } from '@/ui/overlay/on-demand'
import type { OrderTask } from './order-tasks'

export interface OrderRowActionsProps {
  order: OrderRow
  archived: boolean
  isNarrow: boolean
  onView: () => void
  onTask: (task: OrderTask) => void
}

export function OrderRowActions({ order, archived, isNarrow, onView, onTask }: OrderRowActionsProps) {
  if (archived) return <RestoreButton order={order} isNarrow={isNarrow} />
  return (
    <div className="flex items-center justify-end gap-1">
      <Button variant="outline" size="icon-sm" aria-label="View order" title="View" onClick={onView}>
        <Eye aria-hidden />
      </Button>
      {isNarrow && (
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label="Record payment"
          title="Record payment"
          disabled={!isOwing(order)}
          onClick={() => onTask('payment')}
        >
          <Wallet aria-hidden />
        </Button>
      )}
      <MenuButton load={loadMenu} order={order} onTask={onTask}>
        <Button variant="ghost" size="icon-sm" aria-label="More actions">
          <EllipsisVertical aria-hidden />
        </Button>
      </MenuButton>
    </div>
  )
}

const loadMenu = () => import('./order-row-menu')

function RestoreButton({ order, isNarrow }: Pick<OrderRowActionsProps, 'order' | 'isNarrow'>) {
  const restore = useRestoreOrder()
  return (
    <Button
      variant="outline"
      size={isNarrow ? 'icon-sm' : 'sm'}
      className="max-md:mr-2.5"
      aria-label="Restore order"
      title="Restore"
      disabled={restore.isPending}
      onClick={() =>
        restore.mutate(order.id, {
          onSuccess: () => toast.success('Order restored'),
          onError: (error) => toast.error(errorText(error, 'Restore failed')),
        })
      }
    >
      <Undo2 aria-hidden />
      {!isNarrow && 'Restore'}
    </Button>
  )
}
