import { Capacitor } from '@capacitor/core'
import { focusManager } from '@tanstack/react-query'
import { expect, onTestFinished, vi } from 'vitest'

/** What the phone's plugins answer. A test changes an answer as it changes any mock. */
const answers = () => ({
  App: {
    exitApp: vi.fn(),
    getInfo: vi.fn(() => ({ version: '1.4.0', build: '41' })),
  },
  AppUpdate: {
    canInstall: vi.fn(() => ({ allowed: true })),
    openInstallSettings: vi.fn(),
    install: vi.fn(),
  },
  BiometricAuthNative: {
    checkBiometry: vi.fn(() => ({ isAvailable: true })),
    internalAuthenticate: vi.fn(),
  },
  Filesystem: {
    downloadFile: vi.fn((file: { path: string }): { path?: string } => ({ path: `/cache/${file.path}` })),
  },
  Keyboard: { setScroll: vi.fn() },
  Printer: { printWebView: vi.fn() },
  PushNotifications: {
    checkPermissions: vi.fn(() => ({ receive: 'granted' })),
    requestPermissions: vi.fn(() => ({ receive: 'granted' })),
    createChannel: vi.fn(),
    register: vi.fn(() => tell('PushNotifications', 'registration', { value: 'token-of-this-phone' })),
  },
  SplashScreen: { hide: vi.fn() },
  StatusBar: { setStyle: vi.fn() },
})

type Plugins = ReturnType<typeof answers>
type Method = (options?: unknown) => unknown

interface Listener {
  plugin: string
  event: string
  hear: (data: unknown) => void
}

let plugins = answers()
const listeners = new Map<string, Listener>()
let count = 0

/** Lets the page hear an event of a plugin. */
function tell(plugin: keyof Plugins, event: string, data: unknown) {
  for (const one of [...listeners.values()]) if (one.plugin === plugin && one.event === event) one.hear(data)
}

/** The phone's end of the bridge. The page speaks to it through the real library. */
Object.assign(Capacitor, {
  PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
    name,
    methods: [
      { name: 'addListener' },
      { name: 'removeListener' },
      ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
    ],
  })),
  nativePromise: async (plugin: keyof Plugins, method: string, options: unknown) =>
    (plugins[plugin] as Record<string, Method>)[method](options),
  nativeCallback: async (
    plugin: string,
    method: string,
    options: { eventName: string; callbackId?: string },
    hear: Listener['hear'],
  ) => {
    if (method === 'removeListener') return void listeners.delete(options.callbackId ?? '')
    const id = String(++count)
    listeners.set(id, { plugin, event: options.eventName, hear })
    return id
  },
})

/** Puts the page into the Android app for this test. Call it before `visit()`. */
export function startPhone() {
  plugins = answers()
  listeners.clear()
  Object.assign(window, { androidBridge: {} })
  onTestFinished(() => {
    delete (window as { androidBridge?: unknown }).androidBridge
    focusManager.setFocused(undefined)
  })
  return {
    ...plugins,
    /** Waits until the page has taken over the phone's screen. */
    started: () => expect.poll(() => plugins.SplashScreen.hide).toHaveBeenCalled(),
    leave: () => tell('App', 'appStateChange', { isActive: false }),
    comeBack: () => tell('App', 'appStateChange', { isActive: true }),
    pressBack: (canGoBack = true) => tell('App', 'backButton', { canGoBack }),
    openLink: (url: string) => tell('App', 'appUrlOpen', { url }),
    pressNotification: (data: object) =>
      tell('PushNotifications', 'pushNotificationActionPerformed', { notification: { data } }),
    download: (bytes: number, contentLength: number) => tell('Filesystem', 'progress', { bytes, contentLength }),
  }
}

export type Phone = ReturnType<typeof startPhone>
