import { KeyRound } from 'lucide-react'
import { useDisableTwoFactor } from '@/data/profile/profile'
import { IconTitle } from '@/ui/base/icon-title'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CodeField } from './code-field'

export function DisableTwoFactorDialog(panel: OverlayProps) {
  const disable = useDisableTwoFactor()
  const form = useRecordForm({ open: panel.open, keep: true, start: () => ({ code: '' }) })
  return (
    <FormDialog
      {...panel}
      form={form}
      title={<IconTitle icon={KeyRound}>Disable two-factor</IconTitle>}
      description="Enter a code from your authenticator app, or a recovery code, to confirm."
      submitLabel="Disable"
      submitVariant="destructive"
      submitDisabled={form.watch('code').length < 6}
      onSubmit={({ code }) => disable.mutateAsync(code)}
    >
      <CodeField label="Code" takes="any" {...form.value('code')} {...form.error('code')} />
    </FormDialog>
  )
}
