import { type Plan, useCheckout, useWalletCheckout } from '@/data/billing/billing'

/** The two ways to pay for a plan. They belong to the page: one that runs must be known wherever the next could begin. */
export function usePlanPayment() {
  const wallet = useWalletCheckout()
  const online = useCheckout()
  return {
    isPayingFromWallet: wallet.isPending,
    isPayingOnline: online.isPending,
    payFromWallet: ({ id, name }: Plan, onPaid: () => void) => wallet.mutate({ id, name }, { onSuccess: onPaid }),
    payOnline: ({ id }: Plan, onEnded: () => void) => online.mutate(id, { onSettled: onEnded }),
  }
}

export type PlanPayment = ReturnType<typeof usePlanPayment>
