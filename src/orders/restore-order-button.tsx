import { Undo2 } from 'lucide-react'
import { toast } from 'sonner'
import { useRestoreOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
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
      onClick={() =>
        restore.mutate(orderId, {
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
