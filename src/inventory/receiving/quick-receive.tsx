import { PackagePlus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Can } from '@/ui/base/can'

/** The way to where goods come in, for those who may change the stock. */
export const QuickReceive = (look: Pick<ButtonProps, 'variant'>) => (
  <Can ability="inventory.update">
    <Button asChild {...look}>
      <Link href="/dashboard/inventory/receive">
        <PackagePlus aria-hidden />
        Quick receive
      </Link>
    </Button>
  </Can>
)
