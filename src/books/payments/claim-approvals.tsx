/*
 * Shows manual payment claims one status at a time and lets a pending one be approved or turned
 * down. The chosen tab sets the status, the status selects what is read, and the cards are drawn
 * from that answer. Approving runs straight from a card, while rejecting first opens a dialog for
 * the claim pressed.
 */
import { ClipboardCheck } from 'lucide-react'
import { useState } from 'react'
import {
  type ManualPaymentClaim,
  useApproveManualPaymentClaim,
  useManualPaymentClaims,
} from '@/data/payments/payment-claims'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ClaimCard } from './claim-card'
import { CLAIM_STATUSES } from './claim-status'
import { RejectClaimDialog } from './reject-claim-dialog'

/** Payments by hand, which count nowhere until somebody has checked them. */
export function ClaimApprovals() {
  // Both the tabs and the query hang on this. The single TabsContent takes it as its value too, so
  // one panel serves whichever tab is chosen.
  const [status, setStatus] = useState<ManualPaymentClaim['status']>('pending')
  const list = useManualPaymentClaims(status)
  // One mutation serves the whole list, so its isResting disables the buttons on all cards, not
  // just on the one pressed.
  const approve = useApproveManualPaymentClaim()
  const { row: rejected, show, panel } = useOpenRecord<ManualPaymentClaim, 'reject'>()
  // Undefined until claims have been read, so the empty state, which asks for a length of exactly
  // 0, stays away during loading.
  const claims = list.data?.data
  return (
    <>
      <Tabs
        value={status}
        onValueChange={(next) => setStatus(next as typeof status)}
        className="grid grid-cols-1 gap-4"
      >
        <TabsList aria-label="Claim status" className="justify-self-start">
          {CLAIM_STATUSES.map(({ value, label }) => (
            <TabsTrigger key={value} value={value}>
              {label}
            </TabsTrigger>
          ))}
        </TabsList>
        <TabsContent value={status}>
          {list.isPending && <Skeleton className="h-40" />}
          {list.isLoadingError && <LoadFailed what="Payment claims" read={list} />}
          {claims?.length === 0 && (
            <EmptyState
              icon={ClipboardCheck}
              title={`No ${status} claims`}
              description={status === 'pending' && 'Manual payments submitted for review will show up here.'}
            />
          )}
          <ul className="grid grid-cols-1 gap-3">
            {claims?.map((claim) => (
              <li key={claim.id}>
                <ClaimCard
                  claim={claim}
                  isResting={approve.isResting}
                  onApprove={() => approve.mutate(claim.id)}
                  onReject={() => show('reject', claim)}
                />
              </li>
            ))}
          </ul>
        </TabsContent>
      </Tabs>
      <RejectClaimDialog {...panel('reject')} claim={rejected} />
    </>
  )
}
