import { Link2, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'

interface CheckoutFooterProps {
  balance: ReactNode
  onDiscard: () => void
  onOrderLink: () => void
  pending: boolean
  isEmpty: boolean
  /** Why the button that leads on rests. */
  reason?: string
  /** The button that leads on. */
  children: ReactNode
}

export const CheckoutFooter = ({
  balance,
  onDiscard,
  onOrderLink,
  pending,
  isEmpty,
  reason,
  children,
}: CheckoutFooterProps) => (
  <footer className="grid shrink-0 grid-cols-2 items-center gap-2 border-t p-3 lg:flex lg:px-5">
    {balance}
    {reason && (
      <p role="status" className="text-small text-muted-text max-lg:col-span-2 max-lg:row-start-2 max-lg:text-right">
        {reason}
      </p>
    )}
    <Button
      variant="ghost"
      size="lg"
      disabled={pending}
      onClick={onDiscard}
      className="justify-self-end text-destructive enabled:hover:text-destructive"
    >
      <X aria-hidden />
      Discard
    </Button>
    <Button variant="outline" size="lg" disabled={pending || isEmpty} onClick={onOrderLink}>
      <Link2 aria-hidden />
      Order link
    </Button>
    {children}
  </footer>
)
