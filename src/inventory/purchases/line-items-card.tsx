import { Package, Plus } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { IconTitle } from '@/ui/base/icon-title'
import { cn } from '@/ui/cn'
import { useLatestValue } from '@/ui/latest-value'
import { PurchaseLineGroup } from './purchase-line-group'
import { columnsClass, type LineErrors } from './purchase-line-row'
import { groupLines, newLine, type PurchaseLine } from './purchase-lines'

interface LineItemsCardProps {
  value: PurchaseLine[]
  onChange: (lines: PurchaseLine[]) => void
  errorsAt: (position: number) => LineErrors
}

/** What is ordered, as one ledger. */
export function LineItemsCard({ value: lines, onChange, errorsAt }: LineItemsCardProps) {
  const latest = useLatestValue({ lines, onChange })
  // The groups keep their functions, and so rest while another one is typed into.
  const [act] = useState(() => {
    const set = (next: (now: PurchaseLine[]) => PurchaseLine[]) => latest.current.onChange(next(latest.current.lines))
    const has = (some: PurchaseLine[], { key }: PurchaseLine) => some.some((one) => one.key === key)
    return {
      onChange: (some: PurchaseLine[], changes: Partial<PurchaseLine>) =>
        set((now) => now.map((line) => (has(some, line) ? { ...line, ...changes } : line))),
      onAdd: (line: PurchaseLine) => set((now) => [...now, line]),
      onRemove: (line: PurchaseLine) => set((now) => now.filter((one) => !has([line], one))),
    }
  })
  return (
    <Card className="@container overflow-clip">
      <CardHeader>
        <CardTitle>
          <IconTitle icon={Package}>Line items</IconTitle>
        </CardTitle>
        <Button variant="outline" size="sm" onClick={() => act.onAdd(newLine())}>
          <Plus aria-hidden />
          Add line
        </Button>
      </CardHeader>
      <Head />
      {/* The last rule falls together with the card's edge. */}
      <div className="@4xl:-mb-px">
        {groupLines(lines).map((group) => (
          <PurchaseLineGroup
            key={group[0].key}
            lines={group}
            errors={group.map((line) => errorsAt(lines.indexOf(line)))}
            isOnly={lines.length === 1}
            {...act}
          />
        ))}
      </div>
    </Card>
  )
}

/** Screen readers hear each field's own label instead. */
const Head = () => (
  <div
    aria-hidden
    className="hidden h-8 items-center border-b border-border-strong text-small font-medium text-muted-text @4xl:flex"
  >
    <span className="flex-1 pl-4">Product</span>
    <div className={cn('grid *:px-2', columnsClass(true))}>
      <span>Variant</span>
      <span className="text-end">Qty</span>
      <span className="text-end">Unit cost</span>
      <span>Expiry date</span>
      <span className="pr-0! text-end">Total</span>
    </div>
  </div>
)
