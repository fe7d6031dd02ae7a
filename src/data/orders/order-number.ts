import type { StoreSettings } from '@/data/settings/settings-defaults'

export type Numbering = Pick<
  StoreSettings,
  'invoice_number_strategy' | 'invoice_number_prefix' | 'invoice_number_digits' | 'invoice_number_reset_period'
>

/** Without the letters and digits that are taken for each other. */
const ALPHABET = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'

function randomText(length: number) {
  let text = ''
  while (text.length < length) {
    const [value] = crypto.getRandomValues(new Uint8Array(1))
    // The last few values would favour the first letters.
    if (value < 256 - (256 % ALPHABET.length)) text += ALPHABET[value % ALPHABET.length]
  }
  return text
}

/** The stretch of time in which the running number counts, as it stands in front of it. */
export function numberingPeriod({ invoice_number_reset_period: restarts }: Numbering, time: string) {
  const [year, month] = time.split('-')
  return { never: '', yearly: `${year}-`, monthly: `${year}-${month}-` }[restarts]
}

/** An order's number as the shop's settings write it, given its place in the count and a time like "2026-03-05T09:07:00". */
export function orderNumber(numbering: Numbering, count: number, time: string) {
  const { invoice_number_strategy: strategy, invoice_number_digits: digits } = numbering
  const prefix = numbering.invoice_number_prefix || 'INV-'
  if (strategy === 'random') return prefix + randomText(digits)
  if (strategy === 'datetime') return prefix + time.replaceAll(/\D/g, '')
  return prefix + numberingPeriod(numbering, time) + String(count).padStart(digits, '0')
}

/** What is searched for, without the sign that stands before order numbers on screen and paper: "#ORD-10486". */
export const withoutSign = (typed: string) => typed.replace(/^\s*#(?=\S)/, '')
