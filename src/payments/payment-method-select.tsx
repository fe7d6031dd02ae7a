import type { RecordedSplit } from '@/data/books/entries'
import { isOffered } from '@/data/payments/payment-contexts'
import { type PaymentContext, usePaymentMethods } from '@/data/payments/payment-methods'
import type { FieldAttributes } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Combobox } from '@/ui/picker/combobox'
import { paymentMethodOptions } from './payment-method-options'
import { PaymentMethodSetupGate } from './payment-method-setup-gate'

interface PaymentMethodSelectProps extends FieldAttributes {
  /** The id as text; empty while none is chosen. */
  value?: string
  onChange: (id: string) => void
  /** Where the payment is made; without it every active method is offered. */
  context?: PaymentContext
  /** What was chosen before, which may no longer be offered here. */
  recorded?: Pick<RecordedSplit, 'payment_method_id' | 'method_label'>
  placeholder?: string
  disabled?: boolean
  className?: string
}

/** Chooses which of the store's payment methods a payment went through. */
export function PaymentMethodSelect({
  value = '',
  context,
  recorded,
  placeholder = 'Select method…',
  className,
  ...field
}: PaymentMethodSelectProps) {
  const read = usePaymentMethods(context)
  const methods = read.data?.data
  if (!methods && read.isFetched) {
    return <LoadFailed form="notice" what="Payment methods" read={read} className={className} />
  }
  if (!methods) return <Skeleton className={cn('h-control w-full', className)} />
  if (methods.length === 0) {
    return (
      <PaymentMethodSetupGate
        className={className}
        onCreated={(method) => isOffered(method, context) && field.onChange(String(method.id))}
      />
    )
  }
  return (
    <Combobox
      {...field}
      value={value}
      options={paymentMethodOptions(methods, recorded)}
      placeholder={placeholder}
      className={className}
    />
  )
}
