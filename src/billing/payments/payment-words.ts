import type { BillingPayment } from '@/data/billing'
import { formatDigits, getCurrencySymbol, toNumber } from '@/ui/format'

/** In the currency that the payment names, whatever the shop counts in. */
export const paidAmount = ({ amount, currency }: Pick<BillingPayment, 'amount' | 'currency'>) =>
  getCurrencySymbol(currency) + formatDigits(toNumber(amount), 2, 2)

/** "eps" reads "Eps"; what is already written in capitals stays. */
export const capitalised = (word: string) => word.charAt(0).toUpperCase() + word.slice(1)

export const billingInvoiceNumber = ({ id }: Pick<BillingPayment, 'id'>) => `INV-${String(id).toUpperCase()}`
