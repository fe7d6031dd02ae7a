import type { PluginListenerHandle } from '@capacitor/core'

/** Answers the way to stop listening. The phone may not even have noted the listener by then. */
export const stopper = (listening: Promise<PluginListenerHandle>) => () =>
  void listening.then((listener) => listener.remove())
