import { type StaffList, type StaffMember, useUpdateStaff } from '@/data/staff/staff'
import { Field } from '@/ui/base/field'
import { latestRow } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import type { RecordRead } from '@/ui/form/stored-record'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { MultiCombobox } from '@/ui/picker/multi-combobox'
import { countText } from '@/ui/table/labels'
import { nameOf } from '../member-facts'
import { RoleBadge } from '../role-badge'
import { sameKeys } from '../roles/permission-keys'
import { roleLabel } from './role-label'

interface AdditionalRolesSheetProps extends OverlayProps {
  member?: StaffMember
  list: RecordRead<StaffList>
}

/** The system roles that somebody holds on top of the main one. */
export default function AdditionalRolesSheet({ member, list, ...panel }: AdditionalRolesSheetProps) {
  const name = member && nameOf(member)
  const update = useUpdateStaff({
    done: (_, { extra_roles = [] }) =>
      extra_roles.length === 0
        ? `${name} now holds only ${member?.role_label}`
        : `${name} now holds ${countText(extra_roles.length + 1)} roles`,
    failed: 'Failed to update roles',
  })
  const form = useRecordForm({
    open: panel.open,
    read: list,
    start: (now?: StaffList) => ({ extra_roles: latestRow(now, member)?.extra_roles ?? [] }),
  })
  const { value: chosen, onChange } = form.value('extra_roles')
  const roles = list.data?.meta.roles ?? []
  const offered = roles.filter((role) => !role.is_custom && role.key !== member?.role)
  return (
    <FormSheet
      {...panel}
      title={`Additional roles: ${name}`}
      description="Stack more system roles on top of their main one. Permissions add up — they keep everything their main role gives and gain whatever these add."
      // The order in which roles were chosen is no change.
      form={{ ...form, isDirty: !sameKeys(chosen, form.formState.defaultValues?.extra_roles as string[]) }}
      onSubmit={({ extra_roles }) => member && update.mutateAsync({ id: member.id, extra_roles })}
      what="The roles"
      saveLabel="Save roles"
    >
      {member && (
        <div className="grid justify-items-start gap-1.5">
          <p className="text-table font-medium text-heading">Main role</p>
          <RoleBadge role={member.role}>{member.role_label}</RoleBadge>
          <p className="text-small text-muted-text">
            Change the main role from the row itself — this panel only adds to it.
          </p>
        </div>
      )}
      <Field label="Additional roles">
        <MultiCombobox
          options={offered.map(({ key, label }) => ({ value: key, label }))}
          selectedOptions={chosen.map((key) => ({ value: key, label: roleLabel(roles, key) }))}
          value={chosen}
          onChange={onChange}
          placeholder="Select roles…"
          searchPlaceholder="Search roles…"
        />
      </Field>
    </FormSheet>
  )
}
