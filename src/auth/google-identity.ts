import { GOOGLE_CLIENT_ID } from '@/lib/config'

interface GoogleIdentity {
  initialize: (options: { client_id: string; callback: (answer: { credential: string }) => void }) => void
  renderButton: (element: HTMLElement, options: Record<string, string | number>) => void
}

declare global {
  interface Window {
    google?: { accounts?: { id: GoogleIdentity } }
  }
}

export type Receive = (credential: string) => Promise<unknown>

/** Google's client answers to one function per page load; the button that stands on the page is its reader. */
let reader: Receive | undefined
let initialised = false
let loading: Promise<void> | undefined

/** Answers the way to stop reading. */
export function readCredentials(receive: Receive) {
  reader = receive
  return () => {
    if (reader === receive) reader = undefined
  }
}

function loadScript() {
  loading ??= new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.async = true
    script.src = 'https://accounts.google.com/gsi/client'
    script.onload = () => resolve()
    script.onerror = () => {
      // The next page with the button tries again.
      script.remove()
      loading = undefined
      reject(new Error('Google sign-in could not be loaded'))
    }
    document.head.append(script)
  })
  return loading
}

/** Google's client, ready to draw buttons. */
export async function googleIdentity() {
  if (!window.google?.accounts) await loadScript()
  const identity = window.google?.accounts?.id
  if (!identity) throw new Error('Google sign-in is missing')
  if (!initialised) {
    identity.initialize({ client_id: GOOGLE_CLIENT_ID, callback: ({ credential }) => void reader?.(credential) })
    initialised = true
  }
  return identity
}
