import { Package } from 'lucide-react'
import { useTransferStock } from '@/data/inventory/inventory'
import { isUnanswered } from '@/data/lost-answer'
import { useStockCheck } from '@/inventory/goods/stock-check'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import { ShiftOneItem } from './shift-one-item'
import { ShiftProducts } from './shift-products'
import {
  holdsBarcode,
  plannedTransfers,
  type ShiftStockForm,
  type ShiftTarget,
  startShift,
  withoutLines,
} from './transfers'
import { WarehouseRoute } from './warehouse-route'

interface ShiftStockModalProps extends OverlayProps {
  target: ShiftTarget | null
  /** Called once everything has been moved. */
  onShifted?: () => void
}

/** Moves stock from one warehouse to another: the goods that a screen names, or any that the user picks. */
export default function ShiftStockModal({ open, onOpenChange, target, onShifted }: ShiftStockModalProps) {
  const form = useRecordForm({ open, start: () => startShift(target) })
  const move = useTransferStock()
  const values = form.watch()
  const picksProducts = target?.product_id === 0
  const source = useStockCheck(target?.product_id, Number(values.variantId), Number(values.from))
  const most = source.units ?? assumedStock(target, values)
  const isTooMuch = !picksProducts && !isUnanswered(move.error) && most !== undefined && Number(values.quantity) > most

  /** One after another. Where one is refused the others wait, and the form keeps only what is left. */
  const moveAll = async () => {
    if (!target) return
    const planned = plannedTransfers(target, values)
    const moved = new Set<string | undefined>()
    try {
      for (const { line, transfer } of planned) {
        await move.mutateAsync(transfer)
        moved.add(line)
      }
    } catch (error) {
      form.setValue('groups', withoutLines(values.groups, moved))
      throw error
    }
    toast.success(planned.length === 1 ? 'Stock transferred' : `${planned.length} transfers completed`)
    onShifted?.()
  }

  return (
    <FormSheet
      {...{ open, onOpenChange, form }}
      className="max-w-lg"
      title={<IconTitle icon={Package}>Shift stock</IconTitle>}
      description={target?.label ?? 'Select an item to transfer.'}
      saveLabel="Transfer"
      saveDisabled={!target || isTooMuch || holdsBarcode(values) || plannedTransfers(target, values).length === 0}
      asks={picksProducts}
      onSubmit={moveAll}
    >
      {target && (
        <>
          {picksProducts ? (
            <>
              <ShiftProducts form={form} />
              <WarehouseRoute form={form} />
            </>
          ) : (
            <ShiftOneItem
              form={form}
              target={target}
              source={source}
              refusal={
                isBarcode(values.quantity) ? BARCODE_TYPED : isTooMuch && `Only ${most} available at the source.`
              }
            />
          )}
          <Field label="Reason (optional)">
            <Textarea rows={2} placeholder="e.g. rebalancing stock" {...form.text('reason')} />
          </Field>
        </>
      )}
    </FormSheet>
  )
}

/** What the screen said of the source; it knows nothing of other warehouses, nor of single variants. */
const assumedStock = (target: ShiftTarget | null, { from }: ShiftStockForm) =>
  target && !target.variants?.length && Number(from) === target.from_warehouse_id ? target.available : undefined
