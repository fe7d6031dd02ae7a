import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { isFirstWait } from '@/ui/last-known'
import { Skeleton } from './skeleton'

interface AwaitedProps {
  /** The read whose first answer decides where the parts stand. */
  read: Parameters<typeof isFirstWait>[0]
  /** The shape of the parts, where it is not that of a few cards. */
  skeleton?: ReactNode
  className?: string
  children: ReactNode
}

/** Parts that an answer would still move: their shape lies over them until it has come, and their own reads are under way. */
export function Awaited({ read, skeleton = <CardShapes />, className, children }: AwaitedProps) {
  const isWaiting = isFirstWait(read)
  return (
    <div className="relative min-w-0">
      {isWaiting && (
        <div aria-hidden className="absolute inset-0 overflow-hidden">
          {skeleton}
        </div>
      )}
      <div className={cn('grid grid-cols-1 gap-4', isWaiting && 'invisible', className)}>{children}</div>
    </div>
  )
}

const CardShapes = () => (
  <div className="grid gap-4">
    {['h-14', 'h-72', 'h-72', 'h-72'].map((height, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: shapes are all alike
      <Skeleton key={index} className={cn('rounded-card', height)} />
    ))}
  </div>
)
