import { Plus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'

/** The way to where goods are ordered. */
export const NewPurchaseOrder = (look: Pick<ButtonProps, 'variant'>) => (
  <Button asChild {...look}>
    <Link href="/dashboard/purchase-orders/new">
      <Plus aria-hidden />
      New purchase order
    </Link>
  </Button>
)
