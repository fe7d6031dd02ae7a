import { Undo2 } from 'lucide-react'
import { useRestoreOrder } from '@/data/orders'
import { Button } from '@/ui/base/button'

interface RestoreOrderButtonProps {
  orderId: number
  isNarrow?: boolean
  className?: string
}

/** The one change that a deleted order takes. */
export function RestoreOrderButton({ orderId, isNarrow = false, className }: RestoreOrderButtonProps) {
  const restore = useRestoreOrder()
  return (
    <Button
      variant="outline"
      size={isNarrow ? 'icon-sm' : 'sm'}
      className={className}
      aria-label="Restore order"
      title="Restore"
      disabled={restore.isPending}
      onClick={() => restore.mutate(orderId)}
    >
      <Undo2 aria-hidden />
      {!isNarrow && 'Restore'}
    </Button>
  )
}
