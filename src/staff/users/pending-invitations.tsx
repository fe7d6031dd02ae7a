import { type StaffInvitation, type StaffRole, useRevokeInvitation } from '@/data/staff/staff'
import { Button } from '@/ui/base/button'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RoleBadge } from '../role-badge'
import { roleLabel } from './role-label'

/** The day on which a link ends, as this device writes days. */
const lastDay = ({ expires_at }: StaffInvitation) => new Date(expires_at).toLocaleDateString()

const columns = (roles: StaffRole[], onRevoke: (invitation: StaffInvitation) => void): Column<StaffInvitation>[] => [
  {
    accessorKey: 'email',
    header: 'Email',
    cell: (invitation) => (
      <>
        <span className="wrap-anywhere">{invitation.email}</span>
        {invitation.username && (
          <p className="text-small font-normal text-muted-text">
            username <code>{invitation.username}</code>
          </p>
        )}
        <span className="mt-1.5 flex flex-wrap items-center gap-2 text-small font-normal text-muted-text md:hidden">
          <RoleBadge role={invitation.role}>{roleLabel(roles, invitation.role)}</RoleBadge>
          expires {lastDay(invitation)}
        </span>
      </>
    ),
  },
  {
    accessorKey: 'role',
    header: 'Role',
    cell: ({ role }) => <RoleBadge role={role}>{roleLabel(roles, role)}</RoleBadge>,
    meta: { hideInMobileCard: true },
  },
  textColumn('invited_by', 'Invited by'),
  {
    accessorKey: 'expires_at',
    header: 'Expires',
    cell: lastDay,
    meta: { hideInMobileCard: true },
  },
  actionsColumn((invitation) => (
    <Button
      variant="outline"
      size="sm"
      aria-label={`Revoke invitation of ${invitation.email}`}
      onClick={() => onRevoke(invitation)}
    >
      Revoke
    </Button>
  )),
]

/** Who was invited and hasn't joined yet. */
export function PendingInvitations({ invitations, roles }: { invitations: StaffInvitation[]; roles: StaffRole[] }) {
  const { row: invitation, show, close, panel } = useOpenRecord<StaffInvitation, 'revoke'>()
  const revoke = useRevokeInvitation()
  return (
    <div className="mt-6">
      <DataTable
        heading={
          <ListHeading
            title="Pending invitations"
            description="Not yet accepted. Revoking one invalidates its link immediately."
          />
        }
        columns={columns(roles, (row) => show('revoke', row))}
        data={invitations}
        selectable={false}
        searchable={false}
      />
      <ConfirmDialog
        {...panel('revoke')}
        title="Revoke invitation?"
        description={`The link sent to ${invitation?.email} stops working immediately.`}
        confirmLabel="Revoke"
        loading={revoke.isPending}
        onConfirm={() => invitation && revoke.mutate(invitation.id, { onSuccess: close })}
      />
    </div>
  )
}
