import { navigate } from '@/lib/navigation'

/** What the payment page leaves in the address when it leads back. */
export interface PaymentReturn {
  /** How the payment of a plan ended: "success", "fail" or "cancel". */
  status: string | null
  /** The same for a wallet top-up. */
  walletStatus: string | null
  /** Which store it was for. */
  storeId: string | null
}

let kept: PaymentReturn | null = null

/** The return that is still to be told. It is taken out of the address at once, so that a reload doesn't repeat it. */
export function readPaymentReturn() {
  const query = new URLSearchParams(window.location.search)
  const [status, walletStatus, storeId] = ['status', 'wallet_status', 'store_id'].map((name) => query.get(name) || null)
  if (status || walletStatus || storeId) {
    kept = { status, walletStatus, storeId }
    navigate(window.location.pathname, { replace: true })
  }
  return kept
}

/** It was told; later visits to the page are ordinary ones. */
export function forgetPaymentReturn() {
  kept = null
}

export interface Outcome {
  type: 'subscription' | 'wallet'
  end: 'success' | 'fail' | 'cancel'
}

/** The one outcome that is told. Success comes first, and there the top-up; among the others the plan. */
export function readOutcome({ status, walletStatus }: PaymentReturn): Outcome | undefined {
  const plan = { type: 'subscription', end: status } as Outcome
  const topUp = { type: 'wallet', end: walletStatus } as Outcome
  return (
    [topUp, plan].find(({ end }) => end === 'success') ??
    [plan, topUp].find(({ end }) => end === 'fail' || end === 'cancel')
  )
}
