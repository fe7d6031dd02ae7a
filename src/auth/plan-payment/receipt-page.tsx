/*
 * Tells a visitor how a payment made by a signed link has ended. The parameters of the address go
 * into the receipt query, and its answer is turned into an outcome, either a constant or one built
 * from a paid receipt, which a single panel draws. A refusal by the server counts as having no
 * receipt, while other failures to load get their own notice.
 */
import { CircleAlert, CircleCheck, Clock, ExternalLink, type LucideIcon } from 'lucide-react'
import { type PlanPaymentReceipt, useSubscriptionPayReceipt } from '@/data/billing/billing'
import { isRefused } from '@/lib/api'
import { Link } from '@/lib/navigation'
import { AppDownloadButton } from '@/shell/native/app-download-button'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatDate, formatExactCurrency } from '@/ui/format'
import { PublicPage } from '../public-page'
import { type Fact, Facts } from './facts'
import { useSignedLink } from './signed-link'

/**
 * What differs from one ending to another. Only a paid receipt brings facts, and the panel leaves
 * their list out otherwise.
 */
interface Outcome {
  icon: LucideIcon
  tone: string
  title: string
  text: string
  facts?: Fact[]
}

/**
 * For the two outcomes that leave open whether money has moved.
 */
const NEUTRAL = 'bg-muted text-muted-text'

/**
 * Covers both a link with a part missing and one the server refuses. Neither tells whether the
 * payment went through, so the text claims nothing about it.
 */
const UNAVAILABLE: Outcome = {
  icon: Clock,
  tone: NEUTRAL,
  title: 'Receipt unavailable',
  text: 'This receipt link has expired. If your payment went through, the package is already active — sign in to check.',
}

const PENDING: Outcome = {
  icon: Clock,
  tone: NEUTRAL,
  title: 'Payment not confirmed yet',
  text: 'The gateway has not confirmed this payment. If money left your account it will be applied automatically — no need to pay again. Reload this page in a few minutes.',
}

const NOT_COMPLETED: Outcome = {
  icon: CircleAlert,
  tone: 'bg-destructive-soft text-destructive-strong',
  title: 'Payment was not completed',
  text: 'Nothing was charged. Open your payment link again to retry, or ask Marquelo for a new one.',
}

/**
 * Missing and empty names both fall back: without a plan and a shop the text reads "Your package
 * is now active." The end date has no dash to stand in for it; its row is dropped.
 */
const paid = (receipt: PlanPaymentReceipt): Outcome => ({
  icon: CircleCheck,
  tone: 'bg-success-soft text-success-strong',
  title: 'Payment received',
  text: `${receipt.plan_name || 'Your package'} is now active${receipt.store_name ? ` on ${receipt.store_name}` : ''}.`,
  facts: [
    ['Shop', receipt.store_name || '—'],
    ['Package', receipt.plan_name || '—'],
    ['Amount paid', formatExactCurrency(receipt.amount, receipt.currency)],
    ['Paid on', formatDate(receipt.paid_at)],
    ...(receipt.active_until ? [['Active until', formatDate(receipt.active_until)] satisfies Fact] : []),
  ],
})

/**
 * Whatever is neither pending nor paid ends as not completed, so a new status needs a case here
 * before it may say anything else.
 */
function outcomeOf(receipt: PlanPaymentReceipt | null | undefined) {
  if (!receipt) return UNAVAILABLE
  if (receipt.status === 'pending') return PENDING
  return receipt.status === 'paid' ? paid(receipt) : NOT_COMPLETED
}

/** How the payment of a plan by a signed link has ended. */
function SubscriptionPayReceipt() {
  const address = useSignedLink('payment', 'expires', 'signature')
  // Hooks must run on every render, so the query is called even without a usable link and is then
  // given null.
  const receipt = useSubscriptionPayReceipt(address ?? null)

  // A refusal passes this check on purpose and ends below as an unavailable receipt, because
  // reading it again would not help.
  if (receipt.isLoadingError && !isRefused(receipt.error)) {
    return <LoadFailed form="notice" what="The receipt" read={receipt} />
  }
  // An address that is not known yet must stop here. The query got null for it, and the visitor
  // would briefly see "Receipt unavailable".
  if (address === undefined || receipt.isLoading) return <Loading />
  return <Panel {...outcomeOf(receipt.data)} reference={receipt.data?.reference} />
}

const Loading = () => (
  <div role="status" aria-label="Loading" className="grid justify-items-center gap-3">
    <Skeleton className="size-12 rounded-full" />
    <Skeleton className="h-6 w-40" />
    <Skeleton className="h-4 w-full" />
    <Skeleton className="h-4 w-2/3" />
  </div>
)

/**
 * The icon is renamed because JSX takes a lowercase tag for an HTML element.
 */
function Panel({ icon: Icon, tone, title, text, facts, reference }: Outcome & { reference?: string }) {
  return (
    <>
      <header className="grid justify-items-center gap-1 text-center">
        <span className={cn('mb-2 grid size-12 place-items-center rounded-full', tone)}>
          <Icon aria-hidden className="size-6" />
        </span>
        <h1 className="text-title-large font-semibold text-heading">{title}</h1>
        <p className="text-muted-text">{text}</p>
      </header>
      {facts && <Facts facts={facts} className="divide-y rounded-control border px-3" />}
      <Button asChild size="lg">
        <Link href="/login">
          Sign in to your dashboard
          <ExternalLink aria-hidden />
        </Link>
      </Button>
      {reference && (
        <Alert title={`Reference ${reference}`}>Quote this if you need to contact Marquelo about this payment.</Alert>
      )}
    </>
  )
}

/**
 * The download button stands beside the receipt, so it is there during loading and after a failure
 * too.
 */
export default function ReceiptPage() {
  return (
    <PublicPage>
      <SubscriptionPayReceipt />
      <AppDownloadButton />
    </PublicPage>
  )
}
