import { ArrowLeftRight } from 'lucide-react'
import { type Lot, useTransferLot } from '@/data/inventory/inventory'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { toNumber } from '@/lib/money'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { useRecordForm } from '@/ui/form/record-form'
import { QuantityInput } from '@/ui/input/quantity-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { lotName } from './lot-names'

/** Moves a lot, or a part of it, to another warehouse. */
export default function TransferLotDialog({ lot, ...panel }: OverlayProps & { lot: Lot }) {
  const transfer = useTransferLot()
  const form = useRecordForm({
    open: panel.open,
    start: () => ({ to_warehouse_id: '', quantity: String(lot.quantity) }),
  })
  const quantity = toNumber(form.watch('quantity'))
  const isTooMuch = quantity > lot.quantity
  return (
    <FormDialog
      {...panel}
      title={<IconTitle icon={ArrowLeftRight}>Transfer lot</IconTitle>}
      description={`${lot.product?.name || `Product #${lot.product_id}`} — lot ${lotName(lot)}`}
      form={form}
      submitLabel="Transfer"
      submitDisabled={!form.watch('to_warehouse_id') || quantity <= 0 || isTooMuch}
      onSubmit={({ to_warehouse_id }) =>
        transfer.mutateAsync({ lotId: lot.id, to_warehouse_id: Number(to_warehouse_id), quantity })
      }
    >
      <Field label="Destination warehouse" {...form.error('to_warehouse_id')}>
        <WarehousePicker
          short
          except={String(lot.warehouse_id)}
          placeholder="Choose warehouse…"
          {...form.value('to_warehouse_id')}
        />
      </Field>
      <Field
        label="Quantity"
        hint={`${lot.quantity} in this lot.`}
        error={isTooMuch ? `Only ${lot.quantity} in this lot.` : form.error('quantity').error}
      >
        <QuantityInput decimals={3} {...form.value('quantity')} />
      </Field>
    </FormDialog>
  )
}
