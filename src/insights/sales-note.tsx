import { useCan } from '@/lib/me'

interface SalesNoteProps {
  /** The gross profit stands beside the sales. */
  hasProfit?: boolean
  className?: string
}

/** Why the orders of a figure of sales are fewer than those of the order list, and its profit isn't sales less cost. */
export function SalesNote({ hasProfit = false, className }: SalesNoteProps) {
  const seesProfit = useCan()('catalog.products.cost_price.view') && hasProfit
  return (
    <p className={className}>
      Orders and sales leave out drafts, cancelled and refunded ones.
      {seesProfit && ' Gross profit is without delivery charges and VAT.'}
    </p>
  )
}
