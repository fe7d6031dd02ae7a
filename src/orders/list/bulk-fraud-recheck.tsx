import { Shield } from 'lucide-react'
import { useBulkRecheckFraud } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import type { BulkActionProps } from '@/ui/table/table-props'

/** Screens the selected orders again. */
export function BulkFraudRecheck({ ids, busy, run }: BulkActionProps<number>) {
  const recheck = useBulkRecheckFraud()
  const recheckAll = () =>
    recheck.each(ids, {
      done: (count) => `Fraud check re-run for ${count} order(s)`,
      failed: (failed, tried) => `${failed} of ${tried} order(s) failed to recheck`,
    })
  return (
    <Button variant="ghost" size="sm" loading={busy} onClick={() => run(recheckAll)}>
      {!busy && <Shield aria-hidden />}
      Recheck fraud
    </Button>
  )
}
