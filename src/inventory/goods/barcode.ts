import { plainDigits } from '@/ui/input/digits'

/** No delivery has a million units, but the shortest barcode has seven digits, which may begin with zeros. */
const BARCODE = /^\s*[+-]?\d{7}/

export const BARCODE_TYPED = 'This looks like a barcode. Enter the quantity'

/** Whether a text that was typed, or scanned, as a quantity is none. */
export const isBarcode = (quantity: string) => BARCODE.test(plainDigits(quantity))
