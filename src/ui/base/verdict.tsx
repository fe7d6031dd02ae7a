import { CircleAlert, CircleCheck, LoaderCircle, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

const LOOKS = {
  checking: { icon: LoaderCircle, className: 'text-muted-text [&>svg]:animate-spin' },
  free: { icon: CircleCheck, className: 'text-success-strong' },
  taken: { icon: CircleAlert, className: 'text-destructive' },
  failed: { icon: TriangleAlert, className: 'text-warning-strong' },
}

interface VerdictProps {
  state: keyof typeof LOOKS
  children: ReactNode
}

/** Says under a field whether the name typed there is still free. */
export function Verdict({ state, children }: VerdictProps) {
  const { icon: Icon, className } = LOOKS[state]
  return (
    <span role="status" className={cn('flex items-center gap-1.5 text-small', className)}>
      <Icon aria-hidden className="size-4 shrink-0" />
      {children}
    </span>
  )
}
