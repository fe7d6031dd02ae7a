import { ShieldCheck } from 'lucide-react'
import { type ReactNode, useEffect } from 'react'
import {
  type PayLinkAddress,
  type PlanPayLink,
  useStartSubscriptionPayment,
  useSubscriptionPayLink,
} from '@/data/billing/billing'
import { tellFailure } from '@/data/lost-answer'
import { isRefused } from '@/lib/api'
import { browser } from '@/lib/browser'
import { endSession, getToken } from '@/lib/session'
import { AppDownloadButton } from '@/shell/native/app-download-button'
import { Alert } from '@/ui/base/alert'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatExactCurrency } from '@/ui/format'
import { PublicHeader, PublicPage } from '../public-page'
import { Facts } from './facts'
import { useSignedLink } from './signed-link'

const NOT_VALID = 'This payment link is not valid or has expired. Please ask Marquelo for a new one.'

/** Whoever holds the link may pay: it is no sign-in, so nobody stays signed in beside it. */
function useNoSession() {
  useEffect(() => {
    if (getToken()) endSession()
  }, [])
}

/** Pays the plan of a shop by a signed link. */
function SubscriptionPayLinkFlow() {
  useNoSession()
  const address = useSignedLink('store', 'plan', 'expires', 'signature')
  const link = useSubscriptionPayLink(address ?? null)

  if (address === null) return <Unavailable>{NOT_VALID}</Unavailable>
  if (address && link.data) return <Summary address={address} {...link.data} />
  if (isRefused(link.error)) {
    return <Unavailable>{link.error.status === 403 ? NOT_VALID : link.error.message}</Unavailable>
  }
  return link.isLoadingError ? <LoadFailed form="notice" what="The payment" read={link} /> : <Loading />
}

const Unavailable = ({ children }: { children: ReactNode }) => (
  <Alert variant="destructive" title={<h1>Link unavailable</h1>}>
    {children}
  </Alert>
)

const Loading = () => (
  <div role="status" aria-label="Loading" className="grid gap-3">
    <Skeleton className="h-6 w-48" />
    <Skeleton className="h-4" />
    <Skeleton className="h-4 w-2/3" />
    <Skeleton className="mt-4 h-11" />
  </div>
)

function Summary({ address, store_name, plan }: PlanPayLink & { address: PayLinkAddress }) {
  const start = useStartSubscriptionPayment(address)
  const discount = Number(plan.discount_percent)
  const amount = formatExactCurrency(plan.effective_price)

  const pay = () =>
    start.mutate(undefined, {
      onSuccess: (answer) => {
        if ('redirect_url' in answer) browser.load(answer.redirect_url)
      },
      onError: (error) => tellFailure(error, 'Could not start the payment. Nothing was charged. Please try again.'),
    })

  if (start.data && 'paid' in start.data) {
    return (
      <Alert variant="success" title={<h1>Payment received</h1>}>
        The package is active. Sign in to start using it.
      </Alert>
    )
  }
  return (
    <>
      <PublicHeader title="Subscription payment">
        Complete this payment to activate the package on your shop.
      </PublicHeader>
      <Facts
        facts={[
          ['Shop', store_name],
          [
            'Package',
            <span key="package" className="inline-flex flex-wrap items-center justify-end gap-2">
              {plan.name}
              {discount > 0 && <Badge variant="success">{discount}% off</Badge>}
            </span>,
          ],
          ['Billing cycle', plan.interval_label],
        ]}
      />
      <div className="flex flex-wrap items-baseline justify-between gap-x-4 border-t pt-3.5">
        <span className="font-medium text-heading">Amount due</span>
        <span className="text-title font-semibold text-heading tabular-nums">
          {discount > 0 && (
            <del className="mr-2 text-body font-normal text-muted-text">{formatExactCurrency(plan.price)}</del>
          )}
          {amount}
        </span>
      </div>
      <Button size="lg" loading={start.isPending} onClick={pay}>
        {start.isPending ? 'Opening payment page…' : `Pay ${amount}`}
      </Button>
      <p className="flex gap-2 text-small text-muted-text">
        <ShieldCheck aria-hidden className="size-4 shrink-0" />
        You will be taken to EPS to pay securely. The package activates as soon as the payment is confirmed — sign in
        afterwards to start using it.
      </p>
    </>
  )
}

export default function PayLinkPage() {
  return (
    <PublicPage>
      <SubscriptionPayLinkFlow />
      <AppDownloadButton />
    </PublicPage>
  )
}
