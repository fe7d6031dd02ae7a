import { useId } from 'react'
import { Can } from '@/ui/base/can'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'

export const BOOKS_RIGHT = 'accounting.create'

interface AccountingSyncToggleProps {
  /** Which way the stock moves. */
  direction: 'in' | 'out'
  checked: boolean
  onCheckedChange: (checked: boolean) => void
}

/** Asks the server to enter a change of stock in the books as well. Only who may write in them is asked. */
export function AccountingSyncToggle({ direction, checked, onCheckedChange }: AccountingSyncToggleProps) {
  const id = useId()
  return (
    <Can ability={BOOKS_RIGHT}>
      <div className="flex items-center justify-between gap-4 rounded-control border p-3">
        <div className="grid gap-0.5">
          <Label htmlFor={id}>Record in accounts</Label>
          <div id={`${id}-note`} className="grid gap-0.5 text-small text-muted-text">
            <p>
              {direction === 'in'
                ? 'Adds a matching expense (Product Purchase)'
                : 'Adds a matching income (Product Sales)'}
            </p>
            <p>Don’t enable this if you’ll also record this purchase separately (e.g. via a purchase order).</p>
          </div>
        </div>
        <Switch id={id} aria-describedby={`${id}-note`} checked={checked} onCheckedChange={onCheckedChange} />
      </div>
    </Can>
  )
}
