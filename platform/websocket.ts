import type { Server } from 'node:http'
import { type WebSocket, WebSocketServer } from 'ws'
import { channelOf, signChannel } from './core/channels.ts'
import type { Platform } from './platform'

interface Message {
  event: string
  data?: { channel: string; auth?: string }
}

function read(text: string): Message {
  try {
    return JSON.parse(text)
  } catch {
    return { event: 'unreadable' }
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
    const { event, data } = read(String(text))
    if (event === 'pusher:ping') say('pusher:pong')
    if (event === 'pusher:subscribe' && data) void join(data.channel, data.auth)
    if (event === 'pusher:unsubscribe' && data) leave(data.channel)
  })
  socket.on('close', () => {
    for (const stop of joined.values()) stop()
  })
  say('pusher:connection_established', { socket_id: socketId, activity_timeout: 120 })
}

/** Answers the live channel on the port of a server. */
export function serveWebsocket(current: () => Promise<Platform>, server: Server) {
  const sockets = new WebSocketServer({ server })
  sockets.on('connection', (socket) => serve(socket, current))
  // The server reports its own failures, and these are the same.
  sockets.on('error', () => {})
  return () => {
    for (const socket of sockets.clients) socket.terminate()
    sockets.close()
  }
}
