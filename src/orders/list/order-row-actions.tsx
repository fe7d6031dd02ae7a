import { EllipsisVertical, Eye, FileText, Wallet } from 'lucide-react'
import type { OrderRow } from '@/data/orders/orders'
import { isOwing } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { MenuButton } from '@/ui/overlay/on-demand'
import { RestoreButton, type Restoring } from '@/ui/table/restore-button'
import { RowActions } from '@/ui/table/row-actions'
import type { OrderTask } from './order-tasks'

export interface OrderRowActionsProps {
  order: OrderRow
  archived: boolean
  restore: Restoring
  isNarrow: boolean
  onView: () => void
  onTask: (task: OrderTask) => void
}

export function OrderRowActions({ order, archived, restore, isNarrow, onView, onTask }: OrderRowActionsProps) {
  if (archived) {
    return (
      <RestoreButton
        label="Restore order"
        id={order.id}
        restore={restore}
        isNarrow={isNarrow}
        className="max-md:mr-2.5"
      />
    )
  }
  return (
    <RowActions>
      <Button variant="outline" size="icon-sm" aria-label="View order" title="View" onClick={onView}>
        <Eye aria-hidden />
      </Button>
      {isNarrow && (
        <>
          <Can ability="sales.orders.update">
            <Button
              variant="ghost"
              size="icon-sm"
              aria-label="Record payment"
              disabled={!isOwing(order)}
              onClick={() => onTask('payment')}
            >
              <Wallet aria-hidden />
            </Button>
          </Can>
          <Button variant="ghost" size="icon-sm" aria-label="Invoice" onClick={() => onTask('invoice')}>
            <FileText aria-hidden />
          </Button>
        </>
      )}
      <MenuButton load={loadMenu} order={order} onTask={onTask}>
        <Button variant="outline" size="icon-sm" aria-label="More actions">
          <EllipsisVertical aria-hidden />
        </Button>
      </MenuButton>
    </RowActions>
  )
}

const loadMenu = () => import('./order-row-menu')
