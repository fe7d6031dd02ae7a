import type { IncomingMessage, Server } from 'node:http'
import { type WebSocket, WebSocketServer } from 'ws'
import * as z from 'zod/mini'
import { channelOf, signChannel } from './core/channels.ts'
import type { Platform } from './platform'

const MESSAGE = z.union([
  z.object({
    event: z.enum(['pusher:subscribe', 'pusher:unsubscribe']),
    data: z.object({ channel: z.string(), auth: z.optional(z.string()) }),
  }),
  z.object({ event: z.literal('pusher:ping') }),
])

/** Any page can send anything: what isn't understood is nothing. */
function read(text: string) {
  try {
    return MESSAGE.parse(JSON.parse(text))
  } catch {
    return undefined
  }
}

/** Speaks the Pusher protocol with one page: it joins channels, and hears what happens in their shops. */
function serve(socket: WebSocket, current: () => Promise<Platform>) {
  const socketId = `${process.pid}.${Math.floor(Math.random() * 1e9)}`
  const joined = new Map<string, () => void>()
  const say = (event: string, data: object = {}, channel?: string) =>
    socket.send(JSON.stringify({ event, channel, data: JSON.stringify(data) }))
  const leave = (channel: string) => {
    joined.get(channel)?.()
    joined.delete(channel)
  }

  const join = async (channel: string, auth = '') => {
    const { world } = await current()
    if (auth.split(':')[1] !== (await signChannel(world, socketId, channel))) {
      return say('pusher:subscription_error', { type: 'AuthError', status: 403 }, channel)
    }
    leave(channel)
    const stop = world.onEvent(({ shop_id, name, data }) => {
      if (channelOf(shop_id) === channel) say(name, data, channel)
    })
    joined.set(channel, stop)
    say('pusher_internal:subscription_succeeded', {}, channel)
  }

  socket.on('message', (text) => {
    const message = read(String(text))
    if (message?.event === 'pusher:ping') say('pusher:pong')
    // Where the program is broken there is no platform to join; the page tries again.
    if (message?.event === 'pusher:subscribe') {
      join(message.data.channel, message.data.auth).catch(() => socket.close())
    }
    if (message?.event === 'pusher:unsubscribe') leave(message.data.channel)
  })
  // What isn't even a message closes the connection by itself.
  socket.on('error', () => {})
  socket.on('close', () => {
    for (const stop of joined.values()) stop()
  })
  say('pusher:connection_established', { socket_id: socketId, activity_timeout: 120 })
}

const hostName = (address = '') => address.replace(/^\w+:\/\//, '').replace(/:\d+$/, '')

/** Programs that are no browser send no origin. Behind a proxy or tunnel the host is another one, but the browser knows. */
export const isOwnPage = ({ headers }: IncomingMessage) =>
  !headers.origin || headers['sec-fetch-site'] === 'same-origin' || hostName(headers.origin) === hostName(headers.host)

/** Answers the live channel on the port of a server, to pages of the same host. */
export function serveWebsocket(current: () => Promise<Platform>, server: Server) {
  const sockets = new WebSocketServer({
    server,
    maxPayload: 10_000,
    verifyClient: ({ req }: { req: IncomingMessage }) => isOwnPage(req),
  })
  sockets.on('connection', (socket) => serve(socket, current))
  // The server reports its own failures, and these are the same.
  sockets.on('error', () => {})
  return () => {
    for (const socket of sockets.clients) socket.terminate()
    sockets.close()
  }
}
