import { useSyncExternalStore } from 'react'
import { DEFAULT_CURRENCY, DEFAULT_LOCALE } from '@/lib/config'
import { createListeners } from '@/lib/listeners'

/** How the shop writes money, numbers, dates and times. Every text on a page comes from this one record. */
export interface FormatConfig {
  /** ISO 4217 code, such as "BDT". */
  currency: string
  /** BCP 47 tag, such as "bn-BD". */
  locale: string
  symbolPosition: 'left' | 'right'
  decimals: number
  /** Absent means the device's own zone. */
  timezone?: string
}

export const config: FormatConfig = {
  currency: DEFAULT_CURRENCY,
  locale: DEFAULT_LOCALE,
  symbolPosition: 'left',
  decimals: 2,
}

let version = 0
const { subscribe, tell } = createListeners()
const made = new Map<string, unknown>()

/** Draws all that writes amounts and times once more. */
export function drawAgain() {
  version++
  tell()
}

export function applyFormatConfig(changes: Partial<FormatConfig>) {
  const changed = (Object.keys(changes) as (keyof FormatConfig)[]).some((key) => config[key] !== changes[key])
  if (!changed) return
  Object.assign(config, changes)
  made.clear()
  drawAgain()
}

const getVersion = () => version

/** Draws the calling component again after every change of the configuration. */
export const useFormatConfig = () => useSyncExternalStore(subscribe, getVersion, getVersion)

/** Keeps a formatter until the configuration changes: making one costs two hundred times its use. */
export function once<T>(key: string, make: () => T): T {
  if (!made.has(key)) made.set(key, make())
  return made.get(key) as T
}
