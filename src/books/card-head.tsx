import { Fragment, type ReactNode } from 'react'
import type { Amount } from '@/lib/money'
import { SignedAmount } from '@/ui/figures/signed-amount'

interface CardHeadProps {
  /** Opens the row's details. */
  onOpen: () => void
  children: ReactNode
  amount: Amount
  isIn: boolean
  /** The quiet line below; what is absent is left out. */
  facts: ReactNode[]
}

/** The first lines of a phone card: what moved how much money, and when. */
export const CardHead = ({ onOpen, children, amount, isIn, facts }: CardHeadProps) => (
  <button type="button" onClick={onOpen} className="grid w-full gap-0.5 text-start">
    <span className="flex items-start justify-between gap-3">
      <span className="flex min-w-0 flex-wrap items-center gap-1.5 wrap-anywhere">{children}</span>
      <SignedAmount value={amount} positive={isIn} />
    </span>
    <span className="text-small font-normal text-muted-text">
      {facts.filter(Boolean).map((fact, index, all) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: facts have nothing else that names them, and keep no state
        <Fragment key={index}>
          {fact}
          {index < all.length - 1 && '\u00a0· '}
        </Fragment>
      ))}
    </span>
  </button>
)
