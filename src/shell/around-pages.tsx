import { lazy, type ReactNode, Suspense } from 'react'
import { shell } from '@/lib/native/shell'
import { Toasts } from './toasts'

const NativeShell = lazy(() => import('./native/native-shell'))

/** What exists once per page load, around every page. */
export const AroundPages = ({ children }: { children: ReactNode }) => (
  <>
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
  </>
)
