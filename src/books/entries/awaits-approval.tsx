import { Hourglass } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { TextLink } from '@/ui/base/text-link'
import { cn } from '@/ui/cn'

const WAITS = 'A payment awaits approval'
const APPROVALS = '/dashboard/accounting/manual-claims'

/** In the dialogs that ask for what is due: nobody has said yet how much of it that payment is. */
export const AwaitedPaymentNote = () => (
  <Alert variant="warning" icon={Hourglass}>
    <TextLink href={APPROVALS}>{WAITS}</TextLink>. Enter only what is not part of it.
  </Alert>
)

/** In a row: says that an entry rests until one of its payments is approved, and leads there. */
export const AwaitsApprovalButton = () => (
  <Button asChild variant="ghost" size="icon-sm" className="text-warning md:w-7">
    <Link href={APPROVALS} title={WAITS} aria-label={WAITS}>
      <Hourglass aria-hidden />
    </Link>
  </Button>
)

/** The same in words, where there is room for them. */
export const AwaitsApproval = ({ className }: { className?: string }) => (
  <Link
    href={APPROVALS}
    className={cn('flex items-center gap-1.5 text-table font-medium text-warning hover:underline', className)}
  >
    <Hourglass aria-hidden className="size-4 shrink-0" />
    {WAITS}
  </Link>
)
