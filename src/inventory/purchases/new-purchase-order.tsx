import { Plus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Can } from '@/ui/base/can'

/** The way to where goods are ordered. */
export const NewPurchaseOrder = (look: Pick<ButtonProps, 'variant'>) => (
  <Can ability="purchasing.purchase_orders.create">
    <Button asChild {...look}>
      <Link href="/dashboard/purchase-orders/new">
        <Plus aria-hidden />
        New purchase order
      </Link>
    </Button>
  </Can>
)
