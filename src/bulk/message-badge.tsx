import type { ReactNode } from 'react'
import { Badge } from '@/ui/base/badge'

/** What is wrong with a field. It wraps, since a message that is cut helps nobody. */
export const MessageBadge = ({ children }: { children: ReactNode }) => (
  <Badge
    variant="destructive"
    className="h-auto min-h-5 justify-self-start rounded-[0.625rem] py-px leading-4 text-pretty whitespace-normal"
  >
    <span>{children}</span>
  </Badge>
)
