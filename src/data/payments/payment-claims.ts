/*
 * Lists the claims of manual payments by status, and approves or rejects a single one. Both
 * changes hand their running request to the same helper, which can look the claim up in the list
 * of the status it should have reached. They name the RECEIVED reads as changed, since an approval
 * posts money.
 */
import { useQuery } from '@tanstack/react-query'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type List, useChange } from '@/data/query'
import { get, post } from '@/lib/api'
import { RECEIVED } from './payments'

/** A payment by a manual method, which counts nowhere until it is approved. */
export interface ManualPaymentClaim {
  id: number
  payable: { label: string }
  context: 'pos' | 'income' | 'expense' | 'order_payment' | 'payment_link'
  status: 'pending' | 'approved' | 'rejected'
  amount: string
  payment_method: { label: string }
  transaction_ref: string | null
  proof_url: string | null
  proof_mime: string | null
  created_at: string
  reviewed_at: string | null
  review_note: string | null
}

const CLAIMS = '/v1/accounting/manual-claims'

/**
 * Serves the list on screen and the look-up after a lost answer. That look-up gives null where the
 * claim's id is found under the status, and false where it is not.
 */
const getClaims = (status: ManualPaymentClaim['status']) => get<List<ManualPaymentClaim>>(`${CLAIMS}?status=${status}`)

/**
 * The status is part of the key, so each list is cached apart.
 */
export const useManualPaymentClaims = (status: ManualPaymentClaim['status'] = 'pending') =>
  useQuery({ queryKey: ['manual-payment-claims', status], queryFn: () => getClaims(status) })

/** A claim is reviewed only once. Where the answer gets lost, the reviewed ones tell whether it was. */
const review = (claimId: number, answer: Promise<unknown>, status: ManualPaymentClaim['status']) =>
  answerOrLook(answer, async () => (await getClaims(status)).data.some(({ id }) => id === claimId) && null)

export const useApproveManualPaymentClaim = () =>
  useChange((id: number) => review(id, post(`${CLAIMS}/${id}/approve`), 'approved'), RECEIVED, {
    done: 'Claim approved — the payment has been posted.',
    failed: failedOrLost('Failed to approve claim'),
  })

/**
 * An empty note is passed on as undefined, not as an empty text.
 */
export const useRejectManualPaymentClaim = () =>
  useChange(
    ({ id, note }: { id: number; note?: string }) =>
      review(id, post(`${CLAIMS}/${id}/reject`, { note: note || undefined }), 'rejected'),
    RECEIVED,
    { done: 'Claim rejected', failed: failedOrLost('Failed to reject claim') },
  )
