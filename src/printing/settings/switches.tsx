import type { ReactNode } from 'react'

/** Switches as ruled rows, two beside each other where there is room. */
export const Switches = ({ children }: { children: ReactNode }) => (
  <div className="grid gap-x-5 px-4 *:border-b *:py-3 *:last:border-b-0 @[30rem]:grid-cols-2 @[30rem]:*:nth-last-2:odd:border-b-0">
    {children}
  </div>
)
