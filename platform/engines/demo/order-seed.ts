/*
 * Replays about a year of trade for the demo shop. Short rows say when an order came, from whom,
 * with which goods and what followed; storyOf turns each into timed actions, and seedOrders runs
 * the actions of all orders in order of time, setting the world's clock before each. The orders
 * thus pass through the ordinary functions for placing, paying and shipping. Customers, stock,
 * payment methods, team members and coupons have to be seeded before.
 */
import type { FulfillmentStatus, OrderSource, OrderStatus } from '@/data/orders/order-status'
import { HOUR } from '@/lib/time'
import { addDays } from '../../core/clock'
import type { Shop } from '../../core/world'
import { customers, defaultAddress, phoneDigits } from '../../records/customers'
import { duesOf, type OrderRecord } from '../../records/orders'
import { paymentMethods } from '../../records/payment-methods'
import { settings } from '../../records/settings'
import { changeFulfillment } from '../orders/fulfillment'
import { findSku, orderLine } from '../orders/order-lines'
import { locate, newOrder } from '../orders/order-new'
import { orderCounts } from '../orders/order-numbers'
import { findCoupon } from '../orders/order-pricing'
import {
  type Actor,
  archiveOrder,
  cancelOrder,
  changeStatus,
  log,
  payOrder,
  placeOrder,
  refundOrder,
} from '../orders/orders'

/**
 * Starts again at the front when the index runs past the end: in a list of eight, index 9 gives
 * the item at 1.
 */
const pick = <T>(from: readonly T[], index: number) => from[index % from.length]

/** Buyers without an account: name | phone | street | upazila | district | postal code. */
const GUESTS = `
Md. Rakibul Hasan | 01911204417 | Char Fasson Bazar, Ward 3 | Char Fasson | Bhola | 8340
মোছাঃ শারমিন আক্তার | 01818550912 | বাড়ি ২২, রোড ৪, সেক্টর ১০ | Uttara | Dhaka | 1230
Abdullah Al Mamun Chowdhury | 01670118236 | Flat 5B, Lake View Tower, Road 113 | Gulshan | Dhaka | 1212
Sadia Islam Priya | 01521907765 | House 7, Zindabazar | Sylhet Sadar | Sylhet | 3100
Shahin Bastraloy | 01715660034 | Shop 112, Islampur Kaporer Bazar | Kotwali | Dhaka | 1100
আব্দুল মালেক | 01933120869 | গ্রাম: কাজীপাড়া | Savar | Dhaka | 1340
Tahmina Sultana | 01778004473 | 45/2 Station Road | Kotwali | Chattogram | 4000
Jubayer Hossain | 01611457700 | College Gate | Tongi | Gazipur | 1710
`
  .trim()
  .split('\n')
  .map((row) => row.split('|').map((cell) => cell.trim()))

/**
 * Eleven first names and eight last names share no divisor, so stepping through both at once gives
 * 88 different pairs, exactly as many as there are viewers. This matters because buyerOf finds a
 * viewer by name; a repeated name would lead to the first one's phone and address.
 */
const FIRST_NAMES = 'Sabina Rokeya Jesmin Nasrin Momtaz Shirin Parvin Lucky Moushumi Rina Bilkis'.split(' ')
const LAST_NAMES = 'Begum Khatun Akter Islam Parveen Yasmin Sultana Rahman'.split(' ')

/** Comments under a live sale are typed in a hurry: some name no street or no known place, two a street beyond every road. */
function typedAddress(index: number) {
  const [, , street, upazila, ...rest] = pick(GUESTS, index)
  // Must come before the next check, which would give these two their ordinary street, as neither
  // 68 nor 80 is divisible by three.
  if (index === 68 || index === 80) return ['House 3, FAIL Road', upazila, ...rest]
  // From 57 on, every third viewer gets a flawed address: an even index such as 60 lacks the
  // street, an odd one such as 57 has a place without district or postal code.
  if (index < 56 || index % 3 !== 0) return [street, upazila, ...rest]
  return index % 2 === 0 ? ['', upazila, ...rest] : [street, 'Notun Bazar', '', '']
}

/** Those who watched a live sale. */
const VIEWERS = Array.from({ length: 88 }, (_, index) => {
  const address = typedAddress(index)
  // The number stays at four digits, from 1001 up to 1871, so each phone has eleven digits and
  // belongs to one viewer only.
  return [`${pick(FIRST_NAMES, index)} ${pick(LAST_NAMES, index)}`, `0171900${1001 + index * 10}`, ...address]
})

