/*
 * Describes the columns of the roles table. The wording, the rights check and the function that
 * opens a panel are passed in, and most actions hand the row's role back through that function;
 * editing is a link to a page of its own instead. Editing and deleting are offered for custom
 * roles only, each with its own right.
 */
import { Eye, type LucideIcon, Pencil, Trash2 } from 'lucide-react'
import type { StaffRole } from '@/data/staff/staff'
import { Link } from '@/lib/navigation'
import type { Right } from '@/lib/rights'
import { Badge } from '@/ui/base/badge'
import { Button, type ButtonProps } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import type { Column } from '@/ui/table/columns'
import { countText } from '@/ui/table/labels'
import { RowActions } from '@/ui/table/row-actions'
import { editAddress, roleCounts } from './role-facts'
import { RoleSwitch } from './role-switch'
import type { RolesCopy } from './roles-copy'

export type RolePanel = 'view' | 'turn-off' | 'delete'

export const roleColumns = (
  copy: RolesCopy,
  can: (right: Right) => boolean,
  show: (panel: RolePanel, role: StaffRole) => void,
): Column<StaffRole>[] => [
  {
    accessorKey: 'label',
    header: copy.name,
    // The counts stand under the name on narrow screens, because the columns for permissions and
    // members are left out of the mobile card.
    cell: (role) => (
      <>
        <RowLink onClick={() => show('view', role)}>{role.label}</RowLink>
        <p className="text-small font-normal text-muted-text md:hidden">{roleCounts(role, copy)}</p>
      </>
    ),
  },
  {
    id: 'type',
    header: copy.type,
    // Gives the word that the badge shows, so the column's value agrees with what is on the screen
    // in either language.
    accessorFn: (role) => (role.is_custom ? copy.custom : copy.builtIn),
    cell: (role) => (
      <Badge variant={role.is_custom ? 'info' : 'secondary'}>{role.is_custom ? copy.custom : copy.builtIn}</Badge>
    ),
  },
  {
    id: 'permissions',
    header: copy.access,
    // The bare number rather than its text, so that 12 ranks above 9.
    accessorFn: (role) => role.permissions.length,
    cell: (role) => countText(role.permissions.length),
    align: 'right',
    meta: { hideInMobileCard: true },
  },
  {
    id: 'members',
    header: copy.members,
    // A role without a count stands as 0, in the value and in the cell alike.
    accessorFn: (role) => role.members ?? 0,
    cell: (role) => countText(role.members ?? 0),
    align: 'right',
    meta: { hideInMobileCard: true },
  },
  {
    id: 'active',
    header: copy.active,
    // Only an explicit false reads as disabled; a role that has no is_active counts as enabled.
    accessorFn: (role) => (role.is_active === false ? copy.disabled : copy.enabled),
    cell: (role) => <RoleSwitch role={role} onAsk={() => show('turn-off', role)} />,
    enableSorting: false,
  },
  {
    id: 'actions',
    header: copy.actions,
    enableHiding: false,
    // A custom role that still has members keeps its delete button, but disabled and with the
    // reason as its title. With 0 members the same button opens the delete panel.
    cell: (role) => (
      <RowActions>
        <Action icon={Eye} label={copy.viewAction} onClick={() => show('view', role)} />
        {role.is_custom && can('staff.roles.update') && (
          <Button asChild variant="outline" size="sm" className="max-md:px-0">
            <Link href={editAddress(role)}>
              <Pencil aria-hidden />
              <span className="max-md:sr-only">{copy.editAction}</span>
            </Link>
          </Button>
        )}
        {role.is_custom && can('staff.roles.delete') && (
          <Action
            icon={Trash2}
            label={copy.deleteAction}
            title={role.members > 0 ? copy.cannotDeleteWithMembers : copy.deleteAction}
            disabled={role.members > 0}
            className="text-destructive"
            onClick={() => show('delete', role)}
          />
        )}
      </RowActions>
    ),
  },
]

/**
 * The className is taken out of the props and joined to the button's own, so a caller's class adds
 * to it and doesn't replace it. On narrow screens the label is left to screen readers and the icon
 * stands alone.
 */
const Action = ({ icon: Icon, label, className, ...props }: ButtonProps & { icon: LucideIcon; label: string }) => (
  <Button variant="outline" size="sm" {...props} className={`max-md:px-0 ${className ?? ''}`}>
    <Icon aria-hidden />
    <span className="max-md:sr-only">{label}</span>
  </Button>
)
