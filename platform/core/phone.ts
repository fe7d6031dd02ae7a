import { plainDigits } from '@/lib/digits'
import { phoneProblem, storedPhone } from '@/ui/input/phone-number'
import { wrongField } from './refusal'

/** A phone number as digits with the country code: "01712-345678" is "+8801712345678", and so is "+880 01712-345678". */
export function fullPhone(text: string | null | undefined) {
  const digits = plainDigits(storedPhone(text)).replace(/\D/g, '')
  if (!digits) return null
  return digits.startsWith('0') ? `+88${digits}` : `+${digits}`
}

export function checkPhone(text: unknown, field: string) {
  if (typeof text !== 'string' || !text.trim()) return
  const problem = phoneProblem(text) && phoneProblem(fullPhone(text) ?? 'none')
  if (problem) throw wrongField(field, problem)
}

const FIELDS = ['phone', 'customer_phone', 'recipient_phone', 'store_phone']

/** Whatever is stored under the name of a phone number is one. */
export function checkPhones(body: unknown) {
  if (typeof body !== 'object' || body === null) return
  for (const field of FIELDS) checkPhone((body as Record<string, unknown>)[field], field)
}
