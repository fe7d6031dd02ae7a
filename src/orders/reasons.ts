/** Why something was not done with an order. */
export interface Reason {
  /** The order's, where it is known. */
  number?: string | null
  /** A sentence, or a part of one. */
  why: string
}

/** As many orders, or reasons, as one message names. */
const TOLD = 3

const ended = (sentence: string) => sentence.replace(/\.?$/, '.')

export const reasonText = ({ number, why }: Reason) => ended(number ? `#${number}: ${why}` : why)

/** The reasons as a message holds them, each once with its first few orders. */
export function tellReasons(reasons: Reason[]) {
  const different = [...new Set(reasons.map(({ why }) => why))]
  const told = different.slice(0, TOLD).map((why) => {
    const numbers = reasons.flatMap((one) => (one.why === why && one.number ? one.number : []))
    const more = numbers.length > TOLD ? ` and ${numbers.length - TOLD} more` : ''
    return reasonText({ number: numbers.slice(0, TOLD).join(', #') + more, why })
  })
  const others = reasons.filter(({ why }) => different.indexOf(why) >= TOLD)
  if (others.length > 0) told.push(`And ${others.length} more.`)
  // Stays long enough for some order numbers to be noted.
  return told.length > 0 ? { description: told.join(' '), duration: 12_000 } : undefined
}
