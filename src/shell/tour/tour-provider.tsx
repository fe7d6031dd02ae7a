import { useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react'
import { type OnboardingStatus, useOnboardingStatus, useUpdateOnboardingState } from '@/data/shell/onboarding'
import { navigate, usePath, useQueryParams } from '@/lib/navigation'
import {
  readTourStep,
  TOUR_PARAM,
  TOUR_STEP_PARAM,
  TOUR_STEPS,
  TOUR_VALUE,
  TourContext,
  type TourStepId,
  type TourStepRecord,
} from './tour'

const TOTAL = TOUR_STEPS.length
const SAVE_AFTER = 600

/** Shows a step, or with 0 leaves the tour, by the page's address alone. */
function show(number: number, page?: string) {
  const here = window.location.pathname
  const step: TourStepRecord | undefined = TOUR_STEPS[number - 1]
  const path = page ?? step?.path ?? here
  const query = new URLSearchParams(path === here ? window.location.search : '')
  if (step) {
    query.set(TOUR_PARAM, TOUR_VALUE)
    query.set(TOUR_STEP_PARAM, String(number))
  } else {
    query.delete(TOUR_PARAM)
    query.delete(TOUR_STEP_PARAM)
  }
  navigate(query.size ? `${path}?${query}` : path, { replace: true })
}

/** The step at which the user left, else the first. */
function savedStep(status?: OnboardingStatus) {
  const last = status?.state.tour_last_step ?? 0
  return last >= 1 && last <= TOTAL ? last : 1
}

/** An unfinished tour of a shop that is set up and has sold nothing yet. */
const isNewcomer = ({ state, has_product, has_order }: OnboardingStatus) =>
  state.setup_done_at != null && !state.tour_done_at && !state.tour_skipped_at && !has_product && !has_order

/** How long a step waits for its anchor: longer while its page is still to come. */
function patience(step: TourStepRecord, path: string) {
  if (!step.path) return 150
  return step.path === path ? 500 : 1500
}

/** Leads through the steps of the tour. */
export function TourProvider({ children }: { children: ReactNode }) {
  const path = usePath()
  const query = useQueryParams()
  const isAsked = query.get(TOUR_PARAM) === TOUR_VALUE
  const number = readTourStep(query)
  const step = TOUR_STEPS[number - 1] ?? null
  const { data: status, isPending } = useOnboardingStatus()
  const { mutate: save } = useUpdateOnboardingState()

  const cache = useQueryClient()
  const isBackwards = useRef(false)
  const hasEnded = useRef(false)
  const [anchors, setAnchors] = useState<TourStepId[]>([])
  const registerAnchor = useCallback((id: TourStepId) => {
    setAnchors((all) => [...all, id])
    return () => setAnchors((all) => all.filter((_, index) => index !== all.indexOf(id)))
  }, [])

  const finish = useCallback(
    (page?: string) => {
      hasEnded.current = true
      save({ tour_done_at: true })
      show(0, page)
    },
    [save],
  )
  const next = useCallback(() => {
    isBackwards.current = false
    if (number >= TOTAL) finish()
    else show(number + 1)
  }, [number, finish])
  const back = useCallback(() => {
    isBackwards.current = true
    if (number > 1) show(number - 1)
  }, [number])
  const skip = () => {
    hasEnded.current = true
    save({ tour_skipped_at: true })
    show(0)
  }

  // A step without an anchor to be seen passes by itself, in the direction of travel.
  const isMissing = step !== null && !anchors.includes(step.id)
  useEffect(() => {
    if (!step || !isMissing) return
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      // Menus and balances come with what is loading, and their anchors with them.
      const wasLoading = cache.isFetching() > 0
      timer = setTimeout(
        () => {
          if (wasLoading || cache.isFetching()) wait()
          else if (isBackwards.current && number > 1) back()
          else next()
        },
        patience(step, path),
      )
    }
    wait()
    return () => clearTimeout(timer)
  }, [step, isMissing, number, path, back, next, cache])

  useEffect(() => {
    if (isAsked && !number && !isPending) show(status?.state.tour_done_at ? 1 : savedStep(status))
  }, [isAsked, number, isPending, status])

  useEffect(() => {
    if (!isAsked && !hasEnded.current && path === '/dashboard' && status && isNewcomer(status)) show(savedStep(status))
  }, [isAsked, path, status])

  useEffect(() => {
    if (!number) return
    const timer = setTimeout(() => save({ tour_last_step: number }), SAVE_AFTER)
    return () => clearTimeout(timer)
  }, [number, save])

  const tour = {
    active: number > 0,
    step,
    number,
    total: TOTAL,
    canBack: number > 1,
    isCurrent: (id: TourStepId) => step?.id === id,
    registerAnchor,
    next,
    back,
    skip,
    finish,
  }
  return <TourContext value={tour}>{children}</TourContext>
}
