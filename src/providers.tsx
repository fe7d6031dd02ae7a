import { QueryClientProvider } from '@tanstack/react-query'
import { lazy, type ReactNode, Suspense, useEffect, useState } from 'react'
import { shell } from './lib/native/shell'
import { createQueryClient } from './lib/query-client'
import { onSessionChange } from './lib/session'
import { useAfterPage } from './shell/after-page'
import { Toasts } from './shell/toasts'
import { fetchParts } from './ui/overlay/parts'

const NativeShell = lazy(() => import('./shell/native/native-shell'))

/** Dialogs and menus open at once where the page had time to fetch their code before. */
function WhatOpens() {
  useAfterPage(fetchParts)
  return null
}

/** What exists once per page load, around every page. */
export function Providers({ children }: { children: ReactNode }) {
  const [client] = useState(createQueryClient)
  // Nothing that was read for one user may show for the next.
  useEffect(() => onSessionChange(() => client.getQueryCache().clear()), [client])
  return (
    <QueryClientProvider client={client}>
      {shell.isActive() ? (
        // The page waits for the app's lock.
        <Suspense>
          <NativeShell />
          {children}
        </Suspense>
      ) : (
        children
      )}
      <Toasts />
      <WhatOpens />
    </QueryClientProvider>
  )
}
