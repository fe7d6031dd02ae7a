import { useCan } from '@/lib/me'

/** Why the orders of a figure of sales are fewer than those of the order list, and its profit isn't sales less cost. */
export const SalesNote = ({ className }: { className?: string }) => (
  <p className={className}>
    Orders and sales leave out drafts, cancelled and refunded ones.
    {useCan()('catalog.products.cost_price.view') && ' Gross profit is without delivery charges and VAT.'}
  </p>
)
