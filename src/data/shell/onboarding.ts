import { useQuery } from '@tanstack/react-query'
import { useChange } from '@/data/query'
import { get, patch } from '@/lib/api'

/** How far the shop has come with getting started. Each time is null until it is reached. */
export interface OnboardingStatus {
  state: {
    setup_done_at: string | null
    tour_done_at: string | null
    tour_skipped_at: string | null
    /** Counted from 1. */
    tour_last_step: number | null
  }
  has_product: boolean
  has_order: boolean
  has_pos_session: boolean
}

/** One milestone at a time. */
export type OnboardingMilestone =
  { setup_done_at: true } | { tour_done_at: true } | { tour_skipped_at: true } | { tour_last_step: number }

export const useOnboardingStatus = () =>
  useQuery({
    queryKey: ['onboarding-status'],
    queryFn: async () => {
      const status = await get<OnboardingStatus | null>('/v1/onboarding/status')
      // The frame around every page asks for this: an odd answer counts as none, or it would take the page away.
      if (!status?.state) throw new Error('The onboarding status has no state')
      return status
    },
  })

export const useUpdateOnboardingState = () =>
  useChange(
    (body: OnboardingMilestone) => patch<OnboardingStatus>('/v1/onboarding/state', body),
    [['onboarding-status']],
  )
