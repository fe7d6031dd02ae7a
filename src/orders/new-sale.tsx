import { Plus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Can } from '@/ui/base/can'

/** The way to the counter, where orders begin, for those who run it. */
export const NewSale = (look: Pick<ButtonProps, 'variant' | 'size'>) => (
  <Can ability="pos.operate">
    <Button asChild {...look}>
      <Link href="/dashboard/pos">
        <Plus aria-hidden />
        New Sale
      </Link>
    </Button>
  </Can>
)
