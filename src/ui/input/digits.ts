const BENGALI_ZERO = '০'.charCodeAt(0)

/** Bengali keyboards type digits of their own. */
export const plainDigits = (text: string) =>
  text.replace(/[০-৯]/g, (digit) => String(digit.charCodeAt(0) - BENGALI_ZERO))
