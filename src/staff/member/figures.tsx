import type { ReactNode } from 'react'

/** What a member's list adds up to, above it. */
export const Figures = ({ children }: { children: ReactNode }) => (
  <div className="mb-4 grid grid-cols-[repeat(auto-fit,minmax(9.5rem,1fr))] gap-2 md:gap-4">{children}</div>
)
