import type { ReactNode } from 'react'

export type Fact = [label: string, value: ReactNode]

/** Rows with the label at the left and the value at the right. */
export const Facts = ({ facts, className }: { facts: Fact[]; className?: string }) => (
  <dl className={className}>
    {facts.map(([label, value]) => (
      <div key={label} className="flex items-baseline justify-between gap-4 py-2">
        <dt className="shrink-0 text-muted-text">{label}</dt>
        <dd className="min-w-0 text-right font-medium wrap-anywhere text-heading">{value}</dd>
      </div>
    ))}
  </dl>
)
