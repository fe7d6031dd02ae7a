/*
 * Makes a new role from an empty name and an empty selection. The catalogue comes from the roles
 * read, but the form doesn't wait for it: a notice above the fields tells when that read failed or
 * brought no modules.
 */
import { useCreateRole, useRoles } from '@/data/staff/staff'
import { useRecordForm } from '@/ui/form/record-form'
import { isRoleName } from './role-facts'
import { CatalogueMissing, RoleForm, type RoleValues } from './role-form'
import { useRolesCopy } from './roles-copy'
import { RolesFailed } from './roles-failed'

const start = (): RoleValues => ({ label: '', permissions: [] })

export default function CreateRolePage() {
  const copy = useRolesCopy()
  const roles = useRoles()
  const create = useCreateRole({ done: copy.created, failed: copy.failed })
  const form = useRecordForm({ start })
  const hierarchy = roles.data?.data.hierarchy ?? {}
  // Watched so that the name is judged as it is typed. An empty field shows no error yet, while
  // 'a' does, being shorter than two characters.
  const label = form.watch('label')
  return (
    <RoleForm
      title={copy.newRole}
      description={copy.createDescription}
      cardDescription={copy.startsEmpty}
      notice={
        roles.isLoadingError ? (
          <div className="mb-4">
            <RolesFailed read={roles} />
          </div>
        ) : (
          !roles.isPending && Object.keys(hierarchy).length === 0 && <CatalogueMissing />
        )
      }
      form={form}
      hierarchy={hierarchy}
      hasNameError={label !== '' && !isRoleName(label)}
      saveLabel={create.isPending ? copy.save : copy.createRole}
      change={create}
    />
  )
}
