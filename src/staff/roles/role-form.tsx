/*
 * Lays out the page shared by making and changing a role: head, notices, the editor for name,
 * modules and rights, and the closing buttons. The caller owns the form, the catalogue and the
 * mutation. Name and rights are read from that form, and a submit hands them to the mutation and
 * then goes to the roles list. If the mutation ends in an error, its text appears above the
 * caller's notice.
 */
import { Save } from 'lucide-react'
import type { ReactNode } from 'react'
import type { PermissionCatalogue } from '@/data/staff/staff'
import { errorText } from '@/lib/api'
import { Link, navigate } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PageHeader } from '@/ui/base/page-header'
import { PageFoot } from '@/ui/form/page-foot'
import type { useRecordForm } from '@/ui/form/record-form'
import { BackLink } from '../back-link'
import { isRoleName, ROLES } from './role-facts'
import { RolePermissionEditor } from './role-permission-editor'
import { useRolesCopy } from './roles-copy'

export interface RoleValues {
  label: string
  permissions: string[]
}

interface RoleFormProps {
  title: string
  description: string
  /** What the card with the name says. */
  cardDescription: string
  headerRight?: ReactNode
  /** Stands between the head and the fields. */
  notice?: ReactNode
  form: ReturnType<typeof useRecordForm<RoleValues>>
  hierarchy: PermissionCatalogue
  /**
   * Only decides what the name field shows. Whether saving is allowed is worked out separately,
   * from the name itself.
   */
  hasNameError: boolean
  saveLabel: string
  /** Nothing has been changed yet. */
  isUnchanged?: boolean
  /**
   * No more than these three are asked for, so a page can wrap its mutation, as the editing page
   * does to add the role's key.
   */
  change: { error: unknown; isPending: boolean; mutateAsync: (values: RoleValues) => Promise<unknown> }
}

/** The page on which a role is made or changed. Saving is offered above and below. */
export function RoleForm({
  title,
  description,
  cardDescription,
  headerRight,
  notice,
  form,
  hierarchy,
  hasNameError,
  saveLabel,
  isUnchanged = false,
  change,
}: RoleFormProps) {
  const copy = useRolesCopy()
  const { value: permissions, onChange } = form.value('permissions')
  // The name is tested here again because hasNameError stays false for the empty name of a new
  // role, which must block saving all the same. A running change blocks it too, so a second click
  // doesn't send it twice.
  const disabled = !isRoleName(form.watch('label')) || isUnchanged || change.isPending
  const cancel = (
    <Button asChild variant="outline">
      <Link href={ROLES}>{copy.cancel}</Link>
    </Button>
  )
  return (
    <form
      noValidate
      onSubmit={(event) => {
        // A submit that isn't allowed ends here without reaching form.submit. The browser's own
        // handling has to be stopped by hand, or it would send the form and load the page anew.
        if (disabled) return event.preventDefault()
        void form.submit(event, async ({ label, permissions }) => {
          // Sent without outer blanks, which matches how isRoleName measures the name. The
          // navigation below waits for this, so a rejected change doesn't lead away from the page.
          await change.mutateAsync({ label: label.trim(), permissions })
          navigate(ROLES, { saved: true })
        })
      }}
    >
      <BackLink href={ROLES}>{copy.backToRoles}</BackLink>
      <PageHeader
        title={title}
        description={description}
        actions={
          <>
            {cancel}
            <Button type="submit" variant="outline" disabled={disabled}>
              <Save aria-hidden />
              {saveLabel}
            </Button>
          </>
        }
      />
      {change.error != null && (
        <Alert variant="destructive" className="mb-4">
          {errorText(change.error, copy.failed)}
        </Alert>
      )}
      {notice}
      <RolePermissionEditor
        hierarchy={hierarchy}
        permissions={permissions}
        onChange={onChange}
        title={copy.roleDetails}
        description={cardDescription}
        headerRight={headerRight}
        nameField={
          <Field label={copy.name} error={hasNameError ? copy.nameLength : form.error('label').error}>
            <Input maxLength={50} placeholder={copy.namePlaceholder} {...form.text('label')} />
          </Field>
        }
      />
      <PageFoot className="mt-6 justify-end max-md:*:flex-1">
        {cancel}
        <Button type="submit" disabled={disabled} loading={change.isPending}>
          {!change.isPending && <Save aria-hidden />}
          {saveLabel}
        </Button>
      </PageFoot>
    </form>
  )
}

/** Without the catalogue a role can be named, but not filled. */
export function CatalogueMissing() {
  const copy = useRolesCopy()
  return (
    <Alert variant="warning" className="mb-4">
      {copy.emptyHierarchy}
    </Alert>
  )
}
