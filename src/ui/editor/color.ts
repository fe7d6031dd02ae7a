/** Hue in degrees; saturation, brightness (`value`) and opacity from 0 to 1. */
export interface Hsva {
  hue: number
  saturation: number
  value: number
  opacity: number
}

export const isColor = (text: string) => /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.test(text)

/** Any colour text as eight digits, the last two its opacity. What is no colour counts as black. */
export function fullHex(text: string | null | undefined) {
  if (!text || !isColor(text)) return '#000000ff'
  const digits = text.slice(1).toLowerCase()
  const long = digits.length < 6 ? digits.replace(/./g, '$&$&') : digits
  return `#${long.padEnd(8, 'f')}`
}

/** The form in which colours are stored: without the opacity of an opaque one. */
export const storedHex = (text: string) => fullHex(text).replace(/ff$/, (end, at) => (at === 7 ? '' : end))

export function toHsva(text: string): Hsva {
  const [red, green, blue, opacity] = [1, 3, 5, 7].map(
    (at) => Number.parseInt(fullHex(text).slice(at, at + 2), 16) / 255,
  )
  const value = Math.max(red, green, blue)
  const span = value - Math.min(red, green, blue)
  const sixth =
    value === red ? (green - blue) / span : value === green ? 2 + (blue - red) / span : 4 + (red - green) / span
  return {
    hue: span ? (sixth * 60 + 360) % 360 : 0,
    saturation: value ? span / value : 0,
    value,
    opacity,
  }
}

export function fromHsva({ hue, saturation, value, opacity }: Hsva) {
  const channel = (offset: number) => {
    const sixth = (offset + hue / 60) % 6
    return value * (1 - saturation * Math.max(0, Math.min(sixth, 4 - sixth, 1)))
  }
  const digits = [channel(5), channel(3), channel(1), opacity].map((part) =>
    Math.round(part * 255)
      .toString(16)
      .padStart(2, '0'),
  )
  return storedHex(`#${digits.join('')}`)
}
