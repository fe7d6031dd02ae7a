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

test('a connection that a phone has slept through is made anew', async () => {
  const leave = listenOn('store.1', () => {})
  await getEcho()
  const state = vi.spyOn(document, 'visibilityState', 'get')
  const sleep = async (seconds: number) => {
    const start = Date.now()
    state.mockReturnValue('hidden')
    document.dispatchEvent(new Event('visibilitychange'))
    const clock = vi.spyOn(Date, 'now').mockReturnValue(start + seconds * 1000)
    state.mockReturnValue('visible')
    document.dispatchEvent(new Event('visibilitychange'))
    clock.mockRestore()
    await getEcho()
  }
  await sleep(5)
  expect(connections).toHaveLength(1)
  await sleep(40)
  expect(connections).toEqual([['store.1', 'closed'], ['store.1']])
  leave()
})
