import { type Customer, usualAddress } from '@/data/customers/customers'
import { joinKnown } from '@/data/orders/recipient'
import { toNumber } from '@/lib/money'
import { formatExactCurrency, formatPhone } from '@/ui/format'

type Marked = Pick<Customer, 'phone'> & Partial<Pick<Customer, 'addresses' | 'outstanding_balance'>>

/** What tells a customer from others of the same name: the phone number, else the address or the debt. */
export function customerMark({ phone, addresses = [], outstanding_balance }: Marked) {
  if (phone) return formatPhone(phone)
  const address = usualAddress({ addresses })
  const place = address && joinKnown([address.line1, address.area, address.city])
  return place || (toNumber(outstanding_balance) > 0 && `owes ${formatExactCurrency(outstanding_balance)}`)
}
