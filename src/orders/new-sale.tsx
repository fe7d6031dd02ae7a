import { Plus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'

/** The way to the counter, where orders begin. */
export const NewSale = (look: Pick<ButtonProps, 'variant' | 'size'>) => (
  <Button asChild {...look}>
    <Link href="/dashboard/pos">
      <Plus aria-hidden />
      New Sale
    </Link>
  </Button>
)
