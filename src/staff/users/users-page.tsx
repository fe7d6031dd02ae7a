import { Clock, KeyRound, UserPlus, UserRoundCheck, UserRoundX, Users } from 'lucide-react'
import { useHasTills } from '@/data/settings/settings'
import { type StaffMember, useRemoveStaff, useStaff, useUpdateStaff } from '@/data/staff/staff'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { StatRow } from '@/ui/figures/stat-row'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { nameOf } from '../member-facts'
import { ROLES } from '../roles/role-facts'
import { type MemberPanel, memberColumns } from './member-columns'
import { PendingInvitations } from './pending-invitations'
import { RoleChangeDialog } from './role-change-dialog'

const loadInvitation = () => import('./invite-user-sheet')
const loadExtraRoles = () => import('./additional-roles-sheet')

const COUNTERS = [
  { key: 'total', label: 'Users', icon: Users },
  { key: 'active', label: 'Active', icon: UserRoundCheck },
  { key: 'inactive', label: 'Inactive', icon: UserRoundX },
  { key: 'pending', label: 'Pending invites', icon: Clock },
] as const

/** Who may sign in to the store, and with which roles. */
export default function UsersPage() {
  const read = useStaff()
  const meta = read.data?.meta
  const roles = meta?.roles ?? []
  const { row: member, show, close, panel } = useOpenRecord<StaffMember, MemberPanel>()
  const invitation = useOpenRecord<never, 'new'>()
  const roleChange = useOpenRecord<{ member: StaffMember; role: string }, 'ask'>()
  const remove = useRemoveStaff()
  const hasTills = useHasTills()
  const update = useUpdateStaff({
    done: (_, { is_active }) =>
      is_active ? 'User reactivated' : `User deactivated${hasTills ? '. Was their till open? Count it now.' : ''}`,
    failed: 'Failed to update status',
  })
  const columns = memberColumns({
    roles,
    show,
    onRole: (member, role) => roleChange.show('ask', { member, role }),
    onSwitch: ({ id, is_active }) => update.mutate({ id, is_active: !is_active }),
    isBusy: update.isResting,
  })
  return (
    <>
      <PageHeader
        title="Users"
        description="Who can sign in to this store, and what each of them may do."
        actions={
          <>
            <Button asChild variant="outline">
              <Link href={ROLES}>
                <KeyRound aria-hidden />
                Roles
              </Link>
            </Button>
            <Can ability="staff.create">
              <Button disabled={!meta} onClick={() => invitation.show('new')}>
                <UserPlus aria-hidden />
                Invite
              </Button>
            </Can>
          </>
        }
      />
      <StatRow
        isLoading={read.isPending}
        stats={COUNTERS.map(({ key, ...card }) => ({ ...card, value: meta?.kpi && countText(meta.kpi[key] ?? 0) }))}
      />
      <DataTable
        columns={columns}
        data={read.data?.data}
        read={read}
        what="The users"
        selectable={false}
        searchPlaceholder="Search users…"
        exportName="employees"
      />
      {meta && meta.invitations.length > 0 && <PendingInvitations invitations={meta.invitations} roles={roles} />}

      <RoleChangeDialog {...roleChange.panel('ask')} change={roleChange.row} roles={roles} />
      <OnDemand load={loadExtraRoles} {...panel('extra-roles')} member={member} list={read} />
      <OnDemand load={loadInvitation} {...invitation.panel('new')} roles={roles} />
      <ConfirmDialog
        {...panel('remove')}
        title="Remove user from store?"
        description={`${member && nameOf(member)} loses access immediately.${hasTills ? ' Let them close their till first, or nobody counts it.' : ''} Their orders and history stay intact, and you can reactivate them later without a new invite.`}
        confirmLabel="Remove"
        loading={remove.isPending}
        onConfirm={() => member && remove.mutate(member.id, { onSuccess: close })}
      />
    </>
  )
}
