import { createContext, useContext } from 'react'

interface Step {
  /** The anchor that it points at; its texts are found by the same name. */
  id: string
  /** The page on which the anchor stands; without one it stands in the frame, on every page. */
  path?: string
  /** Here the merchant may leave early, to this page. */
  exit?: boolean
  exitTo?: string
}

export const TOUR_STEPS = [
  { id: 'dashboard.stats', path: '/dashboard' },
  { id: 'header.storefront' },
  { id: 'nav.products' },
  { id: 'products.new', path: '/dashboard/products' },
  { id: 'nav.orders' },
  { id: 'nav.pos', exit: true, exitTo: '/dashboard/pos' },
  { id: 'nav.customers' },
  { id: 'nav.accounting' },
  { id: 'header.wallet' },
  { id: 'nav.addons' },
  { id: 'header.profile' },
  { id: 'dashboard.getting-started', path: '/dashboard' },
] as const satisfies Step[]

export type TourStepId = (typeof TOUR_STEPS)[number]['id']
export type TourStepRecord = Step & { id: TourStepId }

/** The tour's whole state stands in the page's address: "?tour=panel&step=3". */
export const TOUR_PARAM = 'tour'
export const TOUR_VALUE = 'panel'
export const TOUR_STEP_PARAM = 'step'

/** Starts the tour; without a step it goes on where the user left it. */
export function tourStartHref(path = '/dashboard', step?: number) {
  const query = new URLSearchParams({ [TOUR_PARAM]: TOUR_VALUE })
  if (step) query.set(TOUR_STEP_PARAM, String(step))
  return `${path}?${query}`
}

/** The step number of an address; 0 where it names none. */
export function readTourStep(query: URLSearchParams) {
  const number = query.get(TOUR_PARAM) === TOUR_VALUE ? Number(query.get(TOUR_STEP_PARAM)) : 0
  return Number.isInteger(number) && number >= 1 && number <= TOUR_STEPS.length ? number : 0
}

export interface Tour {
  active: boolean
  step: TourStepRecord | null
  /** Counted from 1; 0 while there is no tour. */
  number: number
  total: number
  canBack: boolean
  isCurrent: (id: TourStepId) => boolean
  /** Says that the anchor of a step is there to be seen. Answers the way to take that back. */
  registerAnchor: (id: TourStepId) => () => void
  next: () => void
  back: () => void
  /** Leaves the tour for good. */
  skip: () => void
  /** Ends it as completed, and goes to a page where one is given. */
  finish: (path?: string) => void
}

/** What holds where no tour can run, as on the counter's own screen. */
export const TourContext = createContext<Tour>({
  active: false,
  step: null,
  number: 0,
  total: TOUR_STEPS.length,
  canBack: false,
  isCurrent: () => false,
  registerAnchor: () => () => {},
  next: () => {},
  back: () => {},
  skip: () => {},
  finish: () => {},
})

export const useTour = () => useContext(TourContext)
