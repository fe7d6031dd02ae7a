import { useQuery } from '@tanstack/react-query'
import type { EntryKind } from '@/data/books/accounting'
import { meSessionRead } from '@/data/counter/registers'
import { refundsOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { useHasTills } from '@/data/settings/settings'
import { useCan } from '@/lib/me'
import type { PaymentLine } from '@/payments/payment-lines'

interface TillNoteProps {
  kind: EntryKind
  /** How it is paid, where that is chosen beside this note. */
  by?: Pick<PaymentLine, 'payment_method_id'>[]
}

function useIsCash({ kind, by }: TillNoteProps) {
  const methods = usePaymentMethods(kind).data?.data
  const cash = methods?.filter((method) => method.type === 'cash').map((method) => String(method.id))
  return !by || by.some((line) => cash?.includes(line.payment_method_id))
}

/** Bills and what is typed by hand move no till by themselves: its cashier would seem to be short, or over. */
export function TillNote(props: TillNoteProps) {
  const isCash = useIsCash(props)
  const hasTills = useHasTills()
  if (!isCash || !hasTills) return null
  return (
    <span className="block text-small text-muted-text">
      {props.kind === 'expense' ? 'Cash from an open till? Press "Pay out"' : 'Cash into an open till? Press "Pay in"'}{' '}
      there as well.
    </span>
  )
}

/** A customer's cash goes through the till of whoever writes it down, though a colleague may have it in his hand. */
export function OwnTillNote(props: TillNoteProps) {
  const isCash = useIsCash(props)
  const enabled = useCan()('pos.operate')
  const session = useQuery({ ...meSessionRead, enabled }).data
  // Read too early, the other note has a cashier press what happens by itself.
  if (!isCash || (enabled && !session)) return null
  if (!session?.data) return <TillNote {...props} />
  return (
    <span className="block text-small text-muted-text">
      {props.kind === 'expense'
        ? 'Cash leaves your own till. Is it from another? Press "Pay out" there, and "Pay in" at yours.'
        : 'Cash goes into your own till. Is it in another? Press "Pay in" there, and "Pay out" at yours.'}
    </span>
  )
}

/** A deleted sale may never have been, so its cash leaves the till in which it is counted. */
export function DeletedCashNote({ payments }: Pick<Order, 'payments'>) {
  const cash = usePaymentMethods('pos').data?.data.find(({ type }) => type === 'cash')
  const hasTills = useHasTills()
  if (!hasTills || !refundsOf(payments).some(({ payment }) => payment.method === cash?.label)) return null
  return (
    <p className="text-table text-muted-text">
      Its cash leaves the till that took it. Has that till been closed since? Press "Pay out" where you give the cash
      back from.
    </p>
  )
}
