import { useState } from 'react'
import { nativeGoogle } from '@/lib/native/google'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'

const LABELS = {
  signin_with: 'Sign in with Google',
  signup_with: 'Sign up with Google',
  continue_with: 'Continue with Google',
}

interface GoogleNativeButtonProps {
  text: keyof typeof LABELS
  onCredential: (credential: string) => Promise<unknown>
}

/** The Android app's way to Google: the phone asks which of its accounts it shall be. */
export default function GoogleNativeButton({ text, onCredential }: GoogleNativeButtonProps) {
  const [busy, setBusy] = useState(false)
  const signIn = async () => {
    setBusy(true)
    const credential = await nativeGoogle
      .idToken()
      .catch(() => void toast.error('Google sign-in failed. Please try again.'))
    if (credential) await onCredential(credential)
    setBusy(false)
  }
  return (
    <Button variant="outline" size="lg" loading={busy} onClick={signIn} className="w-full rounded-full">
      {!busy && <GoogleMark />}
      {LABELS[text]}
    </Button>
  )
}

const GoogleMark = () => (
  <svg aria-hidden viewBox="0 0 18 18">
    <path
      fill="#4285f4"
      d="M17.64 9.2c0-.63-.06-1.25-.16-1.84H9v3.49h4.84a4.14 4.14 0 0 1-1.8 2.71v2.26h2.92a8.8 8.8 0 0 0 2.68-6.62Z"
    />
    <path fill="#34a853" d="M9 18a8.6 8.6 0 0 0 5.96-2.18l-2.92-2.26a5.4 5.4 0 0 1-8.08-2.85h-3v2.33A9 9 0 0 0 9 18Z" />
    <path fill="#fbbc05" d="M3.96 10.71a5.4 5.4 0 0 1 0-3.42V4.96h-3a9 9 0 0 0 0 8.08l3-2.33Z" />
    <path
      fill="#ea4335"
      d="M9 3.58c1.32 0 2.5.45 3.44 1.35l2.58-2.59A9 9 0 0 0 .96 4.96l3 2.33A5.36 5.36 0 0 1 9 3.58Z"
    />
  </svg>
)
