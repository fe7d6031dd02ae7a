const REFERENCE = /\b[A-Z]{2,5}-\d+\b/
/** As the platform writes it: plain, or as the shop reads it, "৳4,720.00". */
const AMOUNT = /(?:\p{Sc}\s?)?(?<![\d.,])\d[\d,]*\.\d{2}(?!\d)(?:\s?\p{Sc})?/u

/** Takes the platform's sentence apart: "Payment ৳1,250.00 received for order ORD-1042" is about 1250.00 of ORD-1042. */
export function parseNotificationBody(body: string) {
  const reference = REFERENCE.exec(body)?.[0]
  const withoutReference = body.replace(REFERENCE, ' ')
  const amount = AMOUNT.exec(withoutReference)?.[0].replace(/[^\d.]/g, '')
  const title = withoutReference
    .replace(AMOUNT, ' ')
    .replace(/\s+[-–—]\s*/g, ' ')
    .trim()
    .replace(/\s+(for|on) order$/i, '')
    .replace(/\s+(for|on|to)$/i, '')
    .replace(/\s+/g, ' ')
    .trim()
  return { title: title || body, reference, amount }
}
