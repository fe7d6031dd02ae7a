import { useRestoreOrder } from '@/data/orders'
import { RestoreButton } from '@/ui/table/restore-button'

interface RestoreOrderButtonProps {
  orderId: number
  isNarrow?: boolean
  className?: string
}

/** The one change that a deleted order takes. */
export function RestoreOrderButton({ orderId, ...look }: RestoreOrderButtonProps) {
  const restore = useRestoreOrder()
  return (
    <RestoreButton
      {...look}
      label="Restore order"
      disabled={restore.isPending}
      onRestore={() => restore.mutate(orderId)}
    />
  )
}
