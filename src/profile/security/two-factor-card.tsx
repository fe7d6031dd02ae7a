import { ShieldCheck } from 'lucide-react'
import { useState } from 'react'
import { type TwoFactorKey, useSetupTwoFactor } from '@/data/profile/profile'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Switch } from '@/ui/base/switch'
import { DisableTwoFactorDialog } from './disable-two-factor-dialog'
import { RecoveryCodesDialog } from './recovery-codes-dialog'
import { SetUpTwoFactorDialog } from './set-up-two-factor-dialog'

/** The switch shows what the platform has stored; dialogs lead from one state to the other. */
export function TwoFactorCard({ isOn }: { isOn: boolean }) {
  const setup = useSetupTwoFactor()
  const [key, setKey] = useState<TwoFactorKey>()
  const [isSettingUp, setSettingUp] = useState(false)
  const [isDisabling, setDisabling] = useState(false)
  const [recoveryCodes, setRecoveryCodes] = useState<string[]>([])

  const begin = () =>
    setup.mutate(undefined, {
      onSuccess: (answer) => {
        setKey(answer)
        setSettingUp(true)
      },
    })
  return (
    <Card>
      <CardHeader className="justify-start">
        <ShieldCheck aria-hidden className="size-4 text-muted-text" />
        <CardTitle>Two-factor authentication</CardTitle>
      </CardHeader>
      <CardContent className="flex items-center justify-between gap-4">
        <p className="text-table text-muted-text">
          Require a code from an authenticator app (Google Authenticator, Authy, …) each time you sign in.
        </p>
        <Switch
          aria-label="Toggle two-factor authentication"
          checked={isOn}
          disabled={setup.isPending}
          onCheckedChange={(on) => (on ? begin() : setDisabling(true))}
        />
      </CardContent>
      <SetUpTwoFactorDialog open={isSettingUp} onOpenChange={setSettingUp} newKey={key} onEnabled={setRecoveryCodes} />
      <RecoveryCodesDialog codes={recoveryCodes} onClose={() => setRecoveryCodes([])} />
      <DisableTwoFactorDialog open={isDisabling} onOpenChange={setDisabling} />
    </Card>
  )
}
