import { useState } from 'react'
import { useCreateIncome, useUpdateIncome } from '@/data/books/entries'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import type { Payable } from '@/payments/payment-link-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { EntryForm, type EntryFormProps } from './entry-form'

const WORDS = { description: 'Record a revenue entry.', tooMuch: 'Received amount can’t exceed the total' }

const loadLink = () => import('@/payments/payment-link-dialog')

/** Records money that comes in, or corrects such an entry. For what is still unpaid, the customer can get a link. */
export default function IncomeForm(props: EntryFormProps) {
  const create = useCreateIncome()
  const update = useUpdateIncome()
  const canSendLinks = Boolean(usePaymentMethods('payment_link').data?.data.length)
  const [link, setLink] = useState<Payable>()
  const [isLinkOpen, setIsLinkOpen] = useState(false)
  return (
    <>
      <EntryForm
        {...props}
        kind="income"
        words={WORDS}
        create={create.mutateAsync}
        update={update.mutateAsync}
        onSendLink={
          canSendLinks
            ? ({ id }, due, party) => {
                setLink({ payableType: 'income', payableId: id, due, defaultPhone: party?.phone })
                setIsLinkOpen(true)
              }
            : undefined
        }
      />
      {link && (
        <OnDemand load={loadLink} {...link} title="Send payment link" open={isLinkOpen} onOpenChange={setIsLinkOpen} />
      )}
    </>
  )
}
