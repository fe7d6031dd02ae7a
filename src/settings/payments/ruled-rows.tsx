import type { ReactNode } from 'react'

/** Switches and the like below each other, parted by lines. */
export const RuledRows = ({ title, children }: { title?: string; children: ReactNode }) => (
  <div className="grid min-w-0 gap-2">
    {title && <h3 className="text-small font-semibold tracking-[0.04em] text-muted-text uppercase">{title}</h3>}
    <div className="divide-y border-y *:py-2.5">{children}</div>
  </div>
)