/**
 * Finds a buyer by the start of the name, customers before guests and viewers. A row has to write
 * enough of the name to be clear: "Sadia" alone would give the customer Sadia Afrin, so the guest
 * is called "Sadia Islam". A customer without a default address gets nulls for shipping; a guest
 * gets no customer_id.
 */
function buyerOf(shop: Shop, name: string): Partial<OrderRecord> {
  const customer = customers(shop).first((one) => one.name.startsWith(name))
  const address = customer && defaultAddress(customer)
  if (customer) {
    return {
      customer_id: customer.id,
      recipient_name: customer.name,
      recipient_phone: customer.phone,
      shipping_line1: address?.line1 ?? null,
      shipping_area: address?.area ?? null,
      shipping_city: address?.city ?? null,
      shipping_district: address?.district ?? null,
      shipping_postal_code: address?.postal_code ?? null,
    }
  }
  const guest = [...GUESTS, ...VIEWERS].find(([known]) => known.startsWith(name))
  // A misspelt name in a row ends the seeding, so no order is placed for an unknown buyer.
  if (!guest) throw new Error(`Nobody is called ${name}`)
  const [recipient_name, phone, shipping_line1, shipping_area, district, shipping_postal_code] = guest
  return {
    recipient_name,
    recipient_phone: phoneDigits(phone),
    shipping_line1: shipping_line1 || null,
    shipping_area,
    shipping_city: district || null,
    shipping_district: district || null,
    shipping_postal_code: shipping_postal_code || null,
  }
}

/**
 * The detail holds the words after the name of the step: for "pay 500 City Bank" these are "500",
 * "City" and "Bank".
 */
type Act = (shop: Shop, order: OrderRecord, by: Actor, detail: string[]) => void

/**
 * Takes the target status and gives back the act that changes an order to it, so the table below
 * can list such steps by their target alone.
 */
const status =
  (to: OrderStatus): Act =>
  (shop, order, by) =>
    changeStatus(shop, order, to, by)
const parcel =
  (to: FulfillmentStatus): Act =>
  (shop, order, by) =>
    changeFulfillment(shop, order, to, by)

/** What can happen to an order. */
const ACTS = {
  accept: status('processing'),
  complete: status('completed'),
  pack: parcel('processing'),
  ship: parcel('shipped'),
  stall: parcel('on_hold'),
  deliver: parcel('delivered'),
  split: parcel('partial_delivered'),
  /** Its parcel, which every order gets afterwards, has yet to be received. */
  return: (shop, order, by) => {
    // Sets the field directly instead of going through changeFulfillment, and so has to write the
    // log line itself. That line says "from Shipped" in any case, so this step belongs after
    // "ship".
    order.fulfillment_status = 'returned'
    log(shop, order, 'fulfillment_changed', 'Fulfillment changed from Shipped to Returned', by)
  },
  fail: parcel('dispatch_failed'),
  /** "pay", all of it in cash, or "pay 1000 bKash". */
  pay: (shop, order, by, [amount, ...method]) => {
    // Joins the words again, since a label such as "City Bank" has a space. Without a label, a
    // pickup is paid in cash and a delivery on delivery.
    const label = method.join(' ') || (order.fulfillment_type === 'pickup' ? 'Cash' : 'Cash on delivery')
    const payment_method_id = paymentMethods(shop).first((one) => one.label === label)?.id
    // Without an amount, what is due at that moment is paid, so a "pay" after a part payment
    // settles just the rest.
    payOrder(shop, order, { amount: amount ?? duesOf(order).due, payment_method_id, method: label }, by)
  },
  cancel: (shop, order, by) => cancelOrder(shop, order, by, { restock: true, reason: 'Customer changed her mind' }),
  waste: (shop, order, by) => cancelOrder(shop, order, by, { restock: false, reason: 'Stained in the shop' }),
  refund: (shop, order, by) => refundOrder(shop, order, by, 'Wrong size'),
  archive: (shop, order) => archiveOrder(shop, order),
  credit: (shop, order, by) => {
    const rafi = shop.world.users.first((user) => user.first_name === 'Rafi')
    order.credited_to_id = rafi?.id ?? null
    log(shop, order, 'placed_by_changed', `Credited to ${rafi?.name}`, by)
  },
} satisfies Record<string, Act>

