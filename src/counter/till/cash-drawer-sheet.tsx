import { ArrowDownCircle, ArrowUpCircle, Wallet } from 'lucide-react'
import { useState } from 'react'
import { type CashMovement, type PosSession, useRecordCashMovement } from '@/data/counter/registers'
import { toMoney, toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { Input } from '@/ui/base/input'
import { Money } from '@/ui/figures/money'
import { MoneyInput } from '@/ui/input/money-input'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { CashMovements } from './cash-movements'

/** What the drawer holds, and cash that is put in or taken out without a sale. */
export default function CashDrawerSheet({ open, onOpenChange, session }: OverlayProps & { session: PosSession }) {
  const [amount, setAmount] = useState('')
  const [reason, setReason] = useState('')
  const record = useRecordCashMovement(session.id)

  const pay = (type: Extract<CashMovement['type'], `pay_${string}`>) => {
    if (toNumber(amount) <= 0) return toast.error('Enter an amount greater than zero')
    record.mutate(
      { type, amount: toMoney(amount), reason: reason.trim() || undefined },
      {
        onSuccess: () => {
          setAmount('')
          setReason('')
        },
      },
    )
  }
  return (
    <Sheet open={open} onOpenChange={onOpenChange} busy={record.isPending}>
      <SheetContent>
        <SheetHeader>
          <SheetTitle>
            <IconTitle icon={Wallet}>Cash drawer</IconTitle>
          </SheetTitle>
        </SheetHeader>
        <div>
          <p className="text-table text-muted-text">Cash on hand</p>
          <Money value={session.cash_on_hand} className="text-title-large font-semibold text-heading" />
          <p className="text-table text-muted-text">
            Opening float <Money value={session.opening_float} />
          </p>
        </div>
        <div className="grid gap-3 border-y py-4">
          <Field label="Amount">
            <MoneyInput value={amount} onChange={setAmount} disabled={record.isPending} />
          </Field>
          <Field label="Reason (optional)">
            <Input value={reason} disabled={record.isPending} onChange={(event) => setReason(event.target.value)} />
          </Field>
          <div className="grid grid-cols-2 gap-2">
            <Button variant="outline" disabled={record.isResting} onClick={() => pay('pay_in')}>
              <ArrowDownCircle aria-hidden className="text-success" />
              Pay in
            </Button>
            <Button variant="outline" disabled={record.isResting} onClick={() => pay('pay_out')}>
              <ArrowUpCircle aria-hidden className="text-destructive" />
              Pay out
            </Button>
          </div>
        </div>
        <CashMovements sessionId={session.id} />
      </SheetContent>
    </Sheet>
  )
}
