import { plainDigits } from '@/lib/digits'

/** What an account is named by: the tab that is chosen, and where its codes go. */
export type Channel = 'email' | 'phone'

/** No country's own numbers are as long as one with its dialling code in front. */
const SHORTEST_WITH_CODE = 9

/** The digits of a typed number, and the + before them. */
const plainNumber = (typed: string) => plainDigits(typed).replace(/[\s().-]/g, '')

/**
 * A number as the platform knows it, however it was typed: "01711-204050", "+880 1711 204050" and "১৭১১২০৪০৫০" are all
 * "+8801711204050". A typed country code counts before the chosen one. These pages are too light for the phone library.
 */
export function fullNumber(chosenCode: string, typed: string) {
  const text = plainNumber(typed)
  const code = chosenCode.slice(1)
  const isWhole = text.startsWith('+')
  const digits = text.replace(/^\+?0*/, '')
  if (digits.startsWith(code) && (isWhole || digits.length >= code.length + SHORTEST_WITH_CODE)) {
    return `+${code}${digits.slice(code.length).replace(/^0+/, '')}`
  }
  return isWhole ? `+${digits}` : `+${code}${digits}`
}

/** What is wrong with a typed number, or false. */
export function numberProblem(typed: string, code: string) {
  if (typed.trim() === '') return 'Phone number is required'
  const number = fullNumber(code, typed)
  const isRight = number.startsWith('+880') ? /^\+8801\d{9}$/ : /^\+\d{8,15}$/
  return !isRight.test(number) && 'Enter a valid phone number'
}

function emailProblem(text: string) {
  if (text === '') return 'Email is required'
  if (/^\+?[\d\s-]{6,}$/.test(plainDigits(text))) return 'That looks like a phone number — switch to the Phone tab'
  return !/^\S+@\S+\.\S+$/.test(text) && 'Enter a valid email address'
}

/** An account may be stored under a number that nobody could sign up with today, so any number of digits passes. */
function phoneProblem(text: string) {
  if (text.trim() === '') return 'Phone number is required'
  if (/[@a-z]/i.test(text)) return 'That looks like an email — switch to the Email tab'
  return !/^\+?\d{6,15}$/.test(plainNumber(text)) && 'Enter a valid phone number'
}

/** What is wrong with a typed identifier, or false. */
export const identifierProblem = { email: emailProblem, phone: phoneProblem }
