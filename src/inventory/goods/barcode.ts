/** No delivery has so many units, but every barcode has so many digits. */
const MOST_UNITS = 999_999

/** Whether a number that was typed, or scanned, as a quantity is none. */
export const isBarcode = (quantity: string | number) => Number(quantity) > MOST_UNITS
