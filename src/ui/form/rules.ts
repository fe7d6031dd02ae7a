import * as z from 'zod/mini'
import { toNumber } from '@/lib/money'

// Rules that many forms share. Each brings the words of its form.

/** A text that must not be empty. */
export const filled = (message: string) => z.string().check(z.refine((text) => text.trim() !== '', message))

/** A text that is written in a certain way. What came otherwise with a stored record, `useRecordForm` lets pass. */
export const written = (isRight: (text: string) => boolean, message: string) =>
  z.string().check(({ value, issues }) => {
    if (!isRight(value)) issues.push({ code: 'invalid_format', format: 'text', input: value, message })
  })

/** An e-mail address, or nothing. */
export const emailOrNothing = (message = 'Enter a valid email') =>
  written((text) => text === '' || z.regexes.email.test(text), message)

/** An amount of money that is more than nothing. */
export const amountAboveZero = (message: string) => z.string().check(z.refine((text) => toNumber(text) > 0, message))
