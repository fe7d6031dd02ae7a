/*
 * Draws one payment claim as a card with its proof, what it pays for, its facts and its amount.
 * Labels and badge colours are looked up in the claim-status tables. The card changes nothing
 * itself; its two buttons only call back to the parent, which owns the request and the dialog.
 */
import { Check, FileText, X } from 'lucide-react'
import type { ReactNode } from 'react'
import type { ManualPaymentClaim } from '@/data/payments/payment-claims'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { Money } from '@/ui/figures/money'
import { formatDateTime } from '@/ui/format'
import { CLAIM_CONTEXTS, CLAIM_STATUSES } from './claim-status'

interface ClaimCardProps {
  claim: ManualPaymentClaim
  /** Another claim is just being approved. */
  isResting: boolean
  /**
   * Both callbacks can be reached only while the claim is pending, as other statuses get no
   * buttons, and not while isResting.
   */
  onApprove: () => void
  onReject: () => void
}

export function ClaimCard({ claim, isResting, onApprove, onReject }: ClaimCardProps) {
  const { payable, context, status, payment_method, transaction_ref, reviewed_at, review_note } = claim
  // Undefined for a status the table lacks; the badge then falls back to the plain outline and the
  // raw status.
  const state = CLAIM_STATUSES.find(({ value }) => value === status)
  return (
    <Card className="flex flex-wrap items-start gap-4 p-4">
      <Proof claim={claim} />
      <div className="min-w-0 flex-1 text-table text-muted-text">
        <p className="flex flex-wrap items-center gap-2">
          <b className="text-body font-semibold wrap-anywhere text-heading">{payable.label}</b>
          <Badge variant="outline">{CLAIM_CONTEXTS[context] ?? context}</Badge>
          <Badge variant={state?.variant ?? 'outline'}>{state?.label ?? status}</Badge>
        </p>
        <Facts>{[payment_method?.label ?? '—', transaction_ref && `Ref: ${transaction_ref}`]}</Facts>
        <Facts>
          {[`Submitted ${formatDateTime(claim.created_at)}`, reviewed_at && `Reviewed ${formatDateTime(reviewed_at)}`]}
        </Facts>
        {review_note && <p className="italic">"{review_note}"</p>}
      </div>
      <div className="grid justify-items-end gap-2 max-sm:flex max-sm:w-full max-sm:flex-wrap max-sm:items-center max-sm:justify-between">
        <Money value={claim.amount} className="text-title font-semibold text-heading" />
        {status === 'pending' && (
          <div className="flex gap-2">
            <Button size="sm" disabled={isResting} onClick={onApprove}>
              <Check aria-hidden />
              Approve
            </Button>
            <Button variant="outline" size="sm" className="text-destructive" disabled={isResting} onClick={onReject}>
              <X aria-hidden />
              Reject
            </Button>
          </div>
        )}
      </div>
    </Card>
  )
}

/**
 * Joins the facts on one line and drops empty ones, so a caller can pass a condition's result as
 * it is: ['Cash', null] gives "Cash", and ['Cash', 'Ref: 42'] gives "Cash · Ref: 42".
 */
const Facts = ({ children }: { children: (string | null | false)[] }) => <p>{children.filter(Boolean).join(' · ')}</p>

/**
 * Shared by the placeholder and the link, so a card keeps its layout with or without a proof.
 */
const proofClass =
  'grid size-16 shrink-0 place-items-center content-center overflow-hidden rounded-control border text-small'

function Proof({ claim: { proof_url, proof_mime } }: { claim: ManualPaymentClaim }): ReactNode {
  if (!proof_url)
    return <div className={`${proofClass} border-dashed border-border-strong text-muted-text`}>No proof</div>
  // Only the exact PDF type gets an icon; whatever else, a missing type included, is tried as an
  // image. The proof opens in a new tab, and noopener keeps that tab from reaching back to this
  // page.
  return (
    <a href={proof_url} target="_blank" rel="noopener noreferrer" title="Open payment proof" className={proofClass}>
      {proof_mime === 'application/pdf' ? (
        <>
          <FileText aria-hidden className="size-5" />
          PDF
        </>
      ) : (
        <img src={proof_url} alt="Payment proof" className="size-full object-cover" />
      )}
    </a>
  )
}
