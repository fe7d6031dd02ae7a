import { PackagePlus } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button, type ButtonProps } from '@/ui/base/button'

/** The way to where goods come in. */
export const QuickReceive = (look: Pick<ButtonProps, 'variant'>) => (
  <Button asChild {...look}>
    <Link href="/dashboard/inventory/receive">
      <PackagePlus aria-hidden />
      Quick receive
    </Link>
  </Button>
)
