import { ArrowLeftRight, FileText, RefreshCw, Wallet } from 'lucide-react'
import type { Order } from '@/data/orders/orders'
import { isClosed, isOwing } from '@/orders/order-facts'
import { Can } from '@/ui/base/can'
import { DropdownMenuContent, DropdownMenuItem } from '@/ui/base/dropdown-menu'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { QuickTask } from './quick-tasks'

interface QuickActionsMenuProps extends OverlayProps {
  order: Order
  due: string
  onTask: (task: QuickTask) => void
}

export default function QuickActionsMenu({ order, due, onTask }: QuickActionsMenuProps) {
  const closed = isClosed(order)
  return (
    <DropdownMenuContent>
      <Can ability="sales.orders.update">
        <DropdownMenuItem disabled={closed} onClick={() => onTask('status')}>
          <RefreshCw aria-hidden />
          Update status
        </DropdownMenuItem>
        <DropdownMenuItem disabled={closed} onClick={() => onTask('type')}>
          <ArrowLeftRight aria-hidden />
          Fulfillment type
        </DropdownMenuItem>
        <DropdownMenuItem disabled={Boolean(order.archived_at) || !isOwing({ due })} onClick={() => onTask('payment')}>
          <Wallet aria-hidden />
          Record payment
        </DropdownMenuItem>
      </Can>
      <DropdownMenuItem onClick={() => onTask('invoice')}>
        <FileText aria-hidden />
        Invoice
      </DropdownMenuItem>
    </DropdownMenuContent>
  )
}
