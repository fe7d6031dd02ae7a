/*
 * Runs the bulk entry hook for customers in a browser against a faked fetch, and checks the
 * duplicate check, the creation of rows and the note about debts. Each test picks one answer that
 * serves whatever the hook asks, so the same object has to satisfy the bulk request and the read
 * behind keepsDebts.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { expect, onTestFinished, test, vi } from 'vitest'
import { renderHook } from 'vitest-browser-react'
import { useCustomerBulkConfig } from './customers-bulk'

/** The configuration, with a server that always gives the same answer. */
async function config(answer: object) {
  // A Response body can be read once, so each call gets a new one.
  const request = vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json(answer))
  onTestFinished(() => request.mockRestore())
  const cache = new QueryClient()
  const list = ['customers', 1]
  // Without a cached list there would be no query state to look at. The empty array also has no
  // first customer in it, so useKeepsDebts finds nothing to start from and has to ask.
  cache.setQueryData(list, [])
  const { result } = await renderHook(() => useCustomerBulkConfig(), {
    wrapper: ({ children }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>,
  })
  // The state is looked up on each call, so a test sees what bulkCreate has changed by then.
  return { ...result.current, request, isOutdated: () => cache.getQueryState(list)?.isInvalidated }
}

test('rows without phone and e-mail have no duplicates, and nobody is asked', async () => {
  const { bulkCheck, request } = await config({ duplicate_phones: ['01711'], duplicate_emails: [] })
  expect(await bulkCheck?.([{ first_name: 'Nadia', phone: ' ', email: '' }])).toEqual({ duplicates: {} })
  expect(request).not.toHaveBeenCalledWith(expect.stringContaining('bulk-check'), expect.anything())
  expect(await bulkCheck?.([{ phone: '01711' }])).toEqual({ duplicates: { phone: ['01711'], email: [] } })
})

test('what is wrong with a place shows where the place is chosen', async () => {
  const errors = [
    { row_index: 0, field: 'city', message: 'Unknown' },
    { row_index: 1, field: 'phone', message: 'Taken' },
  ]
  const { bulkCreate, isOutdated } = await config({ created: [], errors })
  const result = await bulkCreate([{}, {}])
  expect(result.errors.map((error) => error.field)).toEqual(['district_id', 'phone'])
  expect(isOutdated()).toBe(false)
})

test('one created customer is enough to load the lists again', async () => {
  const { bulkCreate, isOutdated } = await config({ created: [{ row_index: 0 }], errors: [] })
  await bulkCreate([{}])
  expect(isOutdated()).toBe(true)
})

test('debts that the server doesn’t keep are not lost in silence', async () => {
  const made = { created: [{ row_index: 0 }], errors: [] }
  // The customer in data has no opening_balance, which keepsDebts takes as a server that doesn't
  // keep debts.
  const { bulkCreate, request } = await config({ ...made, data: [{ id: 1 }] })
  expect((await bulkCreate([{ first_name: 'Rina', opening_balance: '500' }])).note).toContain('not saved')
  expect((await bulkCreate([{ first_name: 'Rina', opening_balance: ' ' }])).note).toBeUndefined()
  const body = '{"rows":[{"first_name":"Rina"}]}'
  expect(request).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ body }))
  // keepsDebts asks the server each time, so the new answer counts at once.
  request.mockImplementation(async () => Response.json({ ...made, data: [{ id: 1, opening_balance: '500.00' }] }))
  expect((await bulkCreate([{ first_name: 'Rina', opening_balance: '500' }])).note).toBeUndefined()
})
