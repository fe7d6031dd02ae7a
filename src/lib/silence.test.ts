import { afterEach, expect, test, vi } from 'vitest'
import { get, isRefused, post } from './api'
import { retryRead } from './query-client'
import { endWhenSilent } from './silence'

afterEach(() => void vi.useRealTimers())

test('a line is given up when it has been silent for too long, however long it was heard before', async () => {
  vi.useFakeTimers()
  const { signal, heard } = endWhenSilent(300)
  for (let times = 0; times < 4; times += 1) {
    vi.advanceTimersByTime(299)
    heard()
  }
  expect(signal.aborted).toBe(false)
  vi.advanceTimersByTime(300)
  expect(signal.aborted).toBe(true)
})

test.each([
  ['a read', () => get('/v1/products'), 120_000],
  ['a change', () => post('/v1/products', 'x'.repeat(99_998)), 130_000],
])('%s without an answer counts as lost, not as refused', async (_, send, patience) => {
  vi.spyOn(window, 'fetch').mockImplementation(
    (_, init) =>
      new Promise((_, reject) => {
        init?.signal?.addEventListener('abort', () => reject(init.signal?.reason))
      }),
  )
  vi.useFakeTimers()
  const outcome = vi.fn()
  send().catch(outcome)
  await vi.advanceTimersByTimeAsync(patience - 1)
  expect(outcome).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  const [error] = outcome.mock.calls[0]
  expect([isRefused(error), retryRead(0, error)]).toEqual([false, false])
})
