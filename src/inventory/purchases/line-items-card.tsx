import { Package, Plus } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Card, CardHeader } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { IconTitle } from './icon-title'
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
  const change = (changed: Map<string, Partial<PurchaseLine>>) =>
    onChange(lines.map((line) => ({ ...line, ...changed.get(line.key) })))
  return (
    <Card className="@container overflow-clip">
      <CardHeader>
        <IconTitle icon={Package}>Line items</IconTitle>
        <Button variant="outline" size="sm" onClick={() => onChange([...lines, newLine()])}>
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
            errorsOf={(line) => errorsAt(lines.indexOf(line))}
            onChange={(some, changes) => change(new Map(some.map((line) => [line.key, changes])))}
            onAdd={(line) => onChange([...lines, line])}
            onRemove={lines.length > 1 ? (line) => onChange(lines.filter((one) => one !== line)) : undefined}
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
