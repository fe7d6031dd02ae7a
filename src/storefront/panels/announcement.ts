import { Ban, Clock, Gift, type LucideIcon, Percent, Phone, Sparkles, Tag, Truck } from 'lucide-react'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { countOf } from '@/lib/count-of'

/** The marks that can stand before each message. */
export const ANNOUNCEMENT_ICONS: { value: ThemeSettings['topbar_icon']; label: string; icon: LucideIcon }[] = [
  { value: 'none', label: 'None', icon: Ban },
  { value: 'truck', label: 'Delivery', icon: Truck },
  { value: 'tag', label: 'Offer', icon: Tag },
  { value: 'spark', label: 'New', icon: Sparkles },
  { value: 'gift', label: 'Gift', icon: Gift },
  { value: 'phone', label: 'Call', icon: Phone },
  { value: 'percent', label: 'Discount', icon: Percent },
  { value: 'clock', label: 'Limited', icon: Clock },
]

/** What the strip says, in its order. Only a message that is truly empty gives way to the storefront's own words. */
export function announcementMessages(theme: ThemeSettings) {
  const usual = DEFAULT_WORDING[theme.language]
  return [theme.topbar_left || usual.topbar_left, theme.topbar_center, theme.topbar_right || usual.topbar_right]
    .map((message) => message.trim())
    .filter(Boolean)
}

export const announcementColors = ({ topbar_bg, topbar_ink, ink, paper }: ThemeSettings) => ({
  background: topbar_bg || ink,
  color: topbar_ink || paper,
})

export function announcementStatus(theme: ThemeSettings) {
  if (!theme.topbar_enabled) return 'Hidden — your wording is kept'
  const { length: count } = announcementMessages(theme)
  if (count === 0) return 'Nothing to say yet — the strip stays hidden'
  const movement = theme.topbar_mode === 'marquee' ? 'scrolling' : 'fixed'
  return `${countOf(count, 'message')} · ${movement}`
}
