import { isBarcodeAmount, isPrintedBarcode } from '@/ui/scan/barcode'

/** What takes the keys of somebody who types. */
export interface TypedField {
  /** It takes an amount, else any text. */
  isAmount: boolean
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

interface Taken<Field> {
  /** The key must press nothing. */
  isScanned: boolean
  /** What it completes. Where it is not scanned for sure, only a product that carries it can tell. */
  code?: string
  /** What has taken parts of the code, as it was given with the keys. */
  fields?: Field[]
}

/** A scanner never rests longer between two keys, in milliseconds, not even one that a weak phone hears late. */
const PAUSE = 200

/** Nobody types at this pace, in milliseconds for each key of a code: some may come late where they come by radio. */
const PACE = 50

const SHORTEST_CODE = 3

/** Words are typed, if in a burst. */
const NO_WORD = /[\p{N}\p{P}]/u

/** People begin no amount with a letter, but for the currency's, and no customer pays as much as a barcode says. */
const isNoAmount = (text: string) => /^(?!tk|bdt)\p{L}/iu.test(text) || isBarcodeAmount(text)

/** What a scanner presses after a code. */
const ENDS = ['Enter', 'Tab']

const SILENT = ['Shift', 'CapsLock', 'AltGraph']

const textOf = (keys: Key<TypedField>[]) =>
  keys
    .map(({ key }) => key)
    .join('')
    .trim()

/** What has come since the last key that was late. */
function lastBurst<Field extends TypedField>(keys: Key<Field>[]) {
  const isLate = keys.map(({ at }, index) => index > 0 && at - keys[index - 1].at > PACE)
  return keys.slice(Math.max(isLate.lastIndexOf(true), 0))
}

/**
 * Tells the codes of a scanner, which types them and presses Enter or Tab, from what people type. Where no field takes
 * them, any three keys in a row are a code. Within a field the pace tells it, or that it can be nothing else.
 */
export class Scanner<Field extends TypedField> {
  private typed: Key<Field>[] = []
  private last = Number.NEGATIVE_INFINITY

  take(key: Key<Field>): Taken<Field> {
    if (key.at - this.last > PAUSE || key.isHeld) this.typed = []
    this.last = key.at
    if (key.isHeld || SILENT.includes(key.key)) return { isScanned: false }
    if (key.key.length === 1) {
      // The blank within a code would press a button, other characters don't.
      const isScanned = key.key === ' ' && textOf(this.typed) !== '' && !key.field
      this.typed.push(key)
      return { isScanned }
    }
    const { typed } = this
    this.typed = []
    return ENDS.includes(key.key) ? this.complete(typed, key) : { isScanned: false }
  }

  private complete(typed: Key<Field>[], end: Key<Field>): Taken<Field> {
    // Somebody may have typed right before it.
    const burst = lastBurst(typed)
    const keys = isPrintedBarcode(textOf(burst)) ? burst : typed
    const code = textOf(keys)
    if (code.length < SHORTEST_CODE) return { isScanned: false }
    const fields = keys.flatMap(({ field }) => field ?? [])
    const isInField = end.field !== undefined && fields.length === keys.length
    const isQuick = end.at - keys[0].at <= keys.length * PACE
    const isScanned =
      !isInField || (isQuick && NO_WORD.test(code)) || (fields.every(({ isAmount }) => isAmount) && isNoAmount(code))
    return isScanned || isPrintedBarcode(code) ? { isScanned, code, fields } : { isScanned }
  }
}
