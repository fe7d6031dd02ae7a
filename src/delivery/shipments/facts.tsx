import type { ReactNode } from 'react'

/** Some facts that belong together; a rule parts them from the next ones. */
export const Facts = ({ children }: { children: ReactNode }) => (
  <dl className="grid gap-1.5 text-table not-last:mb-2.5 not-last:border-b not-last:pb-2.5">{children}</dl>
)

interface FactProps {
  label: string
  /** A missing one shows as a dash. */
  children?: ReactNode
}

export const Fact = ({ label, children }: FactProps) => (
  <div className="flex items-baseline justify-between gap-4">
    <dt className="shrink-0 text-muted-text">{label}</dt>
    <dd className="min-w-0 text-end wrap-anywhere text-heading tabular-nums">{children || '—'}</dd>
  </div>
)
