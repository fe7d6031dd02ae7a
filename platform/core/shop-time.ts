import { localText } from '@/ui/format'
import type { Shop } from './world'

/** A moment as the shop's clock shows it, "2026-03-05T09:07:00", without a zone. */
export const shopTime = ({ timezone, now }: Shop, moment = now()) => localText(moment, timezone)

/**
 * When something happened of which only the day is known; undefined, which stands for now, when that is today. A day to
 * come is today on a device whose calendar is ahead.
 */
export const momentOf = (shop: Shop, day?: string | null) =>
  day && day < shop.today() ? `${day}T06:00:00.000Z` : undefined
