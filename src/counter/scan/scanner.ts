/** A key that went down. */
export interface Key {
  key: string
  /** In milliseconds. */
  at: number
  /** Whether a text field has the focus, which takes what is typed. */
  isInField: boolean
}

/**
 * A scanner never rests longer between two keys, in milliseconds, not even one that a weak phone hears late. Somebody
 * quick may type as fast, but hardly three characters where no field takes them.
 */
const PAUSE = 200
const SHORTEST_CODE = 3

const SILENT = ['Shift', 'CapsLock', 'AltGraph']

/**
 * Tells the codes of a scanner, which types them and presses Enter, from what people type. A text field keeps what went
 * into it from the first key to the last; any other code is the counter's.
 */
export class Scanner {
  private typed = ''
  private last = Number.NEGATIVE_INFINITY
  private isOneFields = true

  /** Answers the code that this key completes. A key that `isScanned` must press nothing, one that `begins` may be a code's first. */
  take({ key, at, isInField }: Key): { code?: string; isScanned: boolean; begins?: boolean } {
    if (SILENT.includes(key)) return { isScanned: false }
    if (at - this.last > PAUSE) this.begin()
    this.last = at
    this.isOneFields &&= isInField
    if (key.length === 1) {
      // The blank within a code would press a button, other characters don't.
      const isScanned = key === ' ' && this.typed.trim() !== '' && !isInField
      this.typed += key
      return { isScanned, begins: this.typed.length === 1 }
    }
    const code = this.typed.trim()
    const isScanned = key === 'Enter' && !this.isOneFields && code.length >= SHORTEST_CODE
    this.begin()
    return isScanned ? { code, isScanned } : { isScanned }
  }

  private begin() {
    this.typed = ''
    this.isOneFields = true
  }
}
