import { expect, test } from 'vitest'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { groupOptions } from '@/ui/picker/options'
import { paymentMethodOptions } from './payment-method-options'

test('methods are grouped by kind, and cash stands with cash on delivery', () => {
  const methods = ['gateway', 'cash', 'voucher', 'manual', 'cod'].map((type, id) => ({ id, type, label: type }))
  const groups = groupOptions(paymentMethodOptions(methods as PaymentMethod[]))
  expect(groups.map(({ heading, options }) => [heading, options.map(({ label }) => label)])).toEqual([
    [undefined, ['voucher']],
    ['System Gateway', ['gateway']],
    ['Cash & COD', ['cash', 'cod']],
    ['Manual', ['manual']],
  ])
})
