import { parsePhoneNumberFromString } from 'libphonenumber-js/min'
import { plainDigits } from '@/lib/digits'

/** What an order message says about its sender; a part that it doesn't name is empty. */
export interface CustomerDetails {
  name: string
  /** Digits with the country code. */
  phone: string
  address: string
}

/** A mobile number of Bangladesh, however it is grouped. */
const MOBILE = /(?<!\d)(?:\+?88[\s.-]?)?0?[\s.-]?1[3-9](?:[\s.-]?\d){8}(?!\d)/g

/** In Bengali, the sign visarga often stands for a colon. */
const LABEL = /^([^:：ঃ]{1,24})[:：ঃ]\s*/

const LABELS: Record<keyof CustomerDetails, string[]> = {
  name: ['name', 'customer', 'client', 'recipient', 'নাম', 'কাস্টমার', 'ক্রেতা', 'গ্রাহক'],
  phone: [...['phone', 'mobile', 'mob', 'cell', 'contact', 'number', 'no'], ...['মোবাইল', 'ফোন', 'নম্বর', 'নাম্বার']],
  address: ['address', 'addr', 'location', 'delivery', 'ঠিকানা', 'এড্রেস', 'অ্যাড্রেস'],
}

const FIELDS = new Map(
  Object.entries(LABELS).flatMap(([field, labels]) => labels.map((label) => [label, field as keyof CustomerDetails])),
)

const NOTHING = ['na', 'n/a', 'none', 'nil', 'nai', 'নাই', 'নেই']

const LONGEST_NAME = 40

function readLine(line: string) {
  let text = line.trim()
  let field: keyof CustomerDetails | undefined
  // A form may have been filled in below its own labels: "Customer: Name: Mitu".
  for (let labels = 0; labels < 3; labels++) {
    const [prefix, label] = LABEL.exec(text) ?? []
    const named =
      label &&
      FIELDS.get(
        label
          .replace(/[*#•\-–_]/g, '')
          .trim()
          .toLowerCase(),
      )
    if (!prefix || !named) break
    field = named
    text = text.slice(prefix.length).trim()
  }
  const value = text
    .replace(MOBILE, '')
    .replace(/,(\s*,)+/g, ',')
    .replace(/^[\s,\-–|/]+|[\s,\-–|/]+$/g, '')
  const says = /[\p{L}\p{N}]/u.test(value) && !NOTHING.includes(value.toLowerCase())
  return { field, value: says ? value : '' }
}

function readPhone(text: string) {
  const [written] = text.match(MOBILE) ?? []
  if (!written) return ''
  const number = parsePhoneNumberFromString(written, 'BD')
  return number?.isValid() ? number.number.slice(1) : written.replace(/\D/g, '')
}

/** Reads a name, a phone and an address out of a message in English, Bengali or both. */
export function parseCustomerDetails(message: string): CustomerDetails {
  const text = plainDigits(message)
  const lines = text
    .split(/\r?\n/)
    .map(readLine)
    .filter(({ field, value }) => value && field !== 'phone')
  const valuesOf = (field?: keyof CustomerDetails) =>
    lines.filter((line) => line.field === field).map(({ value }) => value)
  const names = valuesOf('name')
  const addresses = valuesOf('address')
  const others = valuesOf()
  if (names.length === 0 && others[0]?.length <= LONGEST_NAME && !others[0].includes(',')) {
    names.push(others.shift() as string)
  }
  return {
    name: names[0] ?? '',
    phone: readPhone(text),
    address: (addresses.length ? addresses : others).join(', '),
  }
}
