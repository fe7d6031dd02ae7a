/*
 * Changes who is credited with an order through a form with a single field. PlacedByDialog keeps
 * the choice as text and converts it with idOrNull on submit, while StaffPicker reads the staff
 * and turns the active members into options.
 */
import { type Order, useReassignPlacedBy } from '@/data/orders/orders'
import { useStaff } from '@/data/staff/staff'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { idOrNull, textOf } from '@/ui/field-texts'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

/** Gives the credit for a sale to somebody else, or back to who placed it. */
export default function PlacedByDialog({ order, ...dialog }: OverlayProps & { order: Order }) {
  const reassign = useReassignPlacedBy(order.id)
  const form = useRecordForm({
    open: dialog.open,
    // Starts from the current holder, so the form isn't dirty and Save stays disabled until
    // another choice is made.
    start: () => ({ userId: textOf(order.placed_by?.user_id) }),
  })
  return (
    <FormDialog
      {...dialog}
      title="Credit this order to"
      description="Who gets the sale for commission. Clear it to fall back to whoever the timeline recorded as placing the order."
      submitLabel="Save"
      submitDisabled={!form.isDirty}
      className="max-w-sm"
      form={form}
      onSubmit={({ userId }) => reassign.mutateAsync(idOrNull(userId))}
    >
      <StaffPicker {...form.value('userId')} credited={order.placed_by} />
    </FormDialog>
  )
}

interface StaffPickerProps {
  value: string
  onChange: (userId: string) => void
  /** Who has the credit now. They may have left the team since. */
  credited: Order['placed_by']
}

function StaffPicker({ credited, ...picker }: StaffPickerProps) {
  const staff = useStaff()
  if (staff.isLoading) return <Skeleton className="h-control" />
  // Tested after isLoading, because data is missing during the first load too and would show as a
  // failure.
  if (!staff.data) {
    return <LoadFailed form="notice" what="The staff" read={staff} />
  }
  // Inactive members can't be chosen, yet one of them may hold the credit now; selectedOption
  // brings that name along, as the options lack it. Labels use || so that an empty name falls
  // through as well: user 7 without name or email reads "User #7".
  const options = staff.data.data
    .filter((member) => member.is_active)
    .map(({ user_id, name, email }) => ({ value: String(user_id), label: name || email || `User #${user_id}` }))
  return (
    <Field label="Staff member">
      <Combobox
        {...picker}
        options={options}
        selectedOption={credited ? { value: String(credited.user_id), label: credited.name } : undefined}
        placeholder="Select staff member…"
      />
    </Field>
  )
}
