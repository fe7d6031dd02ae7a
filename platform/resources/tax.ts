/*
 * Keeps the tax rates of a shop and which of them is the default. `read` merges and checks a body
 * before it is stored; `makeDefault` comes after that, as it needs the id of the stored rate.
 * Deleting a rate also takes it out of the settings for orders.
 */
import type { TaxRate } from '@/data/settings/tax'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { settings } from '../records/settings'
import { taxRates } from '../records/tax'

const subject = ({ id, name }: TaxRate) => ({ type: 'tax_rate', id, label: name })

/** At most one rate is the default. */
function makeDefault(shop: Shop, id: number) {
  // The former default loses its flag in the same pass that sets the new one.
  for (const rate of taxRates(shop).all()) rate.is_default = rate.id === id
}

/**
 * Takes just these four fields from the stored rate or from `EMPTY`, then lays the body over them.
 */
function read({ body }: Call, { name, rate, is_default, is_active }: Omit<TaxRate, 'id'>): Omit<TaxRate, 'id'> {
  const read = { name, rate, is_default, is_active, ...body }
  const percentage = Number(read.rate)
  // The range is tested as a negated "inside", because text such as "abc" becomes NaN, which is
  // neither below 0 nor above 100 and would slip through a test for "outside".
  const problems = {
    ...(!read.name.trim() && { name: 'Name the tax rate.' }),
    ...(!(percentage >= 0 && percentage <= 100) && { rate: 'Type a percentage from 0 to 100.' }),
  }
  // The first problem is the message, the name before the rate; all of them go along by field.
  const [problem] = Object.values(problems)
  if (problem) throw invalid(problem, problems)
  return { ...read, rate: money(read.rate) }
}

const EMPTY = { name: '', rate: '0.00', is_default: false, is_active: true }

export default define({
  seed(shop) {
    taxRates(shop).add({ name: 'VAT', rate: '5.00', is_default: true, is_active: true })
    taxRates(shop).add({ name: 'Supplementary duty', rate: '10.00', is_default: false, is_active: true })
  },
  routes: {
    'GET /v1/tax/rates': ({ shop }) => ({ data: taxRates(shop).all() }),
    'POST /v1/tax/rates': (call) => {
      const rate = taxRates(call.shop).add(read(call, EMPTY))
      if (rate.is_default) makeDefault(call.shop, rate.id)
      trail(call, 'created', subject(rate), {}, call.body)
      return { data: rate }
    },
    'PUT /v1/tax/rates/{id}': (call) => {
      // Copied because the stored rate is about to change and the trail needs the old values.
      const before = { ...taxRates(call.shop).find(call.id) }
      const rate = taxRates(call.shop).change(call.id, read(call, before))
      if (rate.is_default) makeDefault(call.shop, rate.id)
      trail(call, 'updated', subject(rate), before, rate)
      return { data: rate }
    },
    'PATCH /v1/tax/rates/{id}/default': (call) => {
      const rate = taxRates(call.shop).find(call.id)
      const before = { ...rate }
      makeDefault(call.shop, rate.id)
      trail(call, 'updated', subject(rate), before, rate)
      return { data: rate }
    },
    'DELETE /v1/tax/rates/{id}': (call) => {
      const { shop, id } = call
      const rate = taxRates(shop).find(id)
      taxRates(shop).remove(id)
      const record = settings(shop)
      // Otherwise the settings would go on naming a rate that no longer exists.
      record.order_tax_rate_ids = record.order_tax_rate_ids.filter((one) => one !== id)
      trail(call, 'deleted', subject(rate))
    },
  },
})
