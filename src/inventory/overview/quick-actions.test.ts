import { expect, test } from 'vitest'
import { quickActionsFor } from './quick-actions'

test.each([
  [undefined, undefined, ['Movement log']],
  [false, true, ['Movement log', 'Serials']],
  [true, false, ['Movement log', 'Batch queues', 'Expiry']],
])('with expiry dates %s and serial numbers %s goods are tracked by %s', (expiry, serial, labels) => {
  const capabilities = { has_expiry_products: Boolean(expiry), has_serial_products: Boolean(serial) }
  const [, tracking] = quickActionsFor(() => true, expiry === undefined ? undefined : capabilities)
  expect(tracking.actions.map(({ label }) => label)).toEqual(labels)
})
