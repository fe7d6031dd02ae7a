import { ClipboardCheck } from 'lucide-react'
import { useCreateCycleCount } from '@/data/inventory/cycle-counts'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { navigate } from '@/lib/navigation'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { countAddress } from './count-address'

/** Begins to count a warehouse. */
export default function NewCountSheet({ open, onOpenChange }: OverlayProps) {
  const create = useCreateCycleCount()
  const form = useRecordForm({ open, start: () => ({ warehouse_id: '' }), keep: true })
  return (
    <FormSheet
      {...{ open, onOpenChange, form }}
      title={<IconTitle icon={ClipboardCheck}>New Cycle Count</IconTitle>}
      asks={false}
      saveLabel={form.isSending ? 'Creating…' : 'Create count'}
      saveDisabled={!form.watch('warehouse_id')}
      onSubmit={async ({ warehouse_id }) => {
        const { data } = await create.mutateAsync({ warehouse_id: Number(warehouse_id) })
        navigate(countAddress(data.id))
      }}
    >
      <Field
        label="Warehouse"
        required
        hint="All products currently in stock at the selected warehouse will be snapshotted for counting."
        {...form.error('warehouse_id')}
      >
        <WarehousePicker short placeholder="Select warehouse…" {...form.value('warehouse_id')} />
      </Field>
    </FormSheet>
  )
}
