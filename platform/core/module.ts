import type { Call, PublicCall } from './call'
import type { Shop } from './world'

/** Anything but a promise. */
// biome-ignore lint/suspicious/noConfusingVoidType: many routes answer nothing
type Answer = (object & { then?: never }) | string | number | boolean | null | undefined | void

/**
 * "METHOD /v1/path/{id}" to what answers it: a value is sent as JSON, undefined as 204, a Response as it is.
 * What a route changes, it changes at one go. One that must wait for something changes nothing before it has come,
 * and then answers a function that does the rest.
 */
export type Routes<C = Call> = Record<string, (call: C) => Answer | Promise<() => Answer>>

/** One resource of the platform. Every file in `resources/` exports one by default and is found there. */
export interface PlatformModule {
  /** Calls of signed-in users. */
  routes?: Routes
  /** Calls without a session. */
  open?: Routes<PublicCall>
  /** What every new shop starts with. */
  begin?: (shop: Shop) => void
  /** What the demo shop shows. */
  seed?: (shop: Shop) => void
  /** Lets happen what the clock has brought since the shop's last call: parcels move, offers end. */
  catchUp?: (shop: Shop) => void
  /** File names of the modules whose records the two steps above build on. */
  after?: string[]
}

export const define = (module: PlatformModule) => module
