/** Amber is the tour's own colour: nothing else in the frame has it. */
export const TOUR_ACTION_BTN =
  'bg-brand-light text-heading enabled:hover:bg-brand-light/85 dark:text-background dark:enabled:hover:bg-brand-light/85'

export const TOUR_QUIET_BTN =
  'bg-transparent text-warning-strong enabled:hover:bg-brand-light/15 enabled:hover:text-warning-strong'
