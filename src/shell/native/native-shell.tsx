import { Providers } from '@/providers'
import { AppLock, useAppLock } from './app-lock'
import { AppUpdateGate, useRequiredUpdate } from './app-update-gate'
import { Cover } from './cover'
import { NativeBridge } from './native-bridge'

/** What the Android app adds to every page. */
export default function NativeShell() {
  const { isLocked, unlock } = useAppLock()
  const update = useRequiredUpdate()
  return (
    <Providers>
      <NativeBridge />
      {(isLocked || update) && (
        <Cover>
          {update && <AppUpdateGate update={update} inert={isLocked} />}
          {isLocked && <AppLock onUnlock={unlock} />}
        </Cover>
      )}
    </Providers>
  )
}
