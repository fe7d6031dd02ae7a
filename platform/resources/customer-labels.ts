/*
 * Lists, adds, changes and deletes the labels that customers wear, each with an optional discount.
 * Both writing routes take their values from read, which returns the full set of fields, so a PUT
 * replaces them all and a field left out falls back to its default. Who wears a label is stored on
 * the label as customer_ids, which read never returns and a change therefore leaves alone.
 */
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { checkAmount, checkPercentage, money } from '../core/money'
import { wrongField } from '../core/refusal'
import { seedLabels } from '../engines/demo/customer-seed'
import { type CustomerLabelRecord, customerLabels, showLabel } from '../records/customers'

const subject = ({ id, name }: CustomerLabelRecord) => ({ type: 'customer_label', id, label: name })

const amount = (value: unknown) => (value === null || value === undefined ? null : money(value))

const AMOUNTS = ['discount_value', 'min_order', 'max_discount']

/** The label that a form sends; it sends every field. */
function read({ shop, body, params }: Call): Omit<CustomerLabelRecord, 'id' | 'customer_ids'> {
  const name = String(body.name ?? '').trim()
  // Case does not count, so "vip" clashes with "VIP". The label being changed is skipped by its
  // id; on a POST there is no id, Number gives NaN, and since NaN equals nothing no label is
  // skipped.
  const taken = customerLabels(shop).first(
    (one) => one.name.toLowerCase() === name.toLowerCase() && one.id !== Number(params.id),
  )
  const problem = !name ? 'Name the label.' : taken ? 'There is already a label with this name.' : undefined
  if (problem) throw wrongField('name', problem)
  const { color = '#2563eb', discount_type = null, is_active = true } = body
  const discounted = discount_type !== null
  // Without a discount type the amounts go unchecked, because they are stored as null whatever was
  // sent: a discount_value of 5 with a null type is dropped.
  for (const field of discounted ? AMOUNTS : []) checkAmount(field, body[field])
  if (discount_type === 'percent') checkPercentage('discount_value', body.discount_value)
  return {
    name,
    color,
    discount_type,
    discount_value: discounted ? amount(body.discount_value) : null,
    min_order: discounted ? amount(body.min_order) : null,
    max_discount: discounted ? amount(body.max_discount) : null,
    starts_at: discounted ? (body.starts_at ?? null) : null,
    expires_at: discounted ? (body.expires_at ?? null) : null,
    is_active,
  }
}

export default define({
  seed: seedLabels,
  routes: {
    'GET /v1/customer-labels': ({ shop }) => ({ data: customerLabels(shop).all().map(showLabel) }),
    'POST /v1/customer-labels': (call) => {
      const label = customerLabels(call.shop).add({ ...read(call), customer_ids: [] })
      trail(call, 'created', subject(label), {}, call.body)
      return { data: showLabel(label) }
    },
    'PUT /v1/customer-labels/{id}': (call) => {
      const labels = customerLabels(call.shop)
      const before = { ...labels.find(call.id) }
      const label = labels.change(call.id, read(call))
      trail(call, 'updated', subject(label), before, label)
      return { data: showLabel(label) }
    },
    'DELETE /v1/customer-labels/{id}': (call) => {
      const label = customerLabels(call.shop).find(call.id)
      customerLabels(call.shop).remove(label.id)
      trail(call, 'deleted', subject(label))
    },
  },
})
