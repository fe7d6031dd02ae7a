import type { ReactNode } from 'react'

/** Tells how goods are bought so that they count once. What would happen otherwise comes first. */
export const BoughtGoodsNote = ({ children }: { children: ReactNode }) => (
  <p className="text-small text-muted-text">
    {children} To buy goods, write a purchase order that is paid and received at once. Or use “Adjust stock” with
    “Record in accounts”, and pay that expense under “Expenses”.
  </p>
)
