/*
 * Keeps a shop's coupons: lists them with their uses, and creates or changes them after a check.
 * Both writing routes run the sent form through read, laid over an empty coupon or over the stored
 * one, and leave an entry in the activity trail. The seed fills a shop with running, expired and
 * switched-off examples.
 */
import type { Coupon } from '@/data/customers/coupons'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, checkAmount, checkPercentage, money } from '../core/money'
import { matches, paged } from '../core/query'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { usesOf } from '../engines/orders/order-pricing'
import { type CouponRecord, coupons } from '../records/coupons'

const EMPTY: Omit<CouponRecord, 'id'> = {
  title: '',
  code: '',
  coupon_type: 'default',
  discount_type: null,
  value: null,
  max_discount: null,
  min_order: null,
  per_customer_limit: 1,
  starts_at: null,
  expires_at: null,
  is_active: true,
}

/**
 * The count is taken from the uses at each answer and is not part of the stored record, so it
 * cannot fall out of step.
 */
const show = (shop: Shop, coupon: CouponRecord): Coupon => ({ ...coupon, used_count: usesOf(shop, coupon).length })

const subject = ({ id, code }: CouponRecord) => ({ type: 'coupon', id, label: code })

const amount = (value: unknown) => (value === null ? null : money(value))

/** The coupon that a form sends over the one that is stored, checked. */
function read({ shop, body, params }: Call, stored: Omit<CouponRecord, 'id'>): Omit<CouponRecord, 'id'> {
  // Fields that are not sent keep their stored value, so a change may send just a few of them.
  const coupon: Omit<CouponRecord, 'id'> = { ...stored, ...body }
  // Results are not used here: these checks stop a bad number by throwing, before anything is
  // compared or formatted.
  for (const field of ['value', 'max_discount', 'min_order'] as const) checkAmount(field, coupon[field])
  if (coupon.discount_type === 'percent') checkPercentage('value', coupon.value)
  const code = coupon.code.trim()
  // Codes differ by more than case, so "eid200" is taken while EID200 exists. A coupon may keep
  // its own code on a change; for a new one params.id is missing, Number gives NaN, and no coupon
  // is left out.
  const taken = coupons(shop).first(
    (one) => one.code.toLowerCase() === code.toLowerCase() && one.id !== Number(params.id),
  )
  const problems = {
    ...(!code && { code: 'Type a code.' }),
    ...(!(coupon.per_customer_limit >= 1) && { per_customer_limit: 'Let each customer use it once at least.' }),
    ...(taken && { code: `The code ${code} is in use already.` }),
    ...(coupon.starts_at &&
      coupon.expires_at &&
      coupon.expires_at < coupon.starts_at && { expires_at: 'The coupon would end before it starts.' }),
  }
  // The first problem becomes the message, while all of them go along for their fields.
  const [problem] = Object.values(problems)
  if (problem) throw invalid(problem, problems)
  return {
    ...coupon,
    code,
    value: amount(coupon.value),
    // A cap of 0 is none.
    max_discount: cents(coupon.max_discount) ? money(coupon.max_discount) : null,
    min_order: amount(coupon.min_order),
  }
}

export default define({
  seed(shop) {
    const day = (distance: number) => shop.dayOf(shop.stamp(distance))
    const window = { starts_at: `${day(-30)}T00:00`, expires_at: `${day(60)}T23:59` }
    // What a coupon brings itself comes last and wins, which is how the winter sale gets its past
    // dates instead of the window from 30 days ago to 60 days ahead.
    const add = (coupon: Partial<CouponRecord>) => coupons(shop).add({ ...EMPTY, ...window, ...coupon })
    // With 10 percent, the cap of 300 is reached at 3000.
    add({ title: 'Welcome', code: 'WELCOME10', discount_type: 'percent', value: '10.00', max_discount: '300.00' })
    add({
      title: 'Eid gift',
      code: 'EID200',
      discount_type: 'fixed',
      value: '200.00',
      min_order: '1500.00',
      per_customer_limit: 5,
    })
    add({
      title: 'Free delivery',
      code: 'FREESHIP',
      coupon_type: 'free_shipping',
      min_order: '1000.00',
      per_customer_limit: 10,
    })
    add({
      title: 'Winter sale 2023',
      code: 'WINTER23',
      discount_type: 'percent',
      value: '20.00',
      starts_at: '2023-12-01T00:00',
      expires_at: '2024-01-31T23:59',
    })
    add({ title: 'Old leaflet', code: 'LEAFLET', discount_type: 'fixed', value: '75.00', is_active: false })
  },
  routes: {
    'GET /v1/marketing/coupons': ({ shop, query }) => {
      const rows = coupons(shop)
        .newest()
        .filter(({ title, code }) => matches(query.text('search'), title, code))
      // Without a page or a page size the whole list is returned. Uses are counted afterwards, for
      // the rows that go out only.
      const answer = query.text('page') || query.text('per_page') ? paged(rows, query) : { data: rows }
      return { ...answer, data: answer.data.map((coupon) => show(shop, coupon)) }
    },
    'POST /v1/marketing/coupons': (call) => {
      const coupon = coupons(call.shop).add(read(call, EMPTY))
      trail(call, 'created', subject(coupon), {}, call.body)
      return { data: show(call.shop, coupon) }
    },
    'PUT /v1/marketing/coupons/{id}': (call) => {
      // A copy, so that the trail still has the old values once the record is changed. If read
      // refuses the form, change is never reached.
      const before = { ...coupons(call.shop).find(call.id) }
      const coupon = coupons(call.shop).change(call.id, read(call, before))
      trail(call, 'updated', subject(coupon), before, coupon)
      return { data: show(call.shop, coupon) }
    },
  },
})
