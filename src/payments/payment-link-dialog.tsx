import { Link2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import * as z from 'zod/mini'
import { type PaymentLink, type PaymentLinkInput, useCreatePaymentLink } from '@/data/payments/payment-links'
import { type Amount, toMoney, toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { Input } from '@/ui/base/input'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing } from '@/ui/form/rules'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, storedPhone } from '@/ui/input/phone-number'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PaymentLinkResult } from './payment-link-result'

export interface Payable {
  payableType: PaymentLinkInput['payable_type']
  payableId: number
  /** What is still owed. */
  due: Amount
  /** What the link asks for, unless somebody types another sum; all that is owed, unless told. */
  amount?: Amount
  /** Why it may have to be another one. */
  note?: ReactNode
  title?: string
  defaultPhone?: string | null
  defaultEmail?: string | null
}

/** Makes a link by which a customer pays what is owed, and sends it. */
export default function PaymentLinkDialog({ open, onOpenChange, ...payable }: Payable & OverlayProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md">
        <PaymentLinkSteps {...payable} onDone={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

/** It goes with the dialog, so that each opening starts afresh. */
function PaymentLinkSteps({ onDone, ...payable }: Payable & { onDone: () => void }) {
  const { title = 'Payment link', due } = payable
  const [made, setMade] = useState<{ link: PaymentLink; phone: string }>()
  return (
    <>
      <DialogHeader>
        <DialogTitle>
          <IconTitle icon={Link2}>{title}</IconTitle>
        </DialogTitle>
        <DialogDescription>Outstanding due: {formatExactCurrency(due)}</DialogDescription>
      </DialogHeader>
      {made ? (
        <PaymentLinkResult title={title} {...made} onDone={onDone} />
      ) : (
        <PaymentLinkForm {...payable} onMade={(link, phone) => setMade({ link, phone })} />
      )}
    </>
  )
}

const rules = z.object({ amount: z.string(), phone: phoneSchema, email: emailOrNothing() })

interface PaymentLinkFormProps extends Payable {
  onMade: (link: PaymentLink, phone: string) => void
}

function PaymentLinkForm({
  payableType,
  payableId,
  due,
  amount = due,
  note,
  defaultPhone,
  defaultEmail,
  onMade,
}: PaymentLinkFormProps) {
  const create = useCreatePaymentLink()
  const form = useRecordForm({
    rules,
    start: () => ({
      amount: amount === '' ? '' : toMoney(amount),
      phone: storedPhone(defaultPhone),
      email: defaultEmail ?? '',
    }),
  })
  const submit = async ({ amount, phone, email }: z.infer<typeof rules>) => {
    if (toNumber(amount) <= 0) {
      toast.error('Enter an amount greater than 0')
      return false
    }
    const { data } = await create.mutateAsync({
      payable_type: payableType,
      payable_id: payableId,
      amount: toNumber(amount),
      customer_phone: phone,
      customer_email: email,
    })
    onMade(data, phone)
  }
  return (
    <FormBody
      form={form}
      onSubmit={submit}
      footer={
        <DialogFooter>
          <Button type="submit" loading={form.isSending}>
            Create link
          </Button>
        </DialogFooter>
      }
    >
      {note}
      <Field label="Amount" {...form.error('amount')}>
        <MoneyInput {...form.value('amount')} />
      </Field>
      <Field label="Customer phone (optional)" {...form.error('phone')}>
        <PhoneInput placeholder="01XXXXXXXXX" {...form.value('phone')} />
      </Field>
      <Field label="Customer email (optional)" {...form.error('email')}>
        <Input type="email" placeholder="customer@example.com" {...form.text('email')} />
      </Field>
    </FormBody>
  )
}
