import { beforeEach, expect, test, vi } from 'vitest'
import { disconnectEcho, getEcho, listenOn, websocket } from './realtime'
import { beginSession, endSession } from './session'

/** What each connection has joined, in the order of their making. */
let connections: string[][]

beforeEach(() => {
  disconnectEcho()
  connections = []
  vi.spyOn(websocket, 'connect').mockImplementation(async () => {
    const joined: string[] = []
    connections.push(joined)
    return {
      join: (channel) => void joined.push(channel),
      leave: (channel) => void joined.splice(joined.indexOf(channel), 1),
      disconnect: () => void joined.push('closed'),
    }
  })
})

test('a page has one connection, which everybody who listens joins once', async () => {
  const leave = listenOn('store.1', () => {})
  expect(getEcho()).toBe(getEcho())
  await getEcho()
  expect(connections).toEqual([['store.1']])
  leave()
  await getEcho()
  expect(connections).toEqual([[]])
})

test('who listens goes on listening when the app comes back, and in a new session', async () => {
  const leave = listenOn('store.1', () => {})
  disconnectEcho()
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => connections).toEqual([['store.1', 'closed'], ['store.1']])
  beginSession('new')
  await expect.poll(() => connections.at(2)).toEqual(['store.1'])
  endSession()
  await expect.poll(() => connections.at(2)).toEqual(['store.1', 'closed'])
  leave()
})
