import { getLocale } from '@/ui/format'

export const isBengali = () => getLocale().startsWith('bn')

/** Picks from texts that stand side by side in English and Bengali. Who shows them follows `useFormatConfig`. */
export const bilingual =
  <Key extends string>(texts: Record<Key, [english: string, bengali: string]>) =>
  (key: Key) =>
    texts[key][isBengali() ? 1 : 0]

/** Texts, or functions that write them, side by side. */
type Pairs = Record<string, readonly [english: unknown, bengali: unknown]>

/** The same for screens that show many: answers all their texts in the language in force. */
export function bilingualTable<Texts extends Pairs>(texts: Texts) {
  type Table = { [Key in keyof Texts]: Texts[Key][0] }
  const [english, bengali] = [0, 1].map(
    (side) => Object.fromEntries(Object.entries(texts).map(([key, pair]) => [key, pair[side]])) as Table,
  )
  return () => (isBengali() ? bengali : english)
}

/** A number in the digits of the language. */
export const localDigits = (number: number) => number.toLocaleString(getLocale())
