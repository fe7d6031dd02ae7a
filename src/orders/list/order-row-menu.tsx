import { Ban, ExternalLink, FileText, Link2, Trash2, Undo2, Wallet } from 'lucide-react'
import { tellFailure } from '@/data/lost-answer'
import { type OrderRow, useShareOrderLink } from '@/data/orders/orders'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { isClosed, isOwing, isRefundable, orderAddress } from '@/orders/order-facts'
import { DropdownMenuContent, DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { copyText } from '@/ui/copy-text'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { OrderTask } from './order-tasks'

interface OrderRowMenuProps extends OverlayProps {
  order: OrderRow
  onTask: (task: OrderTask) => void
}

export default function OrderRowMenu({ order, onTask }: OrderRowMenuProps) {
  const share = useShareOrderLink()
  const can = useCan()
  const mayChange = can('sales.orders.update')
  const copyLink = async () => {
    try {
      if (await copyText(share.mutateAsync(order.id))) toast.success('Share link copied')
      else toast.error('Could not copy')
    } catch (error) {
      tellFailure(error, 'Could not create link')
    }
  }
  return (
    <DropdownMenuContent>
      {mayChange && (
        <DropdownMenuItem disabled={!isOwing(order)} onClick={() => onTask('payment')}>
          <Wallet aria-hidden />
          Record payment
        </DropdownMenuItem>
      )}
      <DropdownMenuItem onClick={() => onTask('invoice')}>
        <FileText aria-hidden />
        Invoice
      </DropdownMenuItem>
      <DropdownMenuItem disabled={share.isPending} onClick={copyLink}>
        <Link2 aria-hidden />
        Copy share link
      </DropdownMenuItem>
      {mayChange && isRefundable(order) && (
        <DropdownMenuItem variant="destructive" onClick={() => onTask('refund')}>
          <Undo2 aria-hidden />
          Refund
        </DropdownMenuItem>
      )}
      {mayChange && !isClosed(order) && (
        <DropdownMenuItem variant="destructive" onClick={() => onTask('cancel')}>
          <Ban aria-hidden />
          Cancel order
        </DropdownMenuItem>
      )}
      {can('sales.orders.delete') && (
        <DropdownMenuItem variant="destructive" onClick={() => onTask('delete')}>
          <Trash2 aria-hidden />
          Delete order
        </DropdownMenuItem>
      )}
      <DropdownMenuSeparator />
      <DropdownMenuItem asChild>
        <Link href={orderAddress(order.id)}>
          <ExternalLink aria-hidden />
          Open full page
        </Link>
      </DropdownMenuItem>
    </DropdownMenuContent>
  )
}
