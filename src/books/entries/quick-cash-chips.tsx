/*
 * Offers a row of buttons that each hand their preset to onSelect as a money string, and marks the
 * one whose number equals the current value as pressed.
 */
import { type Amount, toMoney, toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'

interface QuickCashChipsProps {
  value: Amount
  onSelect: (amount: string) => void
  /**
   * They also serve as React keys, so an amount may stand here only once.
   */
  presets?: number[]
}

/** Amounts that are often asked for. One replaces what stands in the field. */
export const QuickCashChips = ({ value, onSelect, presets = [100, 500, 1000] }: QuickCashChipsProps) => (
  <div className="flex flex-wrap gap-2">
    {presets.map((preset) => (
      <Button
        key={preset}
        variant="outline"
        size="sm"
        aria-pressed={toNumber(value) === preset}
        onClick={() => onSelect(toMoney(preset))}
      >
        {formatExactCurrency(preset)}
      </Button>
    ))}
  </div>
)
