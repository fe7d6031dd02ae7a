import { useCouriers } from '@/data/delivery/couriers'
import type { DispatchPreflightRow } from '@/data/delivery/dispatch'
import { Link } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Dialog } from '@/ui/overlay/dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { FixAddressPanel } from './fix-address-panel'
import { StayingDialog } from './staying-dialog'

const loadCourierForm = () => import('@/delivery/couriers/courier-form')

interface DispatchProblemsProps {
  row: DispatchPreflightRow
  orderId: number
  isChecking: boolean
  onCheck: () => void
}

/** What keeps an order from its courier, with a way to mend each of it. */
export function DispatchProblems({ row, orderId, isChecking, onCheck }: DispatchProblemsProps) {
  const { show, close, panel } = useOpenRecord<never, 'address' | 'courier'>()
  const courier = useCouriers().data?.data.find((one) => one.id === row.courier_id)
  return (
    <Alert variant="destructive" title="Can't dispatch yet">
      <ul className="list-disc pl-4">
        {row.blockers.map((blocker) => (
          <li key={blocker}>{blocker}</li>
        ))}
      </ul>
      <div className="mt-2 flex flex-wrap gap-2">
        {(row.needs_address || row.needs_location || row.needs_courier_area) && (
          <Button variant="outline" size="sm" onClick={() => show('address')}>
            Fix address
          </Button>
        )}
        {row.needs_courier_connection && courier && (
          <Button variant="outline" size="sm" onClick={() => show('courier')}>
            Connect {courier.name}
          </Button>
        )}
        {row.needs_courier && (
          <Button asChild variant="outline" size="sm">
            <Link href="/dashboard/shipping/zones">Set the zone's courier</Link>
          </Button>
        )}
        <Button variant="ghost" size="sm" loading={isChecking} onClick={onCheck}>
          Re-check
        </Button>
      </div>
      <Dialog {...panel('address')}>
        <StayingDialog
          title={`Delivery address — #${row.order_number}`}
          description="Complete the address and this order can be dispatched."
          className="max-w-2xl"
        >
          <FixAddressPanel
            orderId={orderId}
            orderNumber={row.order_number}
            onSaved={() => {
              close()
              onCheck()
            }}
            onCancel={close}
          />
        </StayingDialog>
      </Dialog>
      <OnDemand load={loadCourierForm} {...panel('courier')} courier={courier} onSaved={onCheck} />
    </Alert>
  )
}
