import { type StaffMember, type StaffRole, useUpdateStaff } from '@/data/staff/staff'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { nameOf } from '../member-facts'
import { roleLabel } from './role-label'

interface RoleChangeDialogProps extends OverlayProps {
  change?: { member: StaffMember; role: string }
  roles: StaffRole[]
}

/** Asks before somebody gets another main role. */
export function RoleChangeDialog({ change, roles, ...panel }: RoleChangeDialogProps) {
  const name = change && nameOf(change.member)
  const label = change && roleLabel(roles, change.role)
  const update = useUpdateStaff({ done: `${name} is now ${label}`, failed: 'Failed to change role' })
  return (
    <ConfirmDialog
      {...panel}
      title={`Change role to ${label}?`}
      description={`${name} will immediately gain the permissions of the ${label} role and lose any the ${change?.member.role_label} role had. Rights that were taken from ${name} alone have to be taken away again.`}
      confirmLabel="Change role"
      loading={update.isPending}
      onConfirm={() =>
        change &&
        update.mutate({ id: change.member.id, role: change.role }, { onSettled: () => panel.onOpenChange(false) })
      }
    />
  )
}
