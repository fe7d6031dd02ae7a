import { Eye, KeyRound, ShieldPlus, UserRoundCheck, UserRoundX, UserX } from 'lucide-react'
import type { StaffMember, StaffRole } from '@/data/staff/staff'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { RowLink } from '@/ui/base/row-link'
import { useIsMobile } from '@/ui/media-query'
import { Select, SelectContent, SelectItem, SelectTrigger } from '@/ui/picker/select'
import { ActiveBadge, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions, RowActions } from '@/ui/table/row-actions'
import { memberAddress, nameOf, rightsAddress } from '../member-facts'
import { RoleBadge } from '../role-badge'
import { roleLabel } from './role-label'

export type MemberPanel = 'extra-roles' | 'remove'

interface Means {
  roles: StaffRole[]
  show: (panel: MemberPanel, member: StaffMember) => void
  onRole: (member: StaffMember, role: string) => void
  onSwitch: (member: StaffMember) => void
  /** Some member is being changed. */
  isBusy: boolean
}

export const memberColumns = (means: Means): Column<StaffMember>[] => [
  {
    id: 'name',
    header: 'Name',
    // The search finds people by all that stands in this cell, and by their address.
    accessorFn: ({ name, username, email }) => [name, username, email].filter(Boolean).join('\n'),
    cell: (member) => <NameCell member={member} />,
    meta: { exportValue: ({ name }) => name },
  },
  {
    accessorKey: 'role',
    header: 'Role',
    cell: (member) =>
      member.is_self ? <OwnRoles member={member} roles={means.roles} /> : <RoleChoice member={member} {...means} />,
    meta: { hideInMobileCard: true },
  },
  {
    accessorKey: 'is_active',
    header: 'Status',
    cell: (member) => <ActiveBadge active={member.is_active} />,
    meta: { hideInMobileCard: true },
  },
  {
    accessorKey: 'two_factor_enabled',
    header: '2FA',
    cell: (member) =>
      member.two_factor_enabled ? <Badge variant="success">On</Badge> : <span className="text-muted-text">Off</span>,
  },
  actionsColumn((member) => !member.is_self && <MemberActions member={member} {...means} />),
]

const NameCell = ({ member }: { member: StaffMember }) => (
  <>
    <RowLink href={memberAddress(member)}>{nameOf(member)}</RowLink>
    {member.is_self && <span className="ml-1 font-normal text-muted-text">(you)</span>}
    <p className="text-small font-normal wrap-anywhere text-muted-text">
      {member.username ? <code>{member.username}</code> : member.email}
    </p>
    <span className="mt-1.5 flex flex-wrap gap-1 md:hidden">
      <RoleBadge role={member.role}>{member.role_label}</RoleBadge>
      {member.extra_roles.length > 0 && <Badge variant="outline">{`+${member.extra_roles.length}`}</Badge>}
      <ActiveBadge active={member.is_active} />
    </span>
  </>
)

const OwnRoles = ({ member, roles }: { member: StaffMember; roles: StaffRole[] }) => (
  <span className="flex flex-wrap gap-1">
    <RoleBadge role={member.role}>{member.role_label}</RoleBadge>
    {member.extra_roles.map((key) => (
      <Badge key={key} variant="outline">
        {roleLabel(roles, key)}
      </Badge>
    ))}
  </span>
)

function RoleChoice({ member, roles, show, onRole }: Means & { member: StaffMember }) {
  const count = member.extra_roles.length
  return (
    <span className="-my-1.5 flex items-center gap-2">
      <Select
        value={member.role}
        clearable={false}
        aria-label={`Role for ${nameOf(member)}`}
        onValueChange={(role) => role !== member.role && onRole(member, role)}
      >
        {/* The role may have been switched off, and then isn't among those on offer. */}
        <SelectTrigger className="w-44">{member.role_label}</SelectTrigger>
        <SelectContent>
          {roles.map(({ key, label }) => (
            <SelectItem key={key} value={key}>
              {label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      <Button
        variant="outline"
        size="icon"
        title="Additional roles"
        aria-label={`Additional roles for ${nameOf(member)}${count > 0 ? `: ${count}` : ''}`}
        className="relative"
        onClick={() => show('extra-roles', member)}
      >
        <ShieldPlus aria-hidden />
        {count > 0 && (
          <span className="absolute -top-1.5 -right-1.5 grid size-4.5 place-items-center rounded-full bg-primary text-label font-semibold text-primary-foreground tabular-nums">
            {count}
          </span>
        )}
      </Button>
    </span>
  )
}

function MemberActions({ member, show, onSwitch, isBusy }: Means & { member: StaffMember }) {
  const isNarrow = useIsMobile()
  const change = member.is_active ? 'Deactivate' : 'Reactivate'
  const Icon = member.is_active ? UserRoundX : UserRoundCheck
  return (
    <RowActions>
      {!isNarrow && (
        <Button variant="outline" size="sm" disabled={isBusy} onClick={() => onSwitch(member)}>
          {change}
        </Button>
      )}
      <MoreActions name={nameOf(member)}>
        {isNarrow && (
          <DropdownMenuItem disabled={isBusy} onClick={() => onSwitch(member)}>
            <Icon aria-hidden />
            {change}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem asChild>
          <Link href={memberAddress(member)}>
            <Eye aria-hidden />
            View details
          </Link>
        </DropdownMenuItem>
        <DropdownMenuItem asChild>
          <Link href={rightsAddress(member)}>
            <KeyRound aria-hidden />
            Customize permissions
          </Link>
        </DropdownMenuItem>
        <DropdownMenuItem variant="destructive" onClick={() => show('remove', member)}>
          <UserX aria-hidden />
          Remove from store
        </DropdownMenuItem>
      </MoreActions>
    </RowActions>
  )
}
