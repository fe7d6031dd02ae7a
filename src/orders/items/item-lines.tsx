import { Minus, Plus, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'
import { type DraftLine, lineTotal, setQuantity, unitSaving } from './order-draft'

interface ItemLinesProps {
  lines: DraftLine[]
  /** Absent where the order can only be looked at. */
  onChange?: (lines: DraftLine[]) => void
}

const cell = 'sm:px-2 sm:py-2.5 sm:first:pl-4 sm:last:pr-4'
const head = 'h-9 px-2 text-small font-medium whitespace-nowrap text-muted-text first:pl-4 last:pr-4'

/** On phones a line has its name above its figures, and with large text its total below them. */
export const ItemLines = ({ lines, onChange }: ItemLinesProps) => (
  <div className="@container">
    <table className="w-full text-table max-sm:block">
      <thead className="max-sm:sr-only">
        <tr className="border-t border-b border-b-border-strong">
          <th className={cn(head, 'w-full text-start')}>Product</th>
          <th className={cn(head, 'text-end')}>Price</th>
          <th className={cn(head, 'text-center')}>Qty</th>
          <th className={cn(head, 'text-end')}>Total</th>
          {onChange && (
            <th className={head}>
              <span className="sr-only">Remove</span>
            </th>
          )}
        </tr>
      </thead>
      <tbody className="max-sm:block max-sm:border-t">
        {lines.length === 0 && (
          <tr className="border-b max-sm:block">
            <td colSpan={onChange ? 5 : 4} className="py-6 text-center text-muted-text max-sm:block">
              No items.
            </td>
          </tr>
        )}
        {lines.map((line, index) => (
          <Line
            key={line.id ?? `new-${index}`}
            line={line}
            onQuantity={onChange && ((next) => onChange(setQuantity(lines, line, next)))}
            onRemove={onChange && (() => onChange(lines.filter((one) => one !== line)))}
          />
        ))}
      </tbody>
    </table>
  </div>
)

interface LineProps {
  line: DraftLine
  onQuantity?: (quantity: number) => void
  onRemove?: () => void
}

const Line = ({ line, onQuantity, onRemove }: LineProps) => (
  <tr
    className={cn(
      'border-b max-sm:grid max-sm:items-center max-sm:gap-x-3 max-sm:gap-y-1.5 max-sm:px-4 max-sm:py-3',
      onQuantity
        ? 'max-sm:grid-cols-[minmax(0,1fr)_auto_minmax(5.5rem,auto)] @max-3xs:grid-cols-[minmax(0,1fr)_auto_auto]!'
        : 'max-sm:grid-cols-[auto_auto_1fr]',
    )}
  >
    <td className={cn(cell, onRemove ? 'max-sm:col-span-2' : 'max-sm:col-span-3')}>
      <p className="font-medium text-pretty break-words text-heading">{line.name}</p>
      {line.sku && <p className="text-small text-muted-text">{line.sku}</p>}
      {(line.returned ?? 0) > 0 && <p className="text-small text-warning-strong">{line.returned} came back</p>}
    </td>
    <td className={cn(cell, 'whitespace-nowrap text-muted-text tabular-nums max-sm:col-start-1 sm:text-end')}>
      {formatExactCurrency(line.price)}
      {unitSaving(line) > 0 && <s className="block text-small">{formatExactCurrency(line.original_price)}</s>}
    </td>
    <td className={cn(cell, 'text-center tabular-nums', onQuantity && '@max-3xs:col-span-2')}>
      {onQuantity ? (
        <Quantity value={line.quantity} onChange={onQuantity} />
      ) : (
        <>
          <span className="sm:hidden">× </span>
          {line.quantity}
        </>
      )}
    </td>
    <td
      className={cn(cell, '@max-3xs:col-span-full text-end font-semibold whitespace-nowrap text-heading tabular-nums')}
    >
      {formatExactCurrency(lineTotal(line))}
    </td>
    {onRemove && (
      <td className="max-sm:col-start-3 max-sm:row-start-1 max-sm:-mr-3 max-sm:justify-self-end sm:pr-2">
        <Button variant="ghost" size="icon-sm" aria-label={`Remove ${line.name}`} onClick={onRemove}>
          <Trash2 aria-hidden />
        </Button>
      </td>
    )}
  </tr>
)

const step = 'grid h-full w-7.5 place-items-center text-muted-text hover:text-heading max-md:w-10'

const Quantity = ({ value, onChange }: { value: number; onChange: (value: number) => void }) => (
  <span className="inline-flex h-control-small items-center rounded-control border border-border-strong">
    <button type="button" aria-label="Decrease quantity" className={step} onClick={() => onChange(value - 1)}>
      <Minus aria-hidden className="size-3.5" />
    </button>
    <b className="min-w-6 text-center font-semibold text-heading">{value}</b>
    <button type="button" aria-label="Increase quantity" className={step} onClick={() => onChange(value + 1)}>
      <Plus aria-hidden className="size-3.5" />
    </button>
  </span>
)
