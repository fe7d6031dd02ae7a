import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { CONSIGNMENT_STATUS_LABEL } from '@/data/order-wording'

test('the demo shop has more to do than a badge can count, and parcels in every status', async () => {
  const { send } = platformClient()
  expect((await send('GET /v1/reports/nav-counts')).orders).toBeGreaterThan(99)
  const { data } = await send('GET /v1/delivery/consignments?per_page=500')
  const seen = new Set(data.map((parcel: { status: string }) => parcel.status))
  // A failed attempt is an event of a parcel, not a status of its own.
  const { dispatch_error: _, ...statuses } = CONSIGNMENT_STATUS_LABEL
  expect(Object.keys(statuses).filter((status) => !seen.has(status))).toEqual([])
})
