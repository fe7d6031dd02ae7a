import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { stopper } from './listening'

interface AppPlugin {
  addListener(event: 'appStateChange', hear: (state: { isActive: boolean }) => void): Promise<PluginListenerHandle>
  addListener(event: 'backButton', hear: (press: { canGoBack: boolean }) => void): Promise<PluginListenerHandle>
  addListener(event: 'appUrlOpen', hear: (opened: { url: string }) => void): Promise<PluginListenerHandle>
  exitApp(): Promise<void>
  /** `build` counts up with every release, as text. */
  getInfo(): Promise<{ version: string; build: string }>
}

const plugin = registerPlugin<AppPlugin>('App')

/** The app's life on the phone. Every listener answers the way to stop it. */
export const app = {
  /** Hears true when the app comes to the front, and false when it leaves. */
  onStateChange: (hear: (isActive: boolean) => void) =>
    stopper(plugin.addListener('appStateChange', ({ isActive }) => hear(isActive))),

  /** Whether there is a page to go back to comes with every press. */
  onBackButton: (hear: (canGoBack: boolean) => void) =>
    stopper(plugin.addListener('backButton', ({ canGoBack }) => hear(canGoBack))),

  /** An address of this dashboard that was opened elsewhere on the phone. */
  onAddress: (hear: (address: string) => void) => stopper(plugin.addListener('appUrlOpen', ({ url }) => hear(url))),

  exit: () => plugin.exitApp(),
  info: () => plugin.getInfo(),
}

/** Waits until the app comes to the front the next time. */
export const appReturns = () =>
  new Promise<void>((resolve) => {
    const stop = app.onStateChange((isActive) => {
      if (!isActive) return
      stop()
      resolve()
    })
  })
