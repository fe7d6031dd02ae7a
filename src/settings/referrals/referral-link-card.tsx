/*
 * Shows the shop's referral link with its buttons for copying and sharing, and the terms below.
 * Until the summary arrives, placeholders hold the space. The words come from referral-words, so
 * the offer on the card and the one in the shared message rest on the same terms. While the
 * program is paused the link can still be copied and shared, but a warning appears and the terms
 * are struck through.
 */
import { Check, Copy, Gift, Share2 } from 'lucide-react'
import { useEffect, useState } from 'react'
import type { ReferralSummary } from '@/data/billing/billing'
import { toast } from '@/lib/toast'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Card, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { copyText } from '@/ui/copy-text'
import { canShare, shareContent } from '@/ui/share/share'
import { whatsappAddress } from '@/ui/share/whatsapp'
import { earningPeriod, refereeOffer, referralShareText } from './referral-words'

/** The shop's own link, ways to share it, and what it brings to both sides. */
export const ReferralLinkCard = ({ summary }: { summary?: ReferralSummary }) => (
  <Card className="grid gap-3 p-4">
    {summary ? (
      <LinkAndTerms {...summary} />
    ) : (
      <>
        <Skeleton className="h-5 w-48" />
        <Skeleton className="h-control" />
        <Skeleton className="h-10 max-sm:h-32" />
      </>
    )}
  </Card>
)

function LinkAndTerms({ link, terms }: ReferralSummary) {
  // One message serves both WhatsApp and the device's own share menu. It already ends with the
  // link, so neither is given the link separately; the copy button takes the bare link.
  const text = referralShareText({ link, terms })
  return (
    <>
      <CardTitle className="flex items-center gap-2">
        <Gift aria-hidden className="size-4.5 text-primary" />
        Your referral link
      </CardTitle>
      <div className="flex flex-wrap gap-2">
        <code
          title={link}
          className="flex h-control min-w-0 basis-full items-center rounded-control border bg-muted px-3 text-table sm:flex-1"
        >
          <span className="truncate">{link}</span>
        </code>
        <CopyButton link={link} />
        <Button asChild variant="outline" className="max-sm:flex-1">
          <a href={whatsappAddress(text)} target="_blank" rel="noopener noreferrer">
            <Share2 aria-hidden />
            WhatsApp
          </a>
        </Button>
        {canShare() && (
          <Button variant="outline" size="icon" aria-label="Share" onClick={() => shareContent({ text })}>
            <Share2 aria-hidden />
          </Button>
        )}
      </div>
      {!terms.enabled && (
        <Alert variant="warning">
          The referral program is paused right now. Shops signing up on your link are not being linked to you and earn
          you nothing until it resumes.
        </Alert>
      )}
      <p className={cn('text-muted-text', !terms.enabled && 'line-through')}>
        A shop that signs up on your link gets <strong className="text-heading">{refereeOffer(terms)}</strong>. You earn{' '}
        <strong className="text-heading">{terms.percent}%</strong> {earningPeriod(terms)}, as wallet credit for SMS and
        addons.
      </p>
    </>
  )
}

/**
 * Kept apart from the card so that the change to "Copied" and back draws only this button again.
 */
function CopyButton({ link }: { link: string }) {
  const [isCopied, setCopied] = useState(false)
  // Turns "Copied" back after two seconds. The cleanup stops the timer if the button leaves the
  // page first. Copying again while the tick is shown doesn't change the state, so the first timer
  // runs on: copies at 0 and 1.5 seconds still end at 2.
  useEffect(() => {
    if (!isCopied) return
    const timer = setTimeout(() => setCopied(false), 2000)
    return () => clearTimeout(timer)
  }, [isCopied])
  const copy = async () => {
    const worked = await copyText(link)
    // Takes the outcome as it is, so a failed attempt also removes the tick of an earlier one, and
    // with it the running timer.
    setCopied(worked)
    if (worked) toast.success('Referral link copied')
    else toast.error('Could not copy — select the link and copy it manually.')
  }
  return (
    <Button className="max-sm:flex-1" onClick={copy}>
      {isCopied ? <Check aria-hidden /> : <Copy aria-hidden />}
      {isCopied ? 'Copied' : 'Copy'}
    </Button>
  )
}
