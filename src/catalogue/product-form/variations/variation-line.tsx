import { Trash2 } from 'lucide-react'
import { type ComponentPropsWithRef, type ComponentType, memo, useId } from 'react'
import { useCan } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Checkbox } from '@/ui/base/checkbox'
import { cn } from '@/ui/cn'
import { LedgerCell, type LedgerFieldAttributes } from '@/ui/form/ledger-cell'
import { DigitsInput } from '@/ui/input/digits-input'
import { MoneyInput } from '@/ui/input/money-input'
import { NumberInput } from '@/ui/input/number-input'
import { COST_LOCKED, headOf, lineClass, STOCK_LOCKED, VARIATION_FACTS } from './variation-fields'
import { VariationPicture } from './variation-picture'
import { VARIATION_FIELDS, type VariationRow } from './variation-row'

interface VariationLineProps {
  row: VariationRow
  position: number
  isSelected: boolean
  /** The next row has another first attribute: a rule parts them. */
  endsGroup: boolean
  seesCost: boolean
  /** "variants.3.price" to what is wrong there. */
  errors: Record<string, string>
  onChange: (position: number, changes: Partial<VariationRow>) => void
  onSelect: (position: number) => void
  onRemove: (position: number) => void
}

const errorIn = ({ errors, position }: Pick<VariationLineProps, 'errors' | 'position'>, cell: string) =>
  errors[`variants.${position}.${cell}`]

/** One variation: a line of the ledger on wide screens, a card on narrow ones. */
function Line({ row, position, isSelected, endsGroup, seesCost, errors, ...on }: VariationLineProps) {
  const id = useId()
  const mayCount = useCan()('inventory.update')
  const edge = cn('@4xl:flex @4xl:items-center @4xl:border-border-strong', endsGroup && '@4xl:border-b')
  return (
    <div
      role="group"
      aria-label={row.name}
      className={cn(
        'relative grid grid-cols-2 gap-x-2 gap-y-3 border-t border-border-strong px-3 pt-2 pb-3.5 @4xl:border-t-0 @4xl:p-0 @4xl:text-table',
        // What is out of sight is neither laid out nor painted.
        '[contain-intrinsic-block-size:auto_23rem] [content-visibility:auto] @4xl:[contain-intrinsic-block-size:auto_2.5625rem]',
        lineClass,
        isSelected && 'bg-selected',
      )}
    >
      <div className="col-span-2 flex items-center gap-2 pr-10 @4xl:contents">
        <div className={cn(edge, '-ml-2 grid size-8 shrink-0 place-items-center @4xl:ml-0 @4xl:size-auto @4xl:pl-3')}>
          <Checkbox
            aria-label={`Select ${row.name}`}
            checked={isSelected}
            onCheckedChange={() => on.onSelect(position)}
          />
        </div>
        <div className={edge}>
          <VariationPicture value={row.image} onChange={(image) => on.onChange(position, { image })} name={row.name} />
        </div>
        <div className={cn(edge, 'flex min-w-0 items-center gap-2 @4xl:px-2')}>
          <span className="min-w-7 shrink-0 rounded-full bg-secondary px-1.5 text-center text-small text-text tabular-nums">
            {position + 1}
          </span>
          <span className="truncate font-medium text-heading" title={row.name}>
            {row.name}
          </span>
        </div>
      </div>
      <LedgerCell
        id={`${id}-sku`}
        label="SKU"
        error={errorIn({ errors, position }, 'sku')}
        className="col-span-2 @4xl:col-span-1"
      >
        {(field) => (
          <DigitsInput
            {...field}
            placeholder="Auto-generated"
            value={row.sku}
            onChange={(sku) => on.onChange(position, { sku })}
          />
        )}
      </LedgerCell>
      {VARIATION_FACTS.map(({ key, label, isMoney }) => {
        const isLocked = key === 'cost_price' && !seesCost
        const isCounted = key === 'stock' && row.id !== undefined && !mayCount
        const Figure: ComponentType<FigureProps> = isMoney ? MoneyInput : NumberInput
        return (
          <LedgerCell
            key={key}
            id={`${id}-${key}`}
            label={headOf({ key, label })}
            required={key === 'price'}
            error={errorIn({ errors, position }, key)}
          >
            {(field) => (
              <Figure
                {...field}
                disabled={isLocked || isCounted}
                title={isLocked ? COST_LOCKED : isCounted ? STOCK_LOCKED : undefined}
                placeholder={isLocked ? '' : isMoney ? '0.00' : '0'}
                // What was sold without being counted stands below zero.
                min={key === 'stock' ? Number.NEGATIVE_INFINITY : 0}
                value={isLocked ? '' : row[key]}
                onChange={(text) => on.onChange(position, { [key]: text })}
              />
            )}
          </LedgerCell>
        )
      })}
      <div className={cn(edge, 'absolute top-4 right-1 @4xl:static @4xl:justify-center @4xl:border-l')}>
        <Button variant="ghost" size="icon-sm" aria-label={`Remove ${row.name}`} onClick={() => on.onRemove(position)}>
          <Trash2 aria-hidden />
        </Button>
      </div>
    </div>
  )
}

interface FigureProps
  extends LedgerFieldAttributes,
    Pick<ComponentPropsWithRef<'input'>, 'disabled' | 'title' | 'placeholder'> {
  min?: number
  value: string
  onChange: (text: string) => void
}

const CELLS = ['sku', ...VARIATION_FIELDS] as const

/** Forms hand over copies of all rows at every keystroke: only a line that would look different is drawn again. */
export const VariationLine = memo(
  Line,
  (before, after) =>
    before.position === after.position &&
    before.isSelected === after.isSelected &&
    before.endsGroup === after.endsGroup &&
    before.seesCost === after.seesCost &&
    before.row.name === after.row.name &&
    before.row.image?.url === after.row.image?.url &&
    CELLS.every((cell) => before.row[cell] === after.row[cell]) &&
    (before.errors === after.errors || CELLS.every((cell) => errorIn(before, cell) === errorIn(after, cell))),
)
