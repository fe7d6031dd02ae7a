import { useQuery } from '@tanstack/react-query'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { cancelOrder, type Order, SALES } from '@/data/orders/orders'
import { fullQueryString, type One, type Paged, useChange } from '@/data/query'
import { get, post } from '@/lib/api'
import { toast } from '@/lib/toast'

/** What was decided about a scored checkout. */
export const RISK_DECISIONS = [
  'accepted',
  'otp_required',
  'otp_verified',
  'otp_failed',
  'held_fallback',
  'scored_only',
] as const

export type RiskDecision = (typeof RISK_DECISIONS)[number]

/** One signal of a score; the points of all of them add up. */
export interface AssessmentLine {
  code: string
  label: string
  /** Below 0 for what speaks against the buyer. */
  points: number
}

export interface RiskAssessment {
  created_at: string
  phone: string
  /** 0 to 100. */
  trust_score: number
  decision: RiskDecision
  order_total: string
  /** Null when the checkout was not completed. */
  order_id: number | null
  breakdown: AssessmentLine[]
  scoring_version: string
}

/** The scored checkouts of the last 30 days. */
export interface FraudOverview {
  total: number
  accepted: number
  otp_required: number
  otp_verified: number
  held: number
  distribution: { high: number; medium: number; low: number }
}

/** The orders on hold, with the assessment of each by its id. */
export interface HeldOrders extends Paged<Order> {
  assessments: Record<string, RiskAssessment | undefined>
}

export interface AssessmentFilters {
  search?: string
  decision?: string
  min_score?: number
  max_score?: number
  from?: string
  to?: string
  page?: number
  per_page?: number
}

export const useFraudOverview = () =>
  useQuery({
    queryKey: ['fraud', 'overview'],
    queryFn: () => get<One<FraudOverview>>('/v1/fraud/overview'),
    select: (answer) => answer.data,
  })

export const useRiskAssessments = (filters: AssessmentFilters = {}) =>
  useQuery({
    queryKey: ['fraud', 'assessments', filters],
    queryFn: () => get<Paged<RiskAssessment>>(`/v1/fraud/assessments${fullQueryString(filters)}`),
  })

export const usePendingVerifications = (filters: Pick<AssessmentFilters, 'page' | 'per_page'> = {}) =>
  useQuery({
    queryKey: ['fraud', 'pending', filters],
    queryFn: () => get<HeldOrders>(`/v1/fraud/pending${fullQueryString(filters)}`),
  })

type HeldOrder = Pick<Order, 'id' | 'order_number'>

const CHANGED = [['fraud'], ...SALES]

/** Turns a held order into a normal one, with its stock taken and its sale posted. */
export const useReleaseHeldOrder = () =>
  useChange(
    ({ id }: HeldOrder) =>
      answerOrLook(post(`/v1/fraud/pending/${id}/release`), () =>
        checkHeld(id).then(
          () => false,
          (error) => error instanceof NoLongerHeld && !error.isCancelled && null,
        ),
      ),
    CHANGED,
    {
      done: (_, { order_number }) => {
        toast.success(`Order ${order_number} released`, {
          description: 'Stock was deducted and the sale posted, exactly as a normal order.',
        })
        return undefined
      },
      failed: failedOrLost('Could not release the order'),
    },
  )

class NoLongerHeld extends Error {
  constructor(readonly isCancelled: boolean) {
    super()
  }
}

/** Looks through all pages, as they are now. */
async function checkHeld(id: number, page = 1): Promise<void> {
  const { data, meta } = await get<HeldOrders>(`/v1/fraud/pending${fullQueryString({ page, per_page: 100 })}`)
  if (data.some((order) => order.id === id)) return
  if (page < meta.last_page) return checkHeld(id, page + 1)
  throw new NoLongerHeld((await get<One<Order>>(`/v1/sales/orders/${id}`)).data.status === 'cancelled')
}

/** Cancels a held order. One that somebody has released meanwhile is a real sale, and stays. */
export const useRejectHeldOrder = () =>
  useChange(
    async ({ id }: HeldOrder) => {
      await checkHeld(id)
      // It may be released this very moment.
      return cancelOrder(id, { restock: true, only_held: true })
    },
    CHANGED,
    {
      done: (_, { order_number }) => `Order ${order_number} rejected`,
      failed: (error, { order_number }) =>
        error instanceof NoLongerHeld
          ? `Order ${order_number} ${error.isCancelled ? 'has already been cancelled' : 'is no longer held. Nothing was cancelled'}.`
          : failedOrLost('Could not reject the order')(error),
    },
  )
