import type { ReactNode } from 'react'

/** White sheets that scroll in their own box. */
export const InvoicePreview = ({ children }: { children: ReactNode }) => (
  <section
    aria-label="Preview"
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    tabIndex={0}
    className="light max-h-[70dvh] overflow-auto rounded-control border bg-card"
  >
    <div className="min-w-[40rem] divide-y *:p-6 max-sm:[zoom:0.5]">{children}</div>
  </section>
)
