import { Plus, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { Switch } from '@/ui/base/switch'
import { MoneyInput } from '@/ui/input/money-input'
import { type ChargeRow, newCharge } from './zone-values'

interface ChargeRowsProps {
  value: ChargeRow[]
  onChange: (rows: ChargeRow[]) => void
}

/** What delivery into a zone may cost. */
export function ChargeRows({ value: rows, onChange }: ChargeRowsProps) {
  const change = (key: string, changes: Partial<ChargeRow>) =>
    onChange(rows.map((row) => (row.key === key ? { ...row, ...changes } : row)))
  return (
    <section className="grid gap-2">
      <div className="flex items-center justify-between">
        <h3 className="text-table font-medium text-heading">Delivery charges</h3>
        <Button variant="outline" size="sm" onClick={() => onChange([...rows, newCharge()])}>
          <Plus aria-hidden />
          Add
        </Button>
      </div>
      {rows
        .filter((row) => !row.isRemoved)
        .map(({ key, name, cost, is_active }) => (
          <div key={key} className="flex items-center gap-2">
            <Input
              aria-label="Charge name"
              placeholder="Method (e.g. Standard)"
              value={name}
              onChange={(event) => change(key, { name: event.target.value })}
            />
            <span className="relative w-28 shrink-0">
              <MoneyInput
                aria-label={`Cost of ${name || 'this charge'}`}
                min={Number.NEGATIVE_INFINITY}
                value={cost}
                onChange={(cost) => change(key, { cost })}
                className="pl-7"
              />
              <span aria-hidden className="absolute inset-y-0 left-3 flex items-center text-muted-text">
                ৳
              </span>
            </span>
            <Switch aria-label="Active" checked={is_active} onCheckedChange={(on) => change(key, { is_active: on })} />
            <Button
              variant="ghost"
              size="icon"
              aria-label="Remove charge"
              className="-mr-2.5"
              onClick={() => change(key, { isRemoved: true })}
            >
              <Trash2 aria-hidden />
            </Button>
          </div>
        ))}
    </section>
  )
}
