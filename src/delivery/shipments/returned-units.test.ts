import { expect, test } from 'vitest'
import { holdsBarcode, mostOf, returnedLines } from './returned-units'

test('no more units come back than were ordered, and no barcode counts as units', () => {
  expect(mostOf({ restocked: '1', damaged: '' }, 3, 'damaged')).toBe(2)
  expect(mostOf({ restocked: '8941100000058', damaged: '' }, 3, 'damaged')).toBe(0)
  expect(returnedLines({ 7: { restocked: '', damaged: '1' }, 8: { restocked: '0', damaged: '' } })).toEqual([
    { order_item_id: 7, restock_quantity: 0, damaged_quantity: 1 },
  ])
  expect(holdsBarcode({ 7: { restocked: '2', damaged: '0' }, 8: undefined })).toBe(false)
  expect(holdsBarcode({ 7: { restocked: '2', damaged: '8941100000058' } })).toBe(true)
})
