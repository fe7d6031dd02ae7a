import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderHook } from 'vitest-browser-react'
import { fullQueryString, queryString, useChange } from './query'

const FILTERS = { status: 'all', q: 'a b', page: 0, low: false, archived: true, to: '', from: null, type: undefined }

test.each([
  [queryString(FILTERS), '?q=a+b&archived=1'],
  [fullQueryString(FILTERS), '?status=all&q=a+b&page=0&low=0&archived=1'],
  [queryString({ status: 'all', page: 0 }), ''],
  [fullQueryString({ search: '' }), ''],
])('writes %s', (text, expected) => {
  expect(text).toBe(expected)
})

test('a change loads each open read once, also when its answer was lost', async () => {
  const load = vi.fn(async () => 'record')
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
