import { Suspense } from 'react'
import { shell } from '@/lib/native/shell'
import { lazyPart } from '@/ui/lazy-part'

const AppLockSetting = lazyPart(() => import('./app-lock-setting'))

/** The setting of the app's lock. Only the Android app has one. */
export const AppLockCard = () =>
  shell.isActive() && (
    <Suspense>
      <AppLockSetting />
    </Suspense>
  )
