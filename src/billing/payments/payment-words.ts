import type { BillingPayment } from '@/data/billing/billing'
import { toNumber } from '@/lib/money'
import { formatDigits, getCurrencySymbol } from '@/ui/format'

/** In the currency that the payment names, whatever the shop counts in. */
export const paidAmount = ({ amount, currency }: Pick<BillingPayment, 'amount' | 'currency'>) =>
  getCurrencySymbol(currency) + formatDigits(toNumber(amount), 2, 2)

export const billingInvoiceNumber = ({ id }: Pick<BillingPayment, 'id'>) => `INV-${String(id).toUpperCase()}`
