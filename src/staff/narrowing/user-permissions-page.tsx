/*
 * Lets the rights of one staff member be unchecked within what his main role grants, and saved as
 * a list of his own. The route's id leads to a joined read of staff and roles, which fills a
 * record form; once that form is past waiting and failure, the editor shows a matrix cut down to
 * the main role's keys. Checking a box changes only the form's value. Submitting filters that
 * value, sends it and then returns to the user list.
 */
import { Save } from 'lucide-react'
import { useSetStaffPermissions } from '@/data/staff/staff'
import { Link, navigate, useRouteId } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { PageFoot } from '@/ui/form/page-foot'
import { useRecordForm } from '@/ui/form/record-form'
import { countText } from '@/ui/table/labels'
import { BackLink } from '../back-link'
import { nameOf, USERS } from '../member-facts'
import { catalogueForRole, sameKeys } from '../roles/permission-keys'
import { PermissionMatrix } from '../roles/permission-matrix'
import { RolesFailed } from '../roles/roles-failed'
import { type MemberRights, useMemberRights } from './member-rights'
import { useUserPermissionsCopy } from './user-permissions-copy'

/** Takes rights away from one member, and gives them back, without touching the role. */
export default function UserPermissionsPage() {
  const id = useRouteId()
  // The key makes React mount a new component when the id changes, so edits made for one member
  // don't carry over to the next.
  return <MemberPermissions key={id} id={id} />
}

interface Values {
  permissions: string[]
  /** Follows the roles, not the user. */
  held: string[]
}

/**
 * Both lists fall back to empty rather than undefined. An id that no member has ends there too,
 * because no role matches it and held is then [] as well.
 */
const start = (rights?: MemberRights): Values => ({
  permissions: rights?.member?.permissions ?? [],
  held: rights?.held ?? [],
})

function MemberPermissions({ id }: { id: number }) {
  const copy = useUserPermissionsCopy()
  const read = useMemberRights(id)
  const form = useRecordForm({ read, start })
  if (form.state === 'waiting') return <Shapes />

  // The defaults keep this from throwing when there is no data, as after a failed read. Both
  // member and role are needed below, so a member whose main role is absent from the roles list
  // gets the not-found notice too.
  const { member, role, hierarchy = {} } = read.data ?? {}
  return (
    <>
      <BackLink href={USERS}>{copy.backToUsers}</BackLink>
      {form.state === 'failed' ? (
        <RolesFailed read={{ error: form.readError, refetch: form.retry }} />
      ) : member && role ? (
        <MemberPermissionsEditor member={member} role={role} hierarchy={hierarchy} form={form} />
      ) : (
        <Alert variant="destructive">
          <h1>{copy.userNotFound}</h1>
        </Alert>
      )}
    </>
  )
}

interface MemberPermissionsEditorProps extends Required<Omit<MemberRights, 'held'>> {
  form: ReturnType<typeof useRecordForm<Values, Values, MemberRights>>
}

function MemberPermissionsEditor({ member, role, hierarchy, form }: MemberPermissionsEditorProps) {
  const copy = useUserPermissionsCopy()
  const save = useSetStaffPermissions({ done: copy.saved, failed: copy.failed })
  const { value: permissions, onChange } = form.value('permissions')
  // Cut by the main role alone. Rights from additional roles have no box here, yet stay in the
  // form's value, because the matrix changes just the keys it shows.
  const catalogue = catalogueForRole(hierarchy, role.permissions)
  const { permissions: opened } = form.formState.defaultValues as Values
  // Order doesn't count: with ['a', 'b'] opened, ['b', 'a'] still leaves saving disabled, while
  // ['b'] enables it.
  const disabled = sameKeys(permissions, opened) || save.isPending
  const cancel = (
    <Button asChild variant="outline">
      <Link href={USERS}>{copy.cancel}</Link>
    </Button>
  )
  return (
    <form
      onSubmit={(event) =>
        form.submit(event, async ({ permissions, held }, stored) => {
          // What the matrix doesn't show, such as rights of additional roles, is sent back as it was. What a colleague
          // has taken from the roles meanwhile can't be given back here.
          const given = new Set([...held, ...stored.permissions])
          // With held ['a', 'b'], stored permissions ['c'] and a form value of ['a', 'c', 'd'],
          // the set is a, b, c, and ['a', 'c'] is sent. The await stands before the navigation so
          // that a rejected save doesn't leave the page.
          await save.mutateAsync({ id: member.id, permissions: permissions.filter((right) => given.has(right)) })
          navigate(USERS, { saved: true })
        })
      }
    >
      <PageHeader
        title={`${copy.title}: ${nameOf(member)}`}
        description={copy.description(member.role_label)}
        actions={
          <>
            {cancel}
            <Button type="submit" variant="outline" disabled={disabled}>
              <Save aria-hidden />
              {copy.save}
            </Button>
          </>
        }
      />
      {Object.keys(catalogue).length === 0 && (
        <Alert variant="warning" className="mb-4">
          {copy.emptyHierarchy}
        </Alert>
      )}
      <div className="mb-4 flex flex-wrap gap-2">
        <Badge variant="secondary" className="tabular-nums">
          {`${countText(permissions.length)} / ${countText(role.permissions.length)} ${copy.granted}`}
        </Badge>
        <Badge variant="outline">{member.role_label}</Badge>
      </div>
      <PermissionMatrix hierarchy={catalogue} selected={permissions} onChange={onChange} />
      <PageFoot className="mt-6 justify-end max-md:*:flex-1">
        {cancel}
        <Button type="submit" disabled={disabled} loading={save.isPending}>
          {!save.isPending && <Save aria-hidden />}
          {copy.save}
        </Button>
      </PageFoot>
    </form>
  )
}

const Shapes = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-control-small w-32" />
    <Skeleton className="h-16" />
    <Skeleton className="h-96 rounded-card" />
  </div>
)
