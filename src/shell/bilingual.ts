import { getLocale } from '@/ui/format'

export const isBengali = () => getLocale().startsWith('bn')

/** Picks from texts that stand side by side in English and Bengali. Who shows them follows `useFormatConfig`. */
export const bilingual =
  <Key extends string>(texts: Record<Key, [english: string, bengali: string]>) =>
  (key: Key) =>
    texts[key][isBengali() ? 1 : 0]

/** A number in the digits of the language. */
export const localDigits = (number: number) => number.toLocaleString(getLocale())
