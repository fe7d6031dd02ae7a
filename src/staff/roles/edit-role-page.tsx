/*
 * Changes the name and rights of one custom role, which the route gives by its key. The roles read
 * fills the form through start, and the same lookup on the current data decides whether a form is
 * shown at all. A failed read, an unknown key and a role that isn't custom each end in a notice
 * instead.
 */
import type { ComponentProps } from 'react'
import { useRoles, useSetRolePermissions } from '@/data/staff/staff'
import { useRouteParameter } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Badge } from '@/ui/base/badge'
import { Skeleton } from '@/ui/base/skeleton'
import { useRecordForm } from '@/ui/form/record-form'
import { countText } from '@/ui/table/labels'
import { BackLink } from '../back-link'
import { sameKeys } from './permission-keys'
import { isRoleName, ROLES } from './role-facts'
import { CatalogueMissing, RoleForm, type RoleValues } from './role-form'
import { useRolesCopy } from './roles-copy'
import { RolesFailed } from './roles-failed'

export default function EditRolePage() {
  const role = useRouteParameter('role')
  // Keyed by the role, so that going from one role to another mounts a new form instead of keeping
  // the old one's values.
  return <EditRole key={role} roleKey={role} />
}

type Roles = NonNullable<ReturnType<typeof useRoles>['data']>

function EditRole({ roleKey }: { roleKey: string }) {
  const copy = useRolesCopy()
  const read = useRoles()
  const find = (answer?: Roles) => answer?.data.roles.find(({ key }) => key === roleKey)
  const form = useRecordForm({
    read,
    // A key that no role has gives an empty name and no rights, so the form can still start; the
    // check for a missing role below then shows a notice in its place.
    start: (answer?: Roles): RoleValues => {
      const { label = '', permissions = [] } = find(answer) ?? {}
      return { label, permissions }
    },
  })
  const save = useSetRolePermissions({ done: copy.saved, failed: copy.failed })
  const role = find(read.data)

  // The hooks above have to run before this first return, since React needs the same hook calls on
  // each render. Failure is tested before the missing role, or a read that brought no data would
  // be reported as an unknown role.
  if (form.state === 'waiting') return <Shapes />
  if (form.state === 'failed') return <Notice failed={{ error: form.readError, refetch: form.retry }} />
  if (!role) return <Notice text={copy.roleNotFound} />
  if (!role.is_custom) return <Notice text={copy.systemRoleReadOnly} isPlain />

  // What the form was filled with. It keeps the title steady while the name is edited, and changes
  // are measured against it: 'Cashier ' typed over 'Cashier' still counts as unchanged.
  const opened = form.formState.defaultValues as RoleValues
  const { label, permissions } = form.watch()
  const hierarchy = read.data?.data.hierarchy ?? {}
  return (
    <RoleForm
      title={`${copy.editAction}: ${opened.label}`}
      description={copy.permissionsDescription}
      cardDescription={copy.createDescription}
      headerRight={
        <span className="flex shrink-0 items-center gap-2 text-table text-muted-text">
          <Badge variant="info">{copy.custom}</Badge>
          {role.members !== undefined && `${countText(role.members)} ${copy.members}`}
        </span>
      }
      notice={Object.keys(hierarchy).length === 0 && <CatalogueMissing />}
      form={form}
      hierarchy={hierarchy}
      hasNameError={!isRoleName(label)}
      saveLabel={copy.save}
      isUnchanged={label.trim() === opened.label && sameKeys(permissions, opened.permissions)}
      change={{ ...save, mutateAsync: (values) => save.mutateAsync({ role: roleKey, ...values }) }}
    />
  )
}

const Shapes = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-control-small w-32" />
    <Skeleton className="h-40 rounded-card" />
    <Skeleton className="h-96 rounded-card" />
  </div>
)

interface NoticeProps {
  text?: string
  /** Nothing went wrong. */
  isPlain?: boolean
  failed?: ComponentProps<typeof RolesFailed>['read']
}

/** Why there is no form. */
function Notice({ text, isPlain, failed }: NoticeProps) {
  const copy = useRolesCopy()
  return (
    <>
      <BackLink href={ROLES}>{copy.backToRoles}</BackLink>
      <h1 className="sr-only">{copy.title}</h1>
      {failed ? <RolesFailed read={failed} /> : <Alert variant={isPlain ? 'info' : 'destructive'}>{text}</Alert>}
    </>
  )
}
