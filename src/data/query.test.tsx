/*
 * Tests the query texts and the life of a change made with useChange: which reads it loads again,
 * how long it rests, and which key it sends. The hooks run in a real browser page with a query
 * client of their own, and mocked loads and changes stand in for the server. Polling waits for
 * states that follow a change only after a while.
 */
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderHook } from 'vitest-browser-react'
import { ConnectionError } from '@/lib/api'
import { Attempts, fullQueryString, queryString, useChange } from './query'

/**
 * One field for each kind of value. The short form drops "all", 0 and false, which the full form
 * writes out; both drop empty text, null and undefined, and write true as 1.
 */
const FILTERS = { status: 'all', q: 'a b', page: 0, low: false, archived: true, to: '', from: null, type: undefined }

test.each([
  [queryString(FILTERS), '?q=a+b&archived=1'],
  [fullQueryString(FILTERS), '?status=all&q=a+b&page=0&low=0&archived=1'],
  [queryString({ status: 'all', page: 0 }), ''],
  [fullQueryString({ search: '' }), ''],
])('writes %s', (text, expected) => {
  expect(text).toBe(expected)
})

// Both keys given to the change match the one open read, which must still load once per change:
// one load at first, a second after the lost answer, a third after the success.
test('a change loads each open read once, also when its answer was lost', async () => {
  const load = vi.fn(async () => 'record')
  // Rejects as fetch does when the connection fails. The change may have been stored all the same,
  // so the read has to be loaded again.
  const change = vi.fn(async () => 'done').mockRejectedValueOnce(new TypeError('Failed to fetch'))
  const cache = new QueryClient()
  const { result } = await renderHook(
    () => ({
      read: useQuery({ queryKey: ['products', 5], queryFn: load }),
      save: useChange(change, [['products'], ['products', 5]]),
    }),
    { wrapper: ({ children }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider> },
  )
  await expect.poll(() => result.current.read.isSuccess).toBe(true)
  await expect(result.current.save.mutateAsync()).rejects.toThrow('Failed to fetch')
  await expect.poll(() => load).toHaveBeenCalledTimes(2)
  await result.current.save.mutateAsync()
  await expect.poll(() => result.current.read.isFetching).toBe(false)
  expect(load).toHaveBeenCalledTimes(3)
})

test('a first read that began before a change is asked for again, and its old answer never shown', async () => {
  let answer = (_: string) => {}
  const first = new Promise<string>((resolve) => {
    answer = resolve
  })
  // The first load hangs on a promise that the test settles by hand; later loads answer "after".
  const load = vi.fn(async () => 'after').mockReturnValueOnce(first)
  const seen = new Set<string | undefined>()
  const { result } = await renderHook(
    () => {
      const read = useQuery({ queryKey: ['held'], queryFn: load })
      // Collects the data of each render, so that even a brief appearance of the old answer would
      // be caught.
      seen.add(read.data)
      return useChange(async () => 'done', [['held']])
    },
    { wrapper: ({ children }) => <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider> },
  )
  await result.current.mutateAsync()
  // The old answer arrives only now, when the change is already through.
  answer('before')
  await expect.poll(() => result.current.isResting).toBe(true)
  await expect.poll(() => result.current.isResting).toBe(false)
  expect([...seen]).toEqual([undefined, 'after'])
})

test('a change rests until the page shows what it has changed, and for a second at least', async () => {
  const load = vi.fn(async () => 'record')
  const { result } = await renderHook(
    () => ({
      read: useQuery({ queryKey: ['claims'], queryFn: load }),
      approve: useChange(async () => 'done', [['claims']]),
    }),
    { wrapper: ({ children }) => <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider> },
  )
  await expect.poll(() => result.current.read.isSuccess).toBe(true)
  const restsFor = async (wait: number) => {
    // Delays just the next load, which is the one that the change sets off.
    load.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, wait, 'record')))
    const start = performance.now()
    await result.current.approve.mutateAsync()
    await expect.poll(() => result.current.approve.isResting).toBe(true)
    await expect.poll(() => result.current.approve.isResting).toBe(false)
    return performance.now() - start
  }
  // A load that answers at once still leaves the full second of rest; one of 1500 ms makes the
  // rest as long as itself.
  expect(await restsFor(0)).toBeGreaterThanOrEqual(999)
  expect(await restsFor(1500)).toBeGreaterThanOrEqual(1499)
})

test('only within one attempt is the same request a repetition', async () => {
  const keys: string[] = []
  const send = async (_: string, key: string) => {
    keys.push(key)
    throw new ConnectionError()
  }
  // Changed in place below, without a new render: the count has to be read when a change is sent.
  const attempts = { count: 0 }
  const { result } = await renderHook(() => useChange(send), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={new QueryClient()}>
        <Attempts value={attempts}>{children}</Attempts>
      </QueryClientProvider>
    ),
  })
  // The same input each time, with the failure swallowed, so only the attempt can make the keys
  // differ.
  const pay = () => result.current.mutateAsync('a mug').catch(() => {})
  await pay()
  await pay()
  // The form opens anew, for the next customer.
  attempts.count++
  await pay()
  expect(keys[1]).toBe(keys[0])
  expect(keys[2]).not.toBe(keys[0])
})

test('what succeeded counts, though its words went wrong', async () => {
  // The words read a name from null and throw. That error is expected to reach the window, where
  // this keeps it from being reported as uncaught.
  window.addEventListener('error', (event) => event.preventDefault(), { once: true })
  const { result } = await renderHook(
    () => useChange(async () => null as unknown as { name: string }, [], { done: ({ name }) => name }),
    { wrapper: ({ children }) => <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider> },
  )
  // The caller still gets the answer of the change, not the error of its words.
  expect(await result.current.mutateAsync()).toBeNull()
})
