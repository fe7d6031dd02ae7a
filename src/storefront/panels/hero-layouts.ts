import { AlignCenter, AlignLeft, AlignRight } from 'lucide-react'
import { SLIDE_ALIGNS, type ThemeSettings } from '@/data/storefront/theme-settings'

/** How many cards a layout of the hero has, and how wide their pictures are for their height. */
export const HERO_CARD_LAYOUTS: Partial<Record<ThemeSettings['hero_template'], { count: number; aspect: number }>> = {
  'single-card': { count: 1, aspect: 3.4 },
  'two-card': { count: 2, aspect: 2.4 },
  'four-card': { count: 4, aspect: 2.9 },
}

const ALIGN_ICONS = { left: AlignLeft, center: AlignCenter, right: AlignRight }
const ALIGN_LABELS = { left: 'Left', center: 'Center', right: 'Right' }

export const CARD_ALIGN_OPTIONS = SLIDE_ALIGNS.map((value) => ({
  value,
  label: ALIGN_LABELS[value],
  icon: ALIGN_ICONS[value],
}))
