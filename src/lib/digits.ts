import type { ChangeEvent } from 'react'

const BENGALI_ZERO = '০'.charCodeAt(0)

/** Bengali keyboards type digits of their own. */
export const plainDigits = (text: string) =>
  text.replace(/[০-৯]/g, (digit) => String(digit.charCodeAt(0) - BENGALI_ZERO))

/** What was typed into a field, with plain digits. Each takes the place of one sign, so that the caret can stay. */
export function typedDigits({ target }: ChangeEvent<HTMLInputElement>) {
  const text = plainDigits(target.value)
  if (text !== target.value) {
    const caret = target.selectionStart
    target.value = text
    target.setSelectionRange(caret, caret)
  }
  return text
}
