import { differ, layOver } from '@/data/lay-over'
import { EMPTY_CARD, type HeroCard, type ThemeSettings } from './theme-settings'

/** What somebody has changed of a theme, and how that was when they began. */
export interface ThemeChanges {
  from: Partial<ThemeSettings>
  to: Partial<ThemeSettings>
}

/** A card is its place in the layout. Those beyond mine are left from a larger one, unless they were written on since. */
function laidCards(now: HeroCard[], from: HeroCard[], to: HeroCard[]) {
  const isWrittenOn = differ(now.slice(to.length), from.slice(to.length))
  return Array.from({ length: isWrittenOn ? Math.max(now.length, to.length) : to.length }, (_, at) => {
    const before = from[at] ?? EMPTY_CARD
    return layOver(now[at] ?? before, before, to[at] ?? before)
  })
}

/** The theme as it is by now with somebody's changes on it, in lists entry by entry: what others publish meanwhile stays. */
export function applyThemeChanges({ from, to }: ThemeChanges, now: ThemeSettings): ThemeSettings {
  const settings = layOver(now, { ...now, ...from }, { ...now, ...to })
  if (!to.hero_cards) return settings
  return { ...settings, hero_cards: laidCards(now.hero_cards, from.hero_cards ?? now.hero_cards, to.hero_cards) }
}
