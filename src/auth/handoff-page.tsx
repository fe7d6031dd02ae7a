import { LoaderCircle } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { api, errorText } from '@/lib/api'
import { browser } from '@/lib/browser'
import { beginSession } from '@/lib/session'
import { Alert } from '@/ui/base/alert'
import { PublicGround } from './public-page'
import { useUrlSearch } from './url-search'

const redeem = (code: string) =>
  api<{ token: string; store_id: number }>('/v1/auth/impersonate/redeem', { method: 'POST', body: { code } })

/** Trades the code of a platform administrator for a session in the merchant's store. */
export default function ImpersonateHandoff() {
  const search = useUrlSearch()
  const code = new URLSearchParams(search ?? '').get('code')
  const [failure, setFailure] = useState<string>()
  const started = useRef(false)

  useEffect(() => {
    if (!code || started.current) return
    started.current = true
    redeem(code).then(
      ({ token, store_id }) => {
        beginSession(token, store_id)
        // Going back must not lead to the spent link.
        browser.replace('/dashboard')
      },
      (error) => setFailure(errorText(error, 'Could not open this session. Try again from the admin panel.')),
    )
  }, [code])

  const isMissing = search !== null && !code
  const message = isMissing ? 'This link is missing its sign-in code. Start again from the admin panel.' : failure
  return (
    <PublicGround>
      <main className="grid w-full justify-items-center">
        {message ? (
          <Alert variant="destructive" className="w-full max-w-md" title={<h1>Sign-in link not usable</h1>}>
            {message}
          </Alert>
        ) : (
          <div role="status" className="flex flex-col items-center gap-3 text-muted-text">
            <LoaderCircle aria-hidden className="size-6 animate-spin" />
            Opening the merchant dashboard…
          </div>
        )}
      </main>
    </PublicGround>
  )
}