interface Extra extends Partial<OrderRecord> {
  /** Sold on credit: paid within so many days from today. */
  dueIn?: number
  /** The code of its coupon. */
  code?: string
}

/** How many hours ago, where, by whom, what, and what has happened since. */
type Row = [hours: number, source: OrderSource | null, buyer: string, items: string, since?: string, more?: Extra]

const checkout = (phone: string): Extra => ({
  status: 'draft',
  checkout: { token: `demo-${phone}`, requires_online_payment: false, phone, email: null, channels: ['sms'] },
})

/**
 * These nulls are spread over the buyer's address in compose and take away area, city and
 * district; street and postal code remain.
 */
const FIRST: Extra = {
  code: 'EID200',
  shipping_area: null,
  shipping_city: null,
  shipping_district: null,
  notes: 'বিকাল ৫টার পরে ডেলিভারি দিন। Call before you come.',
}

/**
 * An empty buyer stands for a sale without a name. A null source, like "pos", means that somebody
 * of the team entered the order. The two equal orders of Md. Rakibul lie six minutes apart, and
 * duplicate detection is already on when they are placed.
 */
const RECENT: Row[] = [
  [0.04, 'storefront', 'Fatema', 'SAR-HSL, KAM-BLO, ORN-CHF', 'pay 1000 bKash, pay 500 City Bank', FIRST],
  [0.3, 'storefront', 'Md. Rakibul', 'KUR-LNG-M'],
  [0.4, 'storefront', 'Md. Rakibul', 'KUR-LNG-M'],
  [0.9, 'pos', 'Nusrat', 'BED-KNG-BLU, TOW-BTH x2', '', checkout('8801755110022')],
  [4, null, 'Abdullah', 'PAN-SLK-M', 'pay 1000 bKash, accept, pack', { channel: 'facebook' }],
  [6, 'woocommerce', 'Sadia Islam', 'KUR-COT-M, ORN-CHF', 'accept, pack, ship, deliver, pay, complete'],
  [7, 'storefront', 'মোছাঃ', 'SAR-JAM-RED, KAN-NAK', 'pay, accept, pack, ship', { manual_discount: '1400.00' }],
  [8, 'storefront', 'Tahmina', 'MAX-COT', 'cancel'],
  [9, null, 'Shahin', 'SAR-TNG x60, KAM-BLO x40', 'pay 60000 bKash, accept', { manual_discount: '6500.00' }],
  [10, 'pos', 'Abdul', 'GAM-COT x100, LUN-CHK x20', 'pay 8000', { is_wholesale: true, dueIn: 14 }],
  [11, 'pos', '', 'SOA-NIM x4, OIL-COC', 'pay, complete'],
  [20, 'shopify', 'Tanvir', 'SHI-OXF-L, JEA-SLM-32', 'accept, pack, fail'],
  [22, 'storefront', 'আব্দুল', 'POT-SET', 'accept, pack, ship, return'],
  [25, 'pos', 'Sharmin', 'SAR-TNG', 'pay, complete, credit'],
  [27, 'storefront', 'Rumana', 'ORN-CHF x2, KID-TEE x2', 'accept, pack, ship, split, pay 600'],
  [30, 'storefront', 'Jubayer', 'PAN-NST', 'accept, stall'],
  [34, 'pos', '', 'PIL-FIB x2', 'pay, complete, archive'],
  [38, 'pos', 'Rumana', 'BAG-TOT', '', { status: 'draft' }],
  [44, null, 'সুমাইয়া', 'MAX-COT', 'pay, refund', { channel: 'messenger' }],
  [50, 'pos', '', 'SHO-SLP x3', '', { status: 'draft' }],
  [70, 'storefront', 'Kamrul', 'BUC-20L, MOS-NET', 'accept, pack, ship, deliver'],
  [120, 'pos', 'Farhana', 'MUG-CER x6', 'waste'],
  [190, 'storefront', 'Mitu', 'LAM-TAB', 'accept, pack, ship, deliver'],
  [360, 'storefront', 'Shahana', 'QUI-WIN', 'accept, pack, ship, deliver'],
  [900, 'pos', 'Rafiqul', 'BED-SGL x10', 'pay 3000', { dueIn: -8 }],
]

