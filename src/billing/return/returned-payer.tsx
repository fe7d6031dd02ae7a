import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { useMe } from '@/lib/me'
import { getStoreId, setActiveStoreQuiet } from '@/lib/session'
import { DeliverySetupPrompt } from './delivery-setup-prompt'
import { forgetPaymentReturn, type Outcome, type PaymentReturn, readOutcome, readPaymentReturn } from './payment-return'
import { PaymentReturnNotice } from './payment-return-notice'

/** Receives who comes back from the payment page: opens the store that was paid for, and only then looks at it. */
export function ReturnedPayer() {
  const [back, setBack] = useState<PaymentReturn | null>(null)
  useEffect(() => setBack(readPaymentReturn()), [])
  const outcome = back && readOutcome(back)
  if (!outcome) return null
  return back.storeId ? <InStore id={back.storeId} outcome={outcome} /> : <PaymentReturnNotice {...outcome} />
}

function InStore({ id, outcome }: { id: string; outcome: Outcome }) {
  const cache = useQueryClient()
  const stores = useMe().data?.stores
  const [isOpen, setOpen] = useState(false)
  // Whoever pays for somebody else's store stays in his own, which knows nothing of that payment.
  const isOwn = stores?.some((store) => String(store.id) === id)
  useEffect(() => {
    if (isOwn === false) forgetPaymentReturn()
    if (!isOwn) return
    if (getStoreId() !== id) {
      setActiveStoreQuiet(id)
      void cache.resetQueries()
    }
    setOpen(true)
  }, [isOwn, id, cache])
  if (!isOpen) return null
  return (
    <>
      <PaymentReturnNotice {...outcome} />
      {/* Without its plan, a new store has no use for delivery yet: whoever has not paid is left with the plans. */}
      {outcome.end === 'success' && <DeliverySetupPrompt />}
    </>
  )
}
