/** Why the orders of a figure of sales are fewer than those of the order list. */
export const SalesNote = ({ className }: { className?: string }) => (
  <p className={className}>Orders and sales leave out drafts, cancelled and refunded ones.</p>
)