const BUYERS = ['Fatema', 'Abdul', 'রহিমা', 'Nusrat', 'Tanvir', 'Sharmin', 'Mahmudul', 'Sadia Islam', 'Rafiqul', 'Imran']
const BUYERS_TOO = ['Ayesha', 'Mitu', 'আরিফ', 'Tasnia', 'Biplob', 'Md. Mostafizur', 'Farhana', 'Tahmina', 'Rumana']
const GOODS = [
  'SAR-TNG',
  'KAM-BLO',
  'ORN-CHF',
  'LUN-CHK',
  'VES-RIB',
  'PIL-FIB',
  'MUG-CER',
  'TOW-BTH',
  'GAM-COT',
  'MAX-COT',
]

const DELIVERED = 'accept, pack, ship, deliver, pay, complete'
const PARCELS = [DELIVERED, DELIVERED, 'cancel', DELIVERED, DELIVERED, DELIVERED, 'accept, pack, ship, return, cancel']
const SOURCES = ['storefront', 'pos', 'storefront', 'pos', 'woocommerce', 'storefront', 'pos', 'shopify'] as const

/** Orders that wait until somebody has verified the buyer. */
const HELD = Array.from({ length: 21 }, (_, index): Row => {
  // Held orders have no further steps and stay as they were placed. They are 13 hours apart, from
  // 56 to 316 hours ago.
  const buyer = index === 3 ? 'Jubayer' : pick(BUYERS_TOO, index)
  return [56 + index * 13, 'storefront', buyer, pick(GOODS, index * 3), '', { is_held: true }]
})

/** What a live sale brought in, most of which nobody has packed yet. */
const LIVE_SALE = VIEWERS.map(([name], index): Row => {
  // Only the first three viewers have steps. For the other 85 the value is undefined, which
  // storyOf reads as no steps.
  const since = ['accept, pack', 'accept, pack, ship', 'accept, pack, ship'][index]
  return [52 + index / 20, 'storefront', name, pick(['LUN-CHK', 'VES-RIB', 'MUG-CER'], index), since]
})

const PAST_ORDERS = 60

/** A year of trade, a little busier towards its end. */
const PAST = Array.from({ length: PAST_ORDERS }, (_, index): Row => {
  // The power of 1.6 moves orders towards the present: index 30 of 60 gives 0.33 of 355 days, 2811
  // hours, plus 96 and 3, so 2910 hours or about 121 days. Half of the orders thus fall into the
  // last third of the year. The 96 keeps all of them at least four days old.
  const hours = 4 * 24 + Math.round((index / PAST_ORDERS) ** 1.6 * 355 * 24) + (index % 9)
  const source = pick(SOURCES, index)
  // Steps of seven through 19 names reach every name before one comes again.
  const buyer = pick([...BUYERS, ...BUYERS_TOO], index * 7)
  // The two goods can never be the same: that would need 2 * index + 1 to be divisible by ten, and
  // it is odd.
  const items = `${pick(GOODS, index)} x${1 + (index % 2)}, ${pick(GOODS, index * 3 + 1)}`
  // Sales in the shop are paid and completed at once, and only every third one has a named buyer.
  if (source === 'pos') return [hours, source, index % 3 ? '' : buyer, items, 'pay, complete']
  return [hours, source, buyer, items, pick(PARCELS, index)]
})

function compose(shop: Shop, [, source, buyer, items, , more = {}]: Row) {
  // dueIn and code are no fields of an order, so they are taken out before the rest is spread into
  // it.
  const { dueIn, code, ...values } = more
  const isPickup = source === 'pos'
  // The order of the spreads matters: first the defaults, then the buyer, then the row's own
  // values, which may replace either, such as the channel "facebook". A pickup counts as delivered
  // from the start unless it is a draft.
  const draft = newOrder(shop, {
    source,
    channel: isPickup ? 'pos' : 'website',
    fulfillment_type: isPickup ? 'pickup' : 'delivery',
    fulfillment_status: isPickup && values.status !== 'draft' ? 'delivered' : 'unfulfilled',
    delivery_charge: isPickup ? '0.00' : '120.00',
    coupon: (code && findCoupon(shop, code)) || null,
    due_date: dueIn === undefined ? null : addDays(shop.today(), dueIn),
    ...(buyer && buyerOf(shop, buyer)),
    ...values,
    items: items.split(', ').map((text) => {
      // "SAR-TNG x60" gives the SKU and 60; without " x" the quantity is 1.
      const [sku, quantity = '1'] = text.split(' x')
      const found = findSku(shop, sku)
      if (!found) throw new Error(`There is no ${sku}`)
      return orderLine(shop, { ...found, quantity: Number(quantity), is_wholesale: values.is_wholesale })
    }),
  })
  // Only deliveries have an address to locate, and this has to wait until the values of the row
  // are in place.
  if (!isPickup) locate(draft)
  return draft
}

