import { Suspense, useEffect, useRef, useState } from 'react'
import { GOOGLE_CLIENT_ID } from '@/lib/config'
import { shell } from '@/lib/native/shell'
import { lazyPart } from '@/ui/lazy-part'
import { googleIdentity, type Receive, readCredentials } from './google-identity'

const NativeButton = lazyPart(() => import('./google-native-button'))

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
  text?: 'signin_with' | 'signup_with' | 'continue_with'
}

/** Google's way in, above the screen's own form. Where it can't be offered, nothing shows. */
export function GoogleButton({ onCredential, text = 'signin_with' }: GoogleButtonProps) {
  const [failed, setFailed] = useState(false)
  if (failed || !GOOGLE_CLIENT_ID || isIosApp()) return null
  return (
    <>
      {shell.isActive() ? (
        <Suspense fallback={<div className="h-11" />}>
          <NativeButton text={text} onCredential={onCredential} />
        </Suspense>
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
