import { isOffered } from '@/data/payments/payment-contexts'
import { type PaymentMethod, usePaymentMethods } from '@/data/payments/payment-methods'
import { PaymentMethodSetupGate } from '@/payments/payment-method-setup-gate'
import { LoadFailed } from '@/ui/base/load-failed'
import { daysBack } from '@/ui/date/days'
import { hasCome, type RemainderMode } from '../sale/tenders'
import { MethodChips, MethodPicker } from './primary-method'
import { RemainderChoice, remainderOptions } from './remainder-choice'
import type { Settlement } from './settlement'
import { payBy, payOnDelivery, paysNothingNow, remainderOf, shownTenders } from './tender-changes'
import { TenderList } from './tender-list'

const inAWeek = () => daysBack(-7)

interface PaymentSectionProps extends Settlement {
  /** A column has room for a chip for each method, a panel for a picker. */
  form: 'column' | 'panel'
}

/** How the customer pays: now, in one part or several, and later. */
export function PaymentSection({ form, ...sale }: PaymentSectionProps) {
  const { fulfillment, payments, remainderMode, dueDate, onDueDateChange } = sale
  const read = usePaymentMethods('pos')
  const hasLinks = Boolean(usePaymentMethods('payment_link').data?.data.length)
  const remainders = remainderOptions(hasLinks)
  const { remaining } = remainderOf(sale.totals.total, payments)

  const settleBy = (mode: RemainderMode) => {
    sale.onRemainderModeChange(mode)
    if (mode === 'credit' && !dueDate) onDueDateChange(inAWeek())
  }
  // What is paid on delivery is no payment yet.
  const methods = read.data?.data.filter(({ type }) => type !== 'cod')
  const offered = fulfillment === 'delivery' ? read.data?.data : methods
  return (
    <section id={form === 'column' ? 'pos-payment-section' : undefined} className="grid gap-2.5">
      <h3 className="text-title-small font-semibold text-heading">Payment</h3>
      {read.isLoadingError && <LoadFailed form="notice" what="Payment methods" read={read} />}
      {offered?.length === 0 && (
        <PaymentMethodSetupGate
          onCreated={(method) =>
            isOffered(method, 'pos') && sale.onPaymentsChange(payBy(payments, String(method.id), sale.totals.total))
          }
        />
      )}
      {methods && offered && offered.length > 0 && (
        <Tenders
          {...sale}
          form={form}
          methods={methods}
          remainders={remainders.filter(({ mode }) => mode !== 'cod' || fulfillment === 'delivery')}
          onRemainder={settleBy}
        />
      )}
      {remaining > 0 && (
        <RemainderChoice
          {...{ remaining, fulfillment, dueDate, onDueDateChange }}
          options={remainders}
          mode={remainderMode}
          onModeChange={settleBy}
        />
      )}
    </section>
  )
}

interface TendersProps extends PaymentSectionProps {
  methods: PaymentMethod[]
  remainders: ReturnType<typeof remainderOptions>
  onRemainder: (mode: RemainderMode) => void
}

function Tenders({ form, ...sale }: TendersProps) {
  const { totals, fulfillment, payments, onPaymentsChange, methods, onRemainder } = sale
  const isDelivery = fulfillment === 'delivery'
  const [first] = shownTenders(payments)
  const primary = {
    methods,
    value: first.payment_method_id,
    onChange: (id: string) => {
      // Chosen once more, it keeps its proof, and what was added since is not paid by it.
      if (id === first.payment_method_id && hasCome(first, methods)) return
      onPaymentsChange(payBy(payments, id, totals.total))
    },
  }
  const leaveToCourier = () => {
    onPaymentsChange(payOnDelivery(payments, methods))
    onRemainder('cod')
  }
  return (
    <>
      {form === 'panel' ? (
        methods.length > 0 && <MethodPicker {...primary} />
      ) : (
        <MethodChips
          {...primary}
          paysOnDelivery={isDelivery && paysNothingNow(payments)}
          onPayOnDelivery={isDelivery ? leaveToCourier : undefined}
        />
      )}
      {methods.length > 0 && <TenderList {...sale} />}
    </>
  )
}
