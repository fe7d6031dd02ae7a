import type { LucideIcon } from 'lucide-react'

/** A dialog's title with its sign. */
export const TitleLine = ({ icon: Icon, children }: { icon: LucideIcon; children: string }) => (
  <span className="flex items-center gap-2">
    <Icon aria-hidden className="size-4.5 shrink-0 text-muted-text" strokeWidth={1.75} />
    {children}
  </span>
)
