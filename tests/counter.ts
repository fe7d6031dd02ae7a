import type { Platform } from 'platform/platform'
import { settings } from 'platform/records/settings'
import { cdp } from 'vitest/browser'

/** Lets a test sell at once: the demo shop asks for an open till. */
export function withoutTill({ world }: Platform) {
  for (const shop of world.shops.values()) settings(shop).pos_require_open_register = false
}

/**
 * Scans codes: as real keys, at a scanner's pace however busy the machine is. Key by key, as a person's come, a slow one
 * would turn the rest of its code into typing.
 */
export const scanCodes = (...codes: string[]) => typeCodes(codes, 5)

/** The same with so many milliseconds between two keys. */
export async function typeCodes(codes: string[], pace: number) {
  // Else the window around the test gets them.
  window.focus()
  // The first event opens the line to the browser; only after that the others keep their order.
  await cdp().send('Input.dispatchKeyEvent', { type: 'keyUp', key: 'Shift' })
  const start = performance.now()
  await Promise.all(
    codes
      .flatMap((code) => [...code, 'Enter'])
      .flatMap((key, index) => {
        const timestamp = (performance.timeOrigin + start + index * pace) / 1000
        const what = key === 'Enter' ? { key, code: key, windowsVirtualKeyCode: 13, text: '\r' } : { key, text: key }
        return [
          cdp().send('Input.dispatchKeyEvent', { type: 'keyDown', timestamp, ...what }),
          cdp().send('Input.dispatchKeyEvent', { type: 'keyUp', timestamp, key }),
        ]
      }),
  )
}
