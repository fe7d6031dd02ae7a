import { Plus, X } from 'lucide-react'
import { type ReactElement, useId } from 'react'
import { Button } from '@/ui/base/button'
import { Label } from '@/ui/base/label'
import { QuantityInput } from '@/ui/input/quantity-input'
import { PriceInput } from '../price-input'
import type { TierRow } from './wholesale-tiers'

interface WholesaleTierGroupProps {
  title: string
  /** Each with its place in the whole list. */
  tiers: (TierRow & { position: number })[]
  /** By that place. */
  problems: Record<number, string>
  onAdd: () => void
  onChange: (position: number, changes: Partial<TierRow>) => void
  onRemove: (position: number) => void
}

/** The tiers of one variant, or of the whole product. */
export const WholesaleTierGroup = ({ title, tiers, problems, onAdd, onChange, onRemove }: WholesaleTierGroupProps) => (
  <div
    role="group"
    aria-label={title}
    className="grid grid-cols-[minmax(0,1fr)_2rem] items-start gap-x-2 border-t px-3 py-1 text-table first-of-type:border-t-0 md:px-4 @2xl:grid-cols-[10rem_2rem_minmax(0,1fr)]"
  >
    <h3 className="truncate leading-8 font-medium text-heading" title={title}>
      {title}
    </h3>
    <Button variant="ghost" size="icon-sm" aria-label={`Add wholesale price for ${title}`} onClick={onAdd}>
      <Plus aria-hidden />
    </Button>
    <div className="grid gap-1 @max-2xl:col-span-2 @max-2xl:pb-2">
      {tiers.length === 0 && (
        <p className="text-muted-text @2xl:leading-8">No wholesale price set. Use + to add a quantity tier.</p>
      )}
      {tiers.map(({ position, ...tier }) => (
        <Tier
          key={position}
          tier={tier}
          problem={problems[position]}
          onChange={(changes) => onChange(position, changes)}
          onRemove={() => onRemove(position)}
        />
      ))}
    </div>
  </div>
)

interface TierProps {
  tier: TierRow
  problem?: string
  onChange: (changes: Partial<TierRow>) => void
  onRemove: () => void
}

function Tier({ tier, problem, onChange, onRemove }: TierProps) {
  const id = useId()
  const wrong = problem ? { 'aria-invalid': true, 'aria-describedby': `${id}-problem` } : {}
  return (
    <div>
      <div className="grid grid-cols-[4.5rem_4.5rem_minmax(0,1fr)_2rem] items-end gap-2 @2xl:grid-cols-[6rem_6rem_10rem_2rem]">
        <TierField id={`${id}-min`} label="Min Qty" required>
          <QuantityInput
            {...wrong}
            id={`${id}-min`}
            placeholder="1"
            value={tier.min_qty}
            onChange={(min_qty) => onChange({ min_qty })}
          />
        </TierField>
        <TierField id={`${id}-max`} label="Max Qty">
          <QuantityInput
            id={`${id}-max`}
            placeholder="∞"
            value={tier.max_qty}
            onChange={(max_qty) => onChange({ max_qty })}
          />
        </TierField>
        <TierField id={`${id}-price`} label="Per Product Price" required>
          <PriceInput id={`${id}-price`} value={tier.price} onChange={(price) => onChange({ price })} />
        </TierField>
        <Button variant="ghost" size="icon-sm" aria-label="Remove tier" onClick={onRemove}>
          <X aria-hidden />
        </Button>
      </div>
      {problem && (
        <p id={`${id}-problem`} role="alert" className="pt-1 text-small text-destructive">
          {problem}
        </p>
      )}
    </div>
  )
}

interface TierFieldProps {
  id: string
  label: string
  required?: boolean
  children: ReactElement
}

const TierField = ({ id, label, required, children }: TierFieldProps) => (
  <div className="min-w-0">
    <Label htmlFor={id} required={required} className="mb-1 text-small whitespace-nowrap @2xl:sr-only">
      {label}
    </Label>
    {children}
  </div>
)
