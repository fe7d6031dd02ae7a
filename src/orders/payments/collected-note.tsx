import { AdvanceNote } from '@/customers/advance-note'
import { useConsignments } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import { type OrderId, useOrderNumbered } from '@/data/orders/orders'
import { sumMoney, toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { TextLink } from '@/ui/base/text-link'
import { formatExactCurrency } from '@/ui/format'

const NOTHING = { ridden: 0, collected: 0, coming: 0 }

/** Stands where a payment is recorded, as long as a courier has collected the same money, or still will. */
export function CollectedNote({ orders }: { orders: { id: OrderId; due: string }[] }) {
  const owing = orders.filter(({ due }) => toNumber(due) > 0)
  const parcels = useConsignments(owing.map(({ id }) => Number(id))).data?.data
  const sums = owing.map(({ id, due }) => {
    const parcel = parcels?.find((one) => one.order_id === Number(id))
    const [collected, cash] = [toNumber(parcel?.collected_amount), toNumber(parcel?.cod_amount)]
    // The shop's own rider collects what the order owes by then, and what is recorded meanwhile is no longer with him.
    if (!parcel?.provider) return { ...NOTHING, ridden: Math.min(collected, toNumber(due)) }
    // Once a payout was settled, less is due.
    if (collected > 0 && toNumber(due) >= collected) return { ...NOTHING, collected }
    return { ...NOTHING, coming: isUnderway(parcel.status) ? cash : 0 }
  })
  const ridden = sumMoney(sums.map((one) => one.ridden))
  const collected = sumMoney(sums.map((one) => one.collected))
  const coming = sumMoney(sums.map((one) => one.coming))
  if (!ridden && !collected && !coming) return null
  return (
    <Alert variant="warning">
      {ridden > 0 && (
        <p>Your rider has collected {formatExactCurrency(ridden)}. Record it here only if this is that money.</p>
      )}
      {collected > 0 && (
        <p>
          The courier has collected {formatExactCurrency(collected)}. Settle it under{' '}
          <TextLink href="/dashboard/accounting/courier-cod" className="whitespace-nowrap">
            Courier COD
          </TextLink>{' '}
          once it has reached you: asked for or recorded here, it would count twice.
        </p>
      )}
      {coming > 0 && (
        <p>
          The courier will still collect {formatExactCurrency(coming)} at the door. Tell the courier what you have been
          paid, or the buyer pays it twice.
        </p>
      )}
    </Alert>
  )
}

/** The same for the order behind an income, with what its buyer has paid ahead. */
export function IncomeCollectedNote({ number }: { number: string | null }) {
  const order = useOrderNumbered(number).data
  if (!order) return null
  return (
    <>
      <CollectedNote orders={[order]} />
      <AdvanceNote customerId={order.customer_id} />
    </>
  )
}
