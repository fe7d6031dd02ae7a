import { afterEach, expect, test, vi } from 'vitest'
import { ApiError, api, get, isRefused, post } from './api'
import { retryRead } from './query-client'
import { stopWaiting } from './silence'

afterEach(() => void vi.useRealTimers())

/** A line that takes requests and answers nothing, until they are given up. */
const deadLine = () =>
  vi.spyOn(window, 'fetch').mockImplementation(
    (_, init) =>
      new Promise((_, reject) => {
        init?.signal?.addEventListener('abort', () => reject(init.signal?.reason))
      }),
  )

test.each([
  ['a read', () => get('/v1/products'), 30_000],
  ['a report', () => get('/v1/reports/order-status'), 120_000],
  ['a change', () => post('/v1/products', 'x'.repeat(99_998)), 130_000],
])('%s without an answer counts as lost, not as refused', async (_, send, patience) => {
  deadLine()
  vi.useFakeTimers()
  const outcome = vi.fn()
  send().catch(outcome)
  await vi.advanceTimersByTimeAsync(patience - 1)
  expect(outcome).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  const [error] = outcome.mock.calls[0]
  expect([isRefused(error), retryRead(0, error)]).toEqual([false, false])
})

test('an answer may take any time as long as more of it comes, and leaves nothing behind', async () => {
  vi.useFakeTimers()
  const pieces = ['{"data":', '"রহিমা"', '}'].map((text) => new TextEncoder().encode(text))
  const body = new ReadableStream({
    async pull(stream) {
      await new Promise((resolve) => setTimeout(resolve, 29_000))
      const piece = pieces.shift()
      if (piece) stream.enqueue(piece)
      else stream.close()
    },
  })
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(body))
  const caller = new AbortController()
  const forget = vi.spyOn(caller.signal, 'removeEventListener')
  const answer = get('/v1/products', caller.signal)
  await vi.advanceTimersByTimeAsync(4 * 29_000)
  expect(await answer).toEqual({ data: 'রহিমা' })
  expect([vi.getTimerCount(), forget.mock.calls.length]).toEqual([0, 1])
})

test('whoever stops waiting gives up what was asked since then, and may repeat it', async () => {
  deadLine()
  const before = post('/v1/orders', { request_key: 'a' })
  const outcome = vi.fn()
  before.catch(outcome)
  await new Promise((resolve) => setTimeout(resolve, 5))
  const since = performance.now()
  const change = post('/v1/orders', { rows: [{ request_key: 'b' }] })
  stopWaiting(since)
  await expect(change).rejects.toMatchObject({ name: 'ConnectionError', fate: 'repeatable' })
  expect(outcome).not.toHaveBeenCalled()
  stopWaiting(0)
  await expect.poll(() => outcome).toHaveBeenCalled()
})

test('only a call with a session says that it has ended', async () => {
  const refusal = { code: 'unauthenticated', message: 'That code is wrong.' }
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json(refusal, { status: 401 }))
  await expect(api('/v1/auth/login/2fa', { method: 'POST' })).rejects.toEqual(
    new ApiError(401, refusal.message, undefined, refusal.code),
  )
})
