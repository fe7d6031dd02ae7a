import type { Platform } from 'platform/platform'
import { settings } from 'platform/resources/settings'

/** Lets a test sell at once: the demo shop asks for an open till. */
export function withoutTill({ world }: Platform) {
  for (const shop of world.shops.values()) settings(shop).pos_require_open_register = false
}
