import { Plus } from 'lucide-react'
import { type StaffRole, useDeleteRole, useRoles } from '@/data/staff/staff'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { type RolePanel, roleColumns } from './role-columns'
import { ROLES } from './role-facts'
import { TurnOffDialog } from './role-switch'
import { RoleViewSheet } from './role-view-sheet'
import { useRolesCopy } from './roles-copy'
import { RolesFailed } from './roles-failed'

export default function RolesPage() {
  const copy = useRolesCopy()
  const can = useCan()
  const read = useRoles()
  const { row: role, show, close, panel } = useOpenRecord<StaffRole, RolePanel>()
  const remove = useDeleteRole({ done: copy.deleted, failed: copy.removeFailed })
  return (
    <>
      <PageHeader
        title={copy.title}
        description={copy.description}
        actions={
          can('staff.roles.create') && (
            <Button asChild>
              <Link href={`${ROLES}/create`}>
                <Plus aria-hidden />
                {copy.newRole}
              </Link>
            </Button>
          )
        }
      />
      {read.isLoadingError ? (
        <RolesFailed read={read} />
      ) : (
        <DataTable
          columns={roleColumns(copy, can, show)}
          data={read.data?.data.roles}
          read={read}
          getRowId={({ key }) => key}
          selectable={false}
          searchPlaceholder={copy.search}
          exportName="roles"
          exportTitle={copy.title}
        />
      )}
      <RoleViewSheet {...panel('view')} role={role} hierarchy={read.data?.data.hierarchy ?? {}} />
      <TurnOffDialog {...panel('turn-off')} role={role} />
      <ConfirmDialog
        {...panel('delete')}
        title={copy.deleteTitle}
        description={copy.deleteDescription}
        confirmLabel={copy.delete}
        cancelLabel={copy.cancel}
        loading={remove.isPending}
        onConfirm={() => role && remove.mutate(role.key, { onSuccess: close })}
      />
    </>
  )
}
