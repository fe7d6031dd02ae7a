import { settings } from 'platform/records/settings'
import { taxRates } from 'platform/records/tax'
import { platformClient } from 'tests/platform-client'
import { dice } from 'tests/random-trade'
import { expect, test } from 'vitest'
import type { PosProduct } from '@/data/counter/counter-products'
import type { Coupon } from '@/data/customers/coupons'
import type { Customer } from '@/data/customers/customers'
import { cartFigures, type TaxRules } from '../cart/figures'
import { addLines, productLine, setLineQuantity, tierLine } from '../cart/lines'
import { newSale } from './sale'
import { cartBody } from './sale-body'

test('the platform charges any cart what the counter shows', async () => {
  const { shop, send } = platformClient()
  const random = dice(7)
  const below = (end: number) => Math.floor(random() * end)
  const oneOf = <T>(all: T[]) => all[below(all.length)]
  const maybe = () => random() < 0.5

  const products: PosProduct[] = (await send('GET /v1/sales/pos/products?limit=200')).data
  const customers: Customer[] = (await send('GET /v1/customers?per_page=50')).data
  const coupons: Coupon[] = (await send('GET /v1/marketing/coupons')).data
  const rates = taxRates(shop).all()

  for (let cart = 1; cart <= 300; cart++) {
    for (const rate of rates) rate.rate = oneOf(['2.25', '5.00', '7.50', '15.00'])
    const rules: TaxRules = {
      tax_enabled: random() < 0.8,
      tax_mode: oneOf(['order', 'product']),
      order_tax_inclusive: maybe(),
      order_tax_rate_ids: rates.filter(maybe).map(({ id }) => id),
      rates,
    }
    const { rates: _, ...chosen } = rules
    Object.assign(settings(shop), chosen)

    // Small carts stay below what a label grants at most, so that its percentage counts.
    const mostUnits = oneOf([2, 250])
    const sale = newSale(oneOf(['pickup', 'delivery']))
    for (let line = 0; line <= below(4); line++) {
      const product = oneOf(products)
      const variant = oneOf(product.variants) ?? null
      const isWholesale = product.wholesale_tiers.length > 0 && maybe()
      const added = isWholesale
        ? tierLine(product, variant, oneOf(product.wholesale_tiers).min_qty)
        : productLine(product, variant, 1)
      sale.lines = setLineQuantity(addLines(sale.lines, [added]), added.key, 1 + below(mostUnits))
    }
    sale.isTaxManual = !(rules.tax_enabled && rules.tax_mode === 'product') && maybe()
    sale.adjustments = {
      discount: oneOf(['', '7.77', '33.33']),
      discountMode: oneOf(['flat', 'percent']),
      tax: sale.isTaxManual ? oneOf(['', '7.5', '13.13']) : '',
      taxMode: oneOf(['flat', 'percent']),
      shipping: oneOf(['', '60', '120.50']),
    }
    const customer: Customer | undefined = maybe()
      ? (await send(`GET /v1/customers/${oneOf(customers).id}`)).data
      : undefined
    sale.customer = String(customer?.id ?? '')
    const coupon = oneOf(coupons)
    const check = { code: coupon.code, items: sale.lines, customer_id: customer?.id ?? null }
    const { status, data: grant } = await send('POST /v1/sales/pos/validate-coupon', check)
    if (status === 200) {
      const shippingOverride = grant.shipping_override && Number(grant.shipping_override)
      const result = { discount: Number(grant.discount), shippingOverride, message: '', customerId: null }
      sale.coupon = { ...result, valid: true, coupon }
    }

    const figures = cartFigures(sale, rules, customer?.labels)
    const body = cartBody(sale, { figures, customer, session: null, warehouse: {} })
    const { data: order } = await send('POST /v1/sales/pos', { ...body, status: 'draft' })
    const shown = Object.entries(figures.totals).map(([name, amount]) => [name, amount.toFixed(2)])
    expect(order, `cart ${cart}`).toMatchObject(Object.fromEntries(shown))
  }
})
