import { plainDigits } from './digits'

/**
 * For searches: without regard to case, to the apostrophe's form, to whose digits are typed, nor to how a keyboard
 * composes its letters: ড় is one sign, or a letter and its dot.
 */
export const fold = (text: string) =>
  plainDigits(text)
    .trim()
    .toLowerCase()
    .normalize()
    .replace(/[\u2018\u2019\u02bc`´]/g, "'")
