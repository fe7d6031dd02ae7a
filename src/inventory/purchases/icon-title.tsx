import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { CardTitle } from '@/ui/base/card'

/** The title of a card behind its sign. */
export const IconTitle = ({ icon: Icon, children }: { icon: LucideIcon; children: ReactNode }) => (
  <CardTitle className="flex items-center gap-2">
    <Icon aria-hidden className="size-4 text-muted-text" strokeWidth={1.75} />
    {children}
  </CardTitle>
)