interface Happening {
  /**
   * Milliseconds, comparable with the clock's time; seedOrders sorts by it.
   */
  at: number
  act: () => void
}

/** Older orders came between ten in the morning and ten at night, in the same order whatever the time is now. */
function openingTime(at: number, hours: number) {
  // Rows under two days keep their exact age. Older ones can move to a later hour of their day
  // without passing the present, as they lie at least 48 hours back.
  if (hours < 48) return at
  const wholeDaysAgo = new Date(at + (hours % 24) * HOUR)
  // Hour and minute depend on the age alone. Adding 0.5 makes the minutes start again just where
  // Math.round steps up: 52 hours give 08:30 UTC, 52.25 give 08:45 and 52.5 give 09:00. Orders
  // minutes apart in the table so stay minutes apart on the day.
  return wholeDaysAgo.setUTCHours(4 + (Math.round(hours) % 12), ((hours + 0.5) % 1) * 60)
}

/** What happened to one order, each step at its own time. */
function storyOf(shop: Shop, row: Row, now: number): Happening[] {
  const [hours, source, , , since = ''] = row
  const staff = pick(shop.members.all(), Math.round(hours))
  // Orders from a web shop are placed by nobody, but their later steps still need a person, who is
  // then the same member of staff.
  const by = source === 'pos' || source === null ? shop.world.users.find(staff.user_id) : null
  // Splitting an empty text gives one empty step, which the filter removes.
  const steps = since.split(', ').filter(Boolean)
  // Spreads the steps evenly over the age of the order, at most 20 hours apart. Six steps in six
  // hours are 6 / 7 of an hour apart, about 51 minutes; the extra one in the divisor leaves a gap
  // after the last step.
  const pause = Math.min(20 * HOUR, (hours * HOUR) / (steps.length + 1))
  const placedAt = openingTime(now - hours * HOUR, hours)
  // Shared by all actions of this row: the first one fills it and the steps read it. That holds
  // because the pause is above zero, so sorting keeps the placement in front.
  let order: OrderRecord
  return [
    {
      at: placedAt,
      // The order is composed only when its turn comes, so SKUs and buyers are looked up in the
      // shop as earlier actions have left it.
      act: () => {
        order = placeOrder(shop, compose(shop, row), by)
      },
    },
    ...steps.map((step, index) => ({
      at: placedAt + (index + 1) * pause,
      act: () => {
        const [name, ...detail] = step.split(' ')
        // The cast hides a misspelt step from the compiler; it would throw here, when the step is
        // run.
        ACTS[name as keyof typeof ACTS](shop, order, by ?? shop.world.users.find(staff.user_id), detail)
      },
    })),
  ]
}

/** Lets a year of trade happen, in its own time. */
export function seedOrders(shop: Shop) {
  const rows = [...RECENT, ...HELD, ...LIVE_SALE, ...PAST]
  Object.assign(settings(shop), {
    invoice_number_prefix: 'ORD-',
    invoice_number_digits: 5,
    duplicate_detection_enabled: true,
  })
  // There are 25 + 21 + 88 + 60 = 194 rows, so the count starts at 10,292 and reaches 10,486 if
  // each order takes one number.
  orderCounts(shop)[''] = 10_486 - rows.length

  const { clock } = shop.world
  // Read once before the clock is moved. Later calls would give the time of the replay, and all
  // ages would be measured from there.
  const now = clock.now().getTime()
  // Actions of different orders are mixed by time, so an order placed later can find stock that an
  // earlier one has already taken or given back.
  const happenings = rows.flatMap((row) => storyOf(shop, row, now)).sort((a, b) => a.at - b.at)
  for (const { at, act } of happenings) {
    // The clock has to be set before the action, which would otherwise run at the time of the one
    // before it.
    clock.set(new Date(at))
    // The shop screens its buyers since two months.
    settings(shop).fraud_check_enabled = now - at < 60 * 24 * HOUR
    act()
  }
  // Brings the world back to the present. Otherwise its clock would stay at the last action.
  clock.set(new Date())
}
