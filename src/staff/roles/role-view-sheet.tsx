import { Pencil } from 'lucide-react'
import type { PermissionCatalogue, StaffRole } from '@/data/staff/staff'
import { Link } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PermissionMatrix } from './permission-matrix'
import { editAddress, roleCounts } from './role-facts'
import { useRolesCopy } from './roles-copy'

interface RoleViewSheetProps extends OverlayProps {
  role?: StaffRole
  hierarchy: PermissionCatalogue
}

/** What a role may do, without changing it. */
export function RoleViewSheet({ role, hierarchy, ...panel }: RoleViewSheetProps) {
  const copy = useRolesCopy()
  return (
    <DetailSheet {...panel} title={role?.label ?? copy.view} description={copy.permissionsDescription}>
      {role && (
        <div className="grid gap-4">
          <div className="flex min-h-control items-center justify-between gap-3 text-table text-muted-text">
            {roleCounts(role, copy)}
            {role.is_custom && (
              <Can ability="staff.roles.update">
                <Button asChild variant="outline" size="sm">
                  <Link href={editAddress(role)}>
                    <Pencil aria-hidden />
                    {copy.edit}
                  </Link>
                </Button>
              </Can>
            )}
          </div>
          {!role.is_custom && <Alert variant="info">{copy.builtInNote}</Alert>}
          <PermissionMatrix hierarchy={hierarchy} selected={role.permissions} />
        </div>
      )}
    </DetailSheet>
  )
}
