import { AdvanceNote } from '@/customers/advance-note'
import type { OrderId } from '@/data/orders/orders'
import { CollectedNote } from './collected-note'
import { UnverifiedNote } from './unverified-note'
import type { Owed } from './use-owed'

/** Stands where an order's money is asked for or recorded: what of it may be there already. */
export const OwedNotes = ({ id, due, payments, customer_id }: Owed & { id: OrderId }) => (
  <>
    <UnverifiedNote payments={payments} />
    <CollectedNote orders={[{ id, due }]} />
    <AdvanceNote customerId={customer_id} />
  </>
)
