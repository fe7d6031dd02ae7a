import { isBarcodeAmount } from '@/ui/scan/barcode'

/** What takes the keys of somebody who types. */
export interface TypedField {
  /** It takes an amount, else any text. */
  isAmount: boolean
  /** It looks up what stands in it: nobody types there right before scanning. */
  isSearch?: boolean
}

/** A key that went down. */
export interface Key<Field extends TypedField> {
  key: string
  /** In milliseconds. */
  at: number
  /** It comes again by itself, as no scanner's does. */
  isHeld?: boolean
  /** Absent where no field takes it. */
  field?: Field
}

/**
 * A scanner never rests longer between two keys, in milliseconds, not even one that a weak phone hears late. Somebody
 * quick may type as fast, but hardly three characters where no field takes them.
 */
const PAUSE = 200
const SHORTEST_CODE = 3

/** Within a field people type quickly too, yet never so many letters in a row at this pace, and no figures at all. */
const FIELD_PAUSE = 50
const SHORTEST_IN_TEXT = 6

/** Of so many keys of a scanner one may come later than that, where they come by radio. */
const KEYS_TO_A_LATE_ONE = 6

/** People begin no amount with a letter, but for the currency's. */
const BEGINS_CODE = /^(?!tk|bdt)\p{L}/iu

const SILENT = ['Shift', 'CapsLock', 'AltGraph']

const textOf = (keys: Key<TypedField>[]) =>
  keys
    .map(({ key }) => key)
    .join('')
    .trim()

/** Tells the codes of a scanner, which types them and presses Enter, from what people type. */
export class Scanner<Field extends TypedField> {
  private typed: Key<Field>[] = []
  /** Where in it the keys begin that came at a scanner's pace alone. */
  private quickFrom = 0
  /** How many of its keys came later than that. */
  private late = 0
  private last = Number.NEGATIVE_INFINITY

  /**
   * Answers the code that this key completes, and the fields that have taken parts of it, as they were given with their
   * keys. A key that `isScanned` must press nothing.
   */
  take(key: Key<Field>): { isScanned: boolean; code?: string; fields?: Field[] } {
    const pause = key.at - this.last
    this.last = key.at
    if (pause > PAUSE || key.isHeld) this.typed = []
    if (this.typed.length === 0) {
      this.quickFrom = 0
      this.late = 0
    } else if (pause > FIELD_PAUSE) {
      this.quickFrom = this.typed.length
      this.late++
    }
    if (key.isHeld || SILENT.includes(key.key)) return { isScanned: false }
    if (key.key.length === 1) {
      // The blank within a code would press a button, other characters don't.
      const isScanned = key.key === ' ' && textOf(this.typed) !== '' && !key.field
      this.typed.push(key)
      return { isScanned }
    }
    const keys = key.key === 'Enter' ? this.keysOfCode(key) : []
    this.typed = []
    if (keys.length === 0) return { isScanned: false }
    return { isScanned: true, code: textOf(keys), fields: keys.flatMap(({ field }) => field ?? []) }
  }

  private keysOfCode(enter: Key<Field>) {
    const { typed } = this
    if ([...typed, enter].some(({ field }) => !field)) return textOf(typed).length >= SHORTEST_CODE ? typed : []
    const isWhole = this.late * KEYS_TO_A_LATE_ONE <= typed.length
    const quick = isWhole ? typed : typed.slice(this.quickFrom)
    const code = textOf(quick)
    // The end of a longer code must not pass for a short one.
    const isFigure = isWhole && (/^\d+$/.test(code) || quick.some(({ field }) => field?.isAmount))
    if (code.length >= (isFigure ? SHORTEST_CODE : SHORTEST_IN_TEXT)) {
      return typed.every(({ field }) => field?.isSearch) ? typed : quick
    }
    // No customer pays so much: also a slow scanner's code is none of the amounts that people type.
    const whole = textOf(typed)
    const isNoAmount = isBarcodeAmount(whole) || (whole.length >= SHORTEST_CODE && BEGINS_CODE.test(whole))
    return isNoAmount && typed.every(({ field }) => field?.isAmount) ? typed : []
  }
}
