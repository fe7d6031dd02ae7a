import { useEffect } from 'react'
import type { Order, OrderChanges } from '@/data/orders/orders'
import { toast } from '@/lib/toast'
import { useToldTotal } from '@/orders/tell-total'
import { Button } from '@/ui/base/button'
import { Card, CardFooter, CardHeader, CardTitle } from '@/ui/base/card'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ItemLines } from './item-lines'
import { type AppliedCoupon, type DraftLine, discountProblem } from './order-draft'
import { OrderTotals } from './order-totals'
import { ProductPicker } from './product-picker'
import { useOrderDraft } from './use-order-draft'

interface OrderItemsEditorProps {
  order: Order
  coupon?: AppliedCoupon | null
  /** Sends the changes; the editor keeps them until it has answered true. */
  onSave?: (changesTo: (now?: Order, coupon?: AppliedCoupon | null) => OrderChanges) => Promise<boolean>
  isSaving?: boolean
  readOnly?: boolean
  /** Hears whether the lines hold changes that are not saved. */
  onUnsaved?: (unsaved: boolean) => void
}

/** The lines and sums of an order. */
export function OrderItemsEditor({
  order,
  coupon = null,
  onSave,
  isSaving,
  readOnly = false,
  onUnsaved,
}: OrderItemsEditorProps) {
  useToldTotal(order)
  const { stored, reset, ...working } = useOrderDraft(order, coupon)
  // An order that was closed meanwhile shows what it was closed with.
  const draft = readOnly ? stored : working.draft
  const isChanged = working.isChanged && !readOnly
  const change = readOnly ? undefined : working.change
  const setLines = change && ((lines: DraftLine[]) => change({ lines }))

  const problem = isChanged ? discountProblem(draft, stored, order) : undefined

  useEffect(() => onUnsaved?.(isChanged), [isChanged, onUnsaved])

  const save = async () => {
    if (draft.lines.length === 0) return toast.error('An order must have at least one item')
    if (problem) return toast.error(problem)
    if (await onSave?.(working.changesTo)) reset()
  }
  return (
    // What is being saved stays as it is: a change from now on would be neither sent nor kept.
    <fieldset disabled={isSaving} className="min-w-0">
      <Card>
        <CardHeader>
          <CardTitle>Items</CardTitle>
          {setLines && <ProductPicker lines={draft.lines} onChange={setLines} />}
        </CardHeader>
        <ItemLines lines={draft.lines} onChange={setLines} />
        <OrderTotals
          order={order}
          coupon={coupon}
          draft={draft}
          changed={isChanged}
          discountProblem={problem}
          onChange={change}
        />
        {!readOnly && <UnsavedWork when={isChanged} />}
        {isChanged && (
          <CardFooter>
            <Button variant="outline" onClick={reset}>
              Reset
            </Button>
            <Button loading={isSaving} onClick={save}>
              Save changes
            </Button>
          </CardFooter>
        )}
      </Card>
    </fieldset>
  )
}
