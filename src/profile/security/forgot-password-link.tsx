import { useState } from 'react'

import { useRequestOtp } from '@/lib/account'
import { errorText } from '@/lib/api'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { ResetPasswordDialog } from './reset-password-dialog'

interface ForgotPasswordLinkProps {
  /** Where the code goes: the e-mail address, else the phone number. */
  identifier: string | null
  channel: 'email' | 'phone'
}

/** The way to a new password for who doesn't know the current one. */
export function ForgotPasswordLink({ identifier, channel }: ForgotPasswordLinkProps) {
  const request = useRequestOtp()
  const [isOpen, setOpen] = useState(false)
  if (!identifier) return <Link disabled />

  const send = () =>
    request.mutateAsync({ identifier }).then(
      (answer) => {
        setOpen(true)
        toast.success(`Verification code sent to your ${answer.channel}`)
      },
      (error) => toast.error(errorText(error, 'Could not send verification code')),
    )
  return (
    <>
      <Link disabled={request.isPending} onClick={send} />
      <ResetPasswordDialog open={isOpen} onOpenChange={setOpen} identifier={identifier} channel={channel} />
    </>
  )
}

const Link = (props: { disabled: boolean; onClick?: () => void }) => (
  <Button variant="link" size="sm" {...props}>
    Forgot your current password?
  </Button>
)
