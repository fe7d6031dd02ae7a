import type { Align } from './print-options'

/** How stored print settings are read. A record that is still loading, an emptied field and a wrong value give the usual. */

const number = (value: unknown) => Number(value ?? undefined)

/** A finite number from `least` on. */
export const readLength = (value: unknown, usual: number, least = 0) =>
  Number.isFinite(number(value)) && number(value) >= least ? number(value) : usual

export const readPositive = (value: unknown, usual: number) => readLength(value, usual, Number.MIN_VALUE)

export const readCount = (value: unknown, usual: number) =>
  Number.isInteger(number(value)) ? readLength(value, usual, 1) : usual

export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/** Bounded on both sides; here an emptied field counts as 0, and so gives the least. */
export function readBounded(value: unknown, usual: number, least: number, most: number) {
  const given = Number(value)
  return Number.isFinite(given) ? clamp(given, least, most) : usual
}

export const readAlign = (value: unknown, usual: Align = 'left'): Align =>
  value === 'left' || value === 'center' || value === 'right' ? value : usual

/** Blank text prints nothing. */
export const readOptionalText = (value: unknown) => (typeof value === 'string' && value.trim()) || null

export const readText = (value: unknown, usual: string) => readOptionalText(value) ?? usual

export function readColor(value: unknown, usual: string) {
  const color = readText(value, usual)
  return /^#([\da-f]{3}|[\da-f]{6})$/i.test(color) ? color : usual
}
