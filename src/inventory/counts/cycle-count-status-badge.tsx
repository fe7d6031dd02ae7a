import type { CycleCount } from '@/data/inventory/cycle-counts'
import { Badge } from '@/ui/base/badge'

export function CycleCountStatusBadge({ status }: Pick<CycleCount, 'status'>) {
  if (status === 'completed') return <Badge variant="success">Completed</Badge>
  return status === 'cancelled' ? (
    <Badge variant="secondary">Cancelled</Badge>
  ) : (
    <Badge variant="warning">Counting</Badge>
  )
}
