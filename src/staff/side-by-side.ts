import { isBengali } from '@/shell/bilingual'

/** Texts, or functions that write them, in English and Bengali. */
type Pairs = Record<string, readonly [english: unknown, bengali: unknown]>

/** Answers a screen's texts in the language in force. Who shows them follows `useFormatConfig`. */
export function sideBySide<Texts extends Pairs>(texts: Texts) {
  type Table = { [Key in keyof Texts]: Texts[Key][0] }
  const [english, bengali] = [0, 1].map(
    (side) => Object.fromEntries(Object.entries(texts).map(([key, pair]) => [key, pair[side]])) as Table,
  )
  return () => (isBengali() ? bengali : english)
}
