import { Shield } from 'lucide-react'
import { toast } from 'sonner'
import { useBulkRecheckFraud } from '@/data/orders'
import { Button } from '@/ui/base/button'
import { useSelectionWork } from '@/ui/table/selection-work'
import type { RunBulkAction } from '@/ui/table/table-props'

export interface BulkActionProps {
  ids: number[]
  /** Some bulk action is running. */
  busy: boolean
  run: RunBulkAction
}

/** Screens the selected orders again. */
export function BulkFraudRecheck({ ids, busy, run }: BulkActionProps) {
  const recheck = useBulkRecheckFraud()
  const workOn = useSelectionWork<number>()
  const recheckAll = async () => {
    const { count, failed } = await workOn('recheck', ids, (id) => recheck.mutateAsync(id))
    if (failed > 0) {
      toast.error(`${failed} of ${count} order(s) failed to recheck`)
      return false
    }
    toast.success(`Fraud check re-run for ${ids.length} order(s)`)
  }
  return (
    <Button variant="ghost" size="sm" loading={busy} onClick={() => run(recheckAll)}>
      {!busy && <Shield aria-hidden />}
      Recheck fraud
    </Button>
  )
}
