import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'

/** The words of a title behind their sign. */
export const IconTitle = ({ icon: Icon, children }: { icon: LucideIcon; children: ReactNode }) => (
  <span className="flex items-center gap-2">
    <Icon aria-hidden className="size-4.5 shrink-0 text-muted-text" />
    {children}
  </span>
)
