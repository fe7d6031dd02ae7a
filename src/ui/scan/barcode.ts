import { plainDigits } from '@/lib/digits'

/** No delivery has a million units, but the shortest barcode has seven digits, which may begin with zeros. */
const BARCODE = /^\s*[+-]?\d{7}/

export const BARCODE_TYPED = 'This looks like a barcode. Enter the quantity'

/** Whether a text that was typed, or scanned, as a quantity is none. */
export const isBarcode = (quantity: string) => BARCODE.test(plainDigits(quantity))

/** A single thing may cost millions. Those that are printed on goods have eight digits at least. */
const PRINTED_BARCODE = /^\s*\d{8}/

export const BARCODE_FOR_AMOUNT = 'This looks like a barcode. Enter the amount'

/** The same for what one unit costs. */
export const isBarcodeAmount = (amount: string) => PRINTED_BARCODE.test(plainDigits(amount))

/** What is printed on goods ends with a digit that follows from the others. One phone number in ten does, too. */
export function isPrintedBarcode(text: string) {
  const weigh = (sum: number, digit: string, index: number) => sum + Number(digit) * (index % 2 === 0 ? 1 : 3)
  return /^\d{12,13}$/.test(text) && [...text].reverse().reduce(weigh, 0) % 10 === 0
}
