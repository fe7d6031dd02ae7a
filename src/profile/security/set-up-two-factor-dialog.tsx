import { KeyRound } from 'lucide-react'
import { type TwoFactorKey, useEnableTwoFactor } from '@/data/profile/profile'
import { IconTitle } from '@/ui/base/icon-title'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CodeField } from './code-field'

interface SetUpTwoFactorDialogProps extends OverlayProps {
  newKey?: TwoFactorKey
  onEnabled: (recoveryCodes: string[]) => void
}

/** Hands a new key to the authenticator app; it counts once a code of it was typed. */
export function SetUpTwoFactorDialog({ newKey, onEnabled, ...panel }: SetUpTwoFactorDialogProps) {
  const enable = useEnableTwoFactor()
  const form = useRecordForm({ open: panel.open, start: () => ({ code: '' }) })
  return (
    <FormDialog
      {...panel}
      form={form}
      title={<IconTitle icon={KeyRound}>Scan with your authenticator app</IconTitle>}
      description="Scan the QR code below, then enter the 6-digit code it generates to confirm."
      submitLabel="Confirm & enable"
      submitDisabled={form.watch('code').length !== 6}
      onSubmit={async ({ code }) => onEnabled((await enable.mutateAsync(code)).recovery_codes)}
    >
      {newKey && (
        <div className="grid justify-items-center gap-3">
          <img
            src={`data:image/svg+xml,${encodeURIComponent(newKey.qr_svg)}`}
            alt="QR code for your authenticator app"
            className="size-48 rounded-control border bg-white"
          />
          <p className="text-center text-small text-muted-text">
            Can't scan? Enter this code manually:{' '}
            <code className="text-table break-all text-heading select-all">{newKey.secret}</code>
          </p>
        </div>
      )}
      <CodeField label="Code from the app" takes="digits" {...form.value('code')} {...form.error('code')} />
    </FormDialog>
  )
}
