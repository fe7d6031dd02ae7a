import { Minus, Plus, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { type DraftLine, lineTotal, setQuantity, unitSaving } from './order-draft'

interface ItemLinesProps {
  lines: DraftLine[]
  /** Absent where the order can only be looked at. */
  onChange?: (lines: DraftLine[]) => void
}

const head = 'h-9 px-2 text-small font-medium whitespace-nowrap text-muted-text first:pl-4'
const cell = 'px-2 py-2.5 first:pl-4 last:pr-4'

export const ItemLines = ({ lines, onChange }: ItemLinesProps) => (
  <table className="w-full text-table">
    <thead>
      <tr className="border-t border-b border-b-border-strong">
        <th className={`${head} w-full text-start`}>Product</th>
        <th className={`${head} text-end max-sm:hidden`}>Price</th>
        <th className={`${head} text-center`}>Qty</th>
        <th className={`${head} text-end ${onChange ? '' : 'pr-4'}`}>Total</th>
        {onChange && (
          <th className={head}>
            <span className="sr-only">Remove</span>
          </th>
        )}
      </tr>
    </thead>
    <tbody>
      {lines.length === 0 && (
        <tr className="border-b">
          <td colSpan={onChange ? 5 : 4} className="py-6 text-center text-muted-text">
            No items.
          </td>
        </tr>
      )}
      {lines.map((line, index) => (
        <tr key={line.id ?? `new-${index}`} className="border-b">
          <td className={cell}>
            <p className="font-medium text-pretty text-heading">{line.name}</p>
            {line.sku && <p className="text-small text-muted-text">{line.sku}</p>}
            <div className="sm:hidden">
              <Price line={line} />
            </div>
          </td>
          <td className={`${cell} text-end max-sm:hidden`}>
            <Price line={line} />
          </td>
          <td className={`${cell} text-center tabular-nums`}>
            {onChange ? (
              <Quantity value={line.quantity} onChange={(next) => onChange(setQuantity(lines, line, next))} />
            ) : (
              line.quantity
            )}
          </td>
          <td className={`${cell} text-end font-semibold whitespace-nowrap text-heading tabular-nums`}>
            {formatExactCurrency(lineTotal(line))}
          </td>
          {onChange && (
            <td className="pr-2">
              <Button
                variant="ghost"
                size="icon-sm"
                aria-label="Remove item"
                onClick={() => onChange(lines.filter((one) => one !== line))}
              >
                <Trash2 aria-hidden />
              </Button>
            </td>
          )}
        </tr>
      ))}
    </tbody>
  </table>
)

const Price = ({ line }: { line: DraftLine }) => (
  <div className="whitespace-nowrap text-muted-text tabular-nums">
    {formatExactCurrency(line.price)}
    {unitSaving(line) > 0 && <s className="block text-small">{formatExactCurrency(line.original_price)}</s>}
  </div>
)

const step = 'grid h-full w-7.5 place-items-center text-muted-text hover:text-heading max-md:w-9'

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
