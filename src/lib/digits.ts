import type { ChangeEvent } from 'react'

const BENGALI_ZERO = '০'.charCodeAt(0)

/** Bengali keyboards type digits of their own. */
export const plainDigits = (text: string) =>
  text.replace(/[০-৯]/g, (digit) => String(digit.charCodeAt(0) - BENGALI_ZERO))

/** The same for an amount or a measure: these keyboards write their full stop where its point is. */
export const plainFigure = (text: string) => plainDigits(text).replaceAll('।', '.')

/** What was typed into a field, with plain digits. Each takes the place of one sign, so that the caret can stay. */
export function typedDigits({ target }: ChangeEvent<HTMLInputElement>) {
  const text = plainFigure(target.value)
  if (text !== target.value) {
    const caret = target.selectionStart
    target.value = text
    target.setSelectionRange(caret, caret)
  }
  return text
}
