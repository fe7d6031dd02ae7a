import { Calculator } from 'lucide-react'
import { useId } from 'react'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { IconTitle } from '@/ui/base/icon-title'
import { Label } from '@/ui/base/label'
import { Money } from '@/ui/figures/money'
import { SumLine, TotalLine } from '@/ui/figures/sum-line'
import { MoneyInput } from '@/ui/input/money-input'
import { type Charges, type PurchaseLine, purchaseTotals } from './purchase-lines'

interface AmountProps {
  value: string
  onChange: (amount: string) => void
}

interface ChargesCardProps {
  items: PurchaseLine[]
  charges: Record<keyof Charges, AmountProps>
}

/** What comes on top of the goods, and what it all adds up to. */
export function ChargesCard({ items, charges: { discount, tax, shipping } }: ChargesCardProps) {
  const { subtotal, total } = purchaseTotals(items, {
    discount: discount.value,
    tax: tax.value,
    shipping: shipping.value,
  })
  return (
    <Card className="top-4 lg:sticky">
      <CardHeader>
        <CardTitle>
          <IconTitle icon={Calculator}>Charges & totals</IconTitle>
        </CardTitle>
      </CardHeader>
      <CardContent>
        <div className="mb-2 grid gap-2 border-b pb-3.5">
          <Charge label="Discount" {...discount} />
          <Charge label="Tax" {...tax} />
          <Charge label="Shipping" {...shipping} />
        </div>
        {/* The sums end where the figures of the fields do. */}
        <div className="pr-3.25">
          <SumLine label="Subtotal">
            <Money value={subtotal} className="text-heading" />
          </SumLine>
          <SumLine label="Discount">
            {'- '}
            <Money value={discount.value} className="text-heading" />
          </SumLine>
          <SumLine label="Tax">
            {'+ '}
            <Money value={tax.value} className="text-heading" />
          </SumLine>
          <SumLine label="Shipping">
            {'+ '}
            <Money value={shipping.value} className="text-heading" />
          </SumLine>
          <TotalLine label="Total">
            <Money value={total} />
          </TotalLine>
        </div>
      </CardContent>
    </Card>
  )
}

function Charge({ label, ...amount }: AmountProps & { label: string }) {
  const id = useId()
  return (
    <div className="flex items-center justify-between gap-4">
      <Label htmlFor={id}>{label}</Label>
      <MoneyInput id={id} {...amount} className="w-36" />
    </div>
  )
}
