import * as z from 'zod/mini'
import { toNumber } from '@/lib/money'

// Rules that many forms share. Each brings the words of its form.

/** A text that must not be empty. */
export const filled = (message: string) => z.string().check(z.refine((text) => text.trim() !== '', message))

/** An e-mail address, or nothing. */
export const emailOrNothing = (message = 'Enter a valid email') =>
  z.string().check(z.refine((text) => text === '' || z.regexes.email.test(text), message))

/** An amount of money that is more than nothing. */
export const amountAboveZero = (message: string) => z.string().check(z.refine((text) => toNumber(text) > 0, message))
