import { Link2 } from 'lucide-react'
import { useState } from 'react'
import * as z from 'zod/mini'
import { type StaffRole, useInviteStaff } from '@/data/staff/staff'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing } from '@/ui/form/rules'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { countText } from '@/ui/table/labels'
import { UsernameField, useUsernameCheck } from './username-field'

const rules = z.object({
  email: emailOrNothing().check(z.minLength(1, 'Email is required')),
  username: z
    .string()
    .check(
      z.regex(
        /^([a-z][a-z0-9._-]{2,29})?$/,
        '3–30 characters: letters, numbers, dot, underscore or hyphen, starting with a letter',
      ),
    ),
  // The empty field says by itself what is missing.
  role: z.string().check(z.minLength(1)),
})

interface Sent {
  url: string
  role: string
}

/** Invites somebody into the store, then shows the link to share in case that the e-mail doesn't arrive. */
export default function InviteUserSheet({ roles, ...panel }: OverlayProps & { roles: StaffRole[] }) {
  const [sent, setSent] = useState<Sent>()
  useBeginAtOpening(panel.open, () => setSent(undefined))
  const invite = useInviteStaff()
  const form = useRecordForm({
    open: panel.open,
    rules,
    start: () => ({ email: '', username: '', role: roles.some(({ key }) => key === 'staff') ? 'staff' : '' }),
  })
  const username = useUsernameCheck(form.watch('username'))
  const role = form.value('role')
  const granted = roles.find(({ key }) => key === role.value)?.permissions.length ?? 0

  if (sent) {
    return (
      <FormSheet
        {...panel}
        form={form}
        asks={false}
        onSubmit={() => true}
        title="Invitation sent"
        description="Share this link if the email does not arrive."
        saveLabel="Done"
        cancelLabel="Invite another"
      >
        <InvitationLink {...sent} />
      </FormSheet>
    )
  }
  return (
    <FormSheet
      {...panel}
      form={form}
      onSubmit={async (values) => {
        const { url } = await invite.mutateAsync(values)
        setSent({ url, role: values.role })
        return false
      }}
      title="Invite a user"
      description="They get an email with a link to join. It expires in 7 days."
      saveLabel="Send invitation"
      saveDisabled={username.state === 'taken'}
    >
      <Field label="Email" {...form.error('email')}>
        <Input type="email" autoComplete="off" autoFocus placeholder="name@example.com" {...form.text('email')} />
      </Field>
      <UsernameField check={username} input={form.text('username')} {...form.error('username')} />
      <Field
        label="Role"
        hint={`${countText(granted)} permissions. Change what a role can do under Employees → Roles.`}
      >
        <OptionSelect
          clearable
          options={roles.map(({ key, label }) => ({ value: key, label }))}
          placeholder="Pick a role"
          {...role}
        />
      </Field>
    </FormSheet>
  )
}

const InvitationLink = ({ url, role }: Sent) => (
  <>
    <Alert variant="info" icon={Link2} title="Invitation link">
      Anyone with this link can join your store as {role}. Only send it to the person you invited.
    </Alert>
    <div className="flex gap-2">
      <Input
        readOnly
        aria-label="Invitation link"
        value={url}
        className="font-mono text-table"
        onFocus={(event) => event.target.select()}
      />
      <CopyLinkButton
        value={url}
        size="icon"
        variant="outline"
        label="Copy invite link"
        toastMessage="Invite link copied"
      />
    </div>
  </>
)
