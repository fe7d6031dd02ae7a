import { apiUrl, sessionHeaders } from './api'
import { REALTIME_HOST, REALTIME_KEY, REALTIME_PORT } from './config'
import { onSessionChange, onSessionEnd } from './session'

type Hear = (event: string, data: unknown) => void

/** The page's live connection to the platform. */
export interface Echo {
  /** Joins a private channel and hears every event on it. */
  join: (channel: string, hear: Hear) => void
  leave: (channel: string) => void
  disconnect: () => void
}

/** A page that is just opening needs its connection for itself. */
const pageStands = new Promise((resolve) => setTimeout(resolve, 2000))

/** Opens the websocket; tests put a stand-in here. */
export const websocket = {
  async connect(): Promise<Echo> {
    await pageStands
    const { default: Pusher } = await import('pusher-js')
    const client = new Pusher(REALTIME_KEY, {
      cluster: '',
      wsHost: REALTIME_HOST || window.location.hostname,
      wsPort: REALTIME_PORT,
      wssPort: REALTIME_PORT,
      // Pages loaded over HTTPS use TLS all the same.
      forceTLS: false,
      enabledTransports: ['ws', 'wss'],
      channelAuthorization: {
        transport: 'ajax',
        endpoint: apiUrl('/v1/notifications/broadcast-auth'),
        headersProvider: () => ({ Accept: 'application/json', ...sessionHeaders() }),
      },
    })
    return {
      join: (channel, hear) => client.subscribe(`private-${channel}`).bind_global(hear),
      leave: (channel) => client.unsubscribe(`private-${channel}`),
      disconnect: () => client.disconnect(),
    }
  },
}

/** Who listens, by channel. They outlive the connection and join every new one. */
const listeners = new Map<string, Hear>()
let echo: Promise<Echo> | null = null

/** The one connection of the page, made at its first use with the session of that moment. */
export function getEcho() {
  if (!echo) {
    const waiting = [...listeners]
    const opening = websocket.connect().then((client) => {
      for (const [channel, hear] of waiting) client.join(channel, hear)
      return client
    })
    echo = opening
    // Live alerts are an extra: without them everything still loads, and the next use tries again.
    opening.catch(() => {
      if (echo === opening) echo = null
    })
  }
  return echo
}

const withEcho = (use: (client: Echo) => void) => void echo?.then(use, () => {})

/** Drops the connection. The next `getEcho` makes a new one, which everybody who listens joins. */
export function disconnectEcho() {
  withEcho((client) => client.disconnect())
  echo = null
}

function rejoin() {
  if (listeners.size) void getEcho()
}

/** Goes on listening with the session as it is now. */
export function reconnectEcho() {
  disconnectEcho()
  rejoin()
}

/** Hears every event of a private channel until the answered function is called. */
export function listenOn(channel: string, hear: Hear) {
  const isOpen = echo !== null
  listeners.set(channel, hear)
  if (isOpen) withEcho((client) => client.join(channel, hear))
  else void getEcho()
  return () => {
    listeners.delete(channel)
    withEcho((client) => client.leave(channel))
  }
}

// A connection belongs to the session that made it.
onSessionEnd(disconnectEcho)
onSessionChange(() => {
  disconnectEcho()
  // The new session is stored right after this call.
  setTimeout(rejoin)
})

const HALF_A_MINUTE = 30_000
let hiddenAt = 0

// The Android shell drops the connection when another app comes to the front. One that a phone has slept through only
// looks open.
if (typeof document !== 'undefined') {
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') hiddenAt = Date.now()
    else if (Date.now() - hiddenAt > HALF_A_MINUTE) reconnectEcho()
    else rejoin()
  })
}
