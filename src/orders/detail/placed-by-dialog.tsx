import { useState } from 'react'
import { toast } from 'sonner'
import { type Order, useReassignPlacedBy } from '@/data/orders'
import { useStaff } from '@/data/staff'
import { errorText } from '@/lib/api'
import { useResetOnOpen } from '@/orders/dialogs/use-reset-on-open'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

/** Gives the credit for a sale to somebody else, or back to who placed it. */
export default function PlacedByDialog({ open, onOpenChange, order }: OverlayProps & { order: Order }) {
  const current = order.placed_by ? String(order.placed_by.user_id) : ''
  const [userId, setUserId] = useState(current)
  const reassign = useReassignPlacedBy(order.id)
  useResetOnOpen(open, () => setUserId(current))

  const save = () =>
    reassign.mutate(userId ? Number(userId) : null, {
      onSuccess: () => {
        toast.success(userId ? 'Order credited to the selected staff member' : 'Credit reset to the recorded placer')
        onOpenChange(false)
      },
      onError: (error) => toast.error(errorText(error, 'Could not change who this order is credited to')),
    })
  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={reassign.isPending}>
      <DialogContent className="max-w-sm">
        <DialogHeader>
          <DialogTitle>Credit this order to</DialogTitle>
          <DialogDescription>
            Who gets the sale for commission. Clear it to fall back to whoever the timeline recorded as placing the
            order.
          </DialogDescription>
        </DialogHeader>
        <StaffPicker value={userId} onChange={setUserId} disabled={reassign.isPending} />
        <DialogFooter>
          <Button variant="outline" disabled={reassign.isPending} onClick={() => onOpenChange(false)}>
            Cancel
          </Button>
          <Button loading={reassign.isPending} disabled={userId === current} onClick={save}>
            Save
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

interface StaffPickerProps {
  value: string
  onChange: (userId: string) => void
  disabled: boolean
}

function StaffPicker(props: StaffPickerProps) {
  const staff = useStaff()
  if (staff.isLoading) return <Skeleton className="h-control" />
  if (!staff.data) {
    return <LoadFailed form="notice" what="The staff" onRetry={staff.refetch} retrying={staff.isFetching} />
  }
  const options = staff.data.data
    .filter((member) => member.is_active)
    .map(({ user_id, name, email }) => ({ value: String(user_id), label: name || email || `User #${user_id}` }))
  return (
    <Field label="Staff member">
      <Combobox {...props} options={options} placeholder="Select staff member…" />
    </Field>
  )
}
