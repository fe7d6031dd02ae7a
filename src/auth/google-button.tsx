import { useEffect, useRef, useState } from 'react'
import { toast } from 'sonner'
import { GOOGLE_CLIENT_ID } from '@/lib/config'
import { shell } from '@/lib/native/shell'
import { Button } from '@/ui/base/button'
import { googleIdentity, type Receive, readCredentials } from './google-identity'

const LABELS = {
  signin_with: 'Sign in with Google',
  signup_with: 'Sign up with Google',
  continue_with: 'Continue with Google',
}

declare global {
  interface Window {
    webkit?: { messageHandlers?: { bridge?: unknown } }
  }
}

/** An iPhone's app, which may not offer this way in. */
const isIosApp = () => typeof window !== 'undefined' && window.webkit?.messageHandlers?.bridge !== undefined

interface GoogleButtonProps {
  /** Takes the ID token. */
  onCredential: Receive
  text?: keyof typeof LABELS
}

/** Google's way in, above the screen's own form. Where it can't be offered, nothing shows. */
export function GoogleButton({ onCredential, text = 'signin_with' }: GoogleButtonProps) {
  const [failed, setFailed] = useState(false)
  if (failed || !GOOGLE_CLIENT_ID || isIosApp()) return null
  return (
    <>
      {shell.isActive() ? (
        <NativeButton text={text} onCredential={onCredential} />
      ) : (
        <BrowserButton text={text} onCredential={onCredential} onFail={() => setFailed(true)} />
      )}
      <div className="flex items-center gap-3 text-small text-muted-text before:h-px before:flex-1 before:bg-border after:h-px after:flex-1 after:bg-border">
        or
      </div>
    </>
  )
}

/** Google draws this button itself, no wider than the card. */
function BrowserButton({ text, onCredential, onFail }: Required<GoogleButtonProps> & { onFail: () => void }) {
  const container = useRef<HTMLDivElement>(null)
  useEffect(() => readCredentials(onCredential), [onCredential])
  // biome-ignore lint/correctness/useExhaustiveDependencies: the button is drawn once for each text
  useEffect(() => {
    let gone = false
    const draw = async () => {
      const identity = await googleIdentity()
      if (gone || !container.current) return
      identity.renderButton(container.current, {
        type: 'standard',
        theme: 'outline',
        size: 'large',
        shape: 'pill',
        text,
        logo_alignment: 'center',
        width: Math.min(340, container.current.clientWidth),
      })
    }
    draw().catch(() => gone || onFail())
    return () => {
      gone = true
    }
  }, [text])
  return <div ref={container} className="flex min-h-10 justify-center overflow-hidden" />
}

const askPhone = async () => (await import('@/lib/native/google')).nativeGoogle.idToken()

function NativeButton({ text, onCredential }: Required<GoogleButtonProps>) {
  const [busy, setBusy] = useState(false)
  const signIn = async () => {
    setBusy(true)
    const credential = await askPhone().catch(() => void toast.error('Google sign-in failed. Please try again.'))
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
