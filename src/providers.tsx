import { QueryClientProvider } from '@tanstack/react-query'
import { Outlet } from '@tanstack/react-router'
import { type ReactNode, Suspense, useEffect, useState } from 'react'
import { createQueryClient } from './lib/query-client'
import { onSessionChange } from './lib/session'
import { useAfterPage } from './shell/after-page'
import { useKeptCode } from './shell/kept-code'
import { useNewDay } from './shell/new-day'
import { fetchParts } from './ui/overlay/parts'

/** What pages stand in that read something. */
export function Providers({ children }: { children: ReactNode }) {
  const [client] = useState(createQueryClient)
  // Nothing that was read for one user may show for the next.
  useEffect(() => onSessionChange(() => client.getQueryCache().clear()), [client])
  return (
    <QueryClientProvider client={client}>
      {children}
      <WhatOpens />
    </QueryClientProvider>
  )
}

/** Dialogs and menus open at once where the page had time to fetch their code before. */
function WhatOpens() {
  useAfterPage(fetchParts)
  useKeptCode()
  useNewDay()
  return null
}

/** A page stays until the next one has loaded, as the router does it for pages without a frame. */
export default function ReadingPages() {
  return (
    <Providers>
      <Suspense>
        <Outlet />
      </Suspense>
    </Providers>
  )
}
