import {
  AsYouType,
  type CountryCode,
  getCountryCallingCode,
  isValidPhoneNumber,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min'
import { plainDigits } from '@/lib/digits'
import { written } from '@/ui/form/rules'

export const PHONE_COUNTRIES = [
  { code: 'BD', name: 'Bangladesh' },
  { code: 'US', name: 'US/Canada' },
  { code: 'GB', name: 'UK' },
  { code: 'IN', name: 'India' },
  { code: 'AU', name: 'Australia' },
  { code: 'AE', name: 'UAE' },
  { code: 'SA', name: 'Saudi Arabia' },
] as const

export const callingCode = (country: CountryCode) => `+${getCountryCallingCode(country)}`

/** A number as a field shows it. */
export interface ShownPhone {
  country: CountryCode
  text: string
}

/** Customers send numbers in Bengali digits as well. */
const digitsOf = (text: string) => plainDigits(text).replace(/\D/g, '')

/** What counts of a typed number: a leading plus sign, and the digits. */
export const plainPhone = (typed: string) => (/^\D*\+/.test(typed) ? '+' : '') + digitsOf(typed)

/** Reads a stored number: digits that begin with the calling code. */
export function readPhone(value: string | null | undefined): ShownPhone {
  // What a file held in place of a number must be seen to be mended.
  if (value && (/\p{L}/u.test(value) || isUnreadPhone(value))) return { country: 'BD', text: value }
  const digits = digitsOf(value ?? '')
  const number = parsePhoneNumberFromString(`+${digits}`)
  if (!number) return { country: 'BD', text: digits }
  if (number.country) return { country: number.country, text: number.formatNational() }
  // No country's own number, so that only its international form keeps the calling code.
  return { country: 'BD', text: number.formatInternational() }
}

/** Writes what was typed the way the country does, and gives the number to store: empty while there is none. */
export function typePhone(typed: string, country: CountryCode) {
  const formatter = new AsYouType(country)
  const text = formatter.input(plainPhone(typed))
  return { text, value: formatter.getNumber()?.number.slice(1) ?? '' }
}

const DATE = /^\s*\d{1,4}([-/.])\d{1,2}\1\d{2,4}(?!\S)/

/** Sheets hold dates among the numbers, and long numbers as "8.80171E+12", whose last digits are lost. */
const isOtherFigure = (text: string) => DATE.test(text) || /\de\+?\d/i.test(text)

/** Lists lose the plus sign and the first 0. Of what is left only mobile numbers are sure to be from here. */
const isFromHere = (digits: string) => /^(\+|0|1[3-9]\d{8}$)/.test(digits)

/** A number that was typed or stored elsewhere, in the form in which it is stored here. What is no number stays as it is. */
export function storedPhone(text: string | null | undefined) {
  if (text && isOtherFigure(plainDigits(text))) return text
  const typed = plainPhone(text ?? '')
  // Shorter ones with a calling code can't be told from somebody's own "415-555-2671".
  const readings = [...(isFromHere(typed) ? [typed] : []), ...(typed.length > 10 ? [`+${typed}`] : [])]
  const found = readings.map((reading) => parsePhoneNumberFromString(reading, 'BD')).find((phone) => phone?.isValid())
  return found?.number.slice(1) ?? text ?? ''
}

/** Whether a file held something else in place of a number, or one whose country nobody knows. */
export const isUnreadPhone = (value: string) => value !== '' && storedPhone(value) !== digitsOf(value)

export const PHONE_PROBLEM = 'Enter a valid phone number'

/** What is wrong with a number as it would be stored, or nothing. Two numbers in one cell are none. */
export const phoneProblem = (value: string) =>
  value.trim() === '' || (!isOtherFigure(value) && isValidPhoneNumber(`+${digitsOf(value)}`))
    ? undefined
    : PHONE_PROBLEM

/** What a form sends: null for no number, and nothing in place of a wrong one, which came with the record and stays. */
export const sentPhone = (value: string) => (phoneProblem(value) ? undefined : value || null)

/** The rule of optional phone fields. */
export const phoneSchema = written((value) => !phoneProblem(value), PHONE_PROBLEM)
