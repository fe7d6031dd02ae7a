import { type ComponentProps, useEffect, useState } from 'react'
import { useRequestOtp } from '@/lib/account'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { DigitsInput } from '@/ui/input/digits-input'
import { apiError, toastOnly } from './api-error'

const PAUSE = 30

/** Sends one-time codes, and counts the seconds until the next one may be asked for. */
export function useOneTimeCode() {
  const request = useRequestOtp()
  const [pause, setPause] = useState(0)
  useEffect(() => {
    if (pause === 0) return
    const timer = setTimeout(() => setPause(pause - 1), 1000)
    return () => clearTimeout(timer)
  }, [pause])
  return {
    pause,
    sending: request.isPending,
    send: async (identifier: string) => {
      await request.mutateAsync({ identifier })
      setPause(PAUSE)
    },
  }
}

interface ResendCodeProps {
  codes: ReturnType<typeof useOneTimeCode>
  identifier: string
  channel: 'email' | 'phone'
}

export function ResendCode({ codes, identifier, channel }: ResendCodeProps) {
  const resend = () =>
    codes.send(identifier).then(
      () => toast.success(`Verification code resent to your ${channel}`),
      (error) => apiError(error, toastOnly),
    )
  return (
    <Button variant="link" disabled={codes.pause > 0 || codes.sending} onClick={resend}>
      {codes.pause > 0 ? `Resend code in ${codes.pause}s` : 'Resend code'}
    </Button>
  )
}

/**
 * Large and evenly spaced, so that a code can be compared digit by digit. Bengali digits become plain ones, and the blanks
 * with which codes are often copied go.
 */
export const CodeInput = ({ className, onChange, ...props }: ComponentProps<typeof DigitsInput>) => (
  <DigitsInput
    inputMode="numeric"
    placeholder="000000"
    autoCapitalize="none"
    {...props}
    onChange={(text) => onChange(text.replace(/\s/g, ''))}
    className={cn('h-12 text-center font-mono text-title-large tracking-[0.3em]', className)}
  />
)
