import type { ReactNode } from 'react'

interface SectionLabelProps {
  children: ReactNode
  hint?: ReactNode
}

export const SectionLabel = ({ children, hint }: SectionLabelProps) => (
  <div className="mb-2 flex flex-wrap items-baseline gap-x-2">
    <h2 className="text-label font-semibold tracking-[0.06em] text-muted-text uppercase">{children}</h2>
    {hint && <p className="text-small text-muted-text">{hint}</p>}
  </div>
)
