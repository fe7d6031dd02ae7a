import type { ReactNode } from 'react'

interface CounterFrameProps {
  header: ReactNode
  /** Categories and products. */
  goods: ReactNode
  /** Beside the goods; on a phone its short form lies below them. */
  cart: ReactNode
}

/** Two white sheets under one header: what is for sale, and what is being sold. */
export const CounterFrame = ({ header, goods, cart }: CounterFrameProps) => (
  <div className="flex h-dvh flex-col overflow-hidden bg-background">
    {header}
    <main className="flex min-h-0 flex-1 flex-col md:flex-row md:gap-3 md:px-3 md:pb-3">
      <section
        aria-label="Products"
        className="flex min-h-0 min-w-0 flex-1 flex-col overflow-hidden rounded-t-card bg-card md:rounded-card"
      >
        {goods}
      </section>
      {cart}
    </main>
  </div>
)
