import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { type BillingPayment, usePayments } from '@/data/billing/billing'
import { toast } from '@/lib/toast'
import { forgetPaymentReturn, type Outcome } from './payment-return'

const WAITING = 'Payment received — waiting for the gateway to confirm it. This page updates automatically.'

const WORDS = {
  subscription: {
    paid: 'Payment successful! Your subscription is now active.',
    failed: 'Payment failed. Please try again.',
    cancelled: 'Payment was cancelled.',
  },
  wallet: {
    paid: 'Wallet recharged successfully!',
    failed: 'Wallet recharge failed. Please try again.',
    cancelled: 'Wallet recharge was cancelled.',
  },
}

type State = keyof (typeof WORDS)['wallet'] | 'waiting'

/**
 * One notice: what is known later takes the place of what was said before. It stays long enough for somebody who is
 * still looking at a page that loads.
 */
function tell(type: Outcome['type'], state: State) {
  const once = { id: 'payment-return', duration: 12_000 }
  if (state === 'waiting') return toast.info(WAITING, once)
  const notice = { paid: toast.success, failed: toast.error, cancelled: toast.warning }[state]
  notice(WORDS[type][state], once)
}

const stateOf = (payment?: BillingPayment): State =>
  payment?.status === 'paid' || payment?.status === 'failed' ? payment.status : 'waiting'

/** Tells how a payment ended. One that the gateway has not confirmed yet is followed until it has. */
export function PaymentReturnNotice({ type, end }: Outcome) {
  const payments = usePayments()
  /** Others may be made while this one is awaited. */
  const [id, setId] = useState<string>()
  const payment = payments.data?.data.find((one) => (id ? one.id === id : one.type === type))
  if (payment && !id) setId(payment.id)

  let state: State | undefined
  if (end !== 'success') state = end === 'fail' ? 'failed' : 'cancelled'
  else if (!payments.isPending) state = stateOf(payment)

  useEffect(() => {
    if (!state) return
    tell(type, state)
    if (state !== 'waiting') forgetPaymentReturn()
  }, [type, state])
  return state === 'waiting' && <AwaitedPayment />
}

function AwaitedPayment() {
  const cache = useQueryClient()
  usePayments(1, { every: 5000 })
  // Once it is confirmed, what was paid for is there too.
  useEffect(() => () => void cache.invalidateQueries({ queryKey: ['billing'] }), [cache])
  return null
}
