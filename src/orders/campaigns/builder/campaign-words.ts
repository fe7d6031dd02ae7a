import type { HeroStyle, PaymentMode, SelectionMode } from './campaign-form'

interface Choice {
  title: string
  hint: string
}

export const HERO_STYLE_TEXTS: Record<HeroStyle, Choice> = {
  classic: { title: 'Stacked', hint: 'Media on top, copy underneath. Safest on a phone.' },
  split: { title: 'Split', hint: 'Media beside the copy on desktop; stacks on mobile.' },
  spotlight: { title: 'Spotlight', hint: 'Copy over the cover image. Needs a strong cover.' },
}

export const SELECTION_MODE_TEXTS: Record<SelectionMode, Choice> = {
  all: { title: 'Everything', hint: 'The whole basket is ordered as-is. Nothing to pick.' },
  single: { title: 'Pick one', hint: 'The customer chooses exactly one item from the list.' },
  multi: { title: 'Pick several', hint: 'The customer chooses any of them, above a minimum.' },
}

export const PAYMENT_MODE_LABELS: Record<PaymentMode, string> = {
  cod: 'Cash on delivery',
  online: 'Online payment',
}
