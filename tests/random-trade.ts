import { addDays } from 'platform/core/clock'
import { bookedEntry } from 'platform/engines/books/book-figures'
import { openTillOf, tills } from 'platform/engines/counter/tills'
import { heldBack } from 'platform/engines/orders/order-stock'
import { entries, isOpening, parties } from 'platform/records/books'
import { claims } from 'platform/records/claims'
import { coupons } from 'platform/records/coupons'
import { customerLabels, customers } from 'platform/records/customers'
import { consignments, isBack } from 'platform/records/delivery'
import { orders } from 'platform/records/orders'
import { paymentLinks } from 'platform/records/payment-links'
import { paymentMethods } from 'platform/records/payment-methods'
import { purchaseOrders } from 'platform/records/purchases'
import { isSame, lots, movements, products, warehouses } from 'platform/records/stock'
import { counts } from 'platform/resources/cycle-counts'
import { isReturnable } from '@/data/delivery/delivery-rules'
import type { platformClient } from './platform-client'
import { recordsOf } from './records-of'

/** Numbers that look random and are the same in every run. */
export function dice(start: number) {
  let state = start
  return () => {
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648
    return state / 2_147_483_648
  }
}

type Request = [line: string, body?: object]

const HOUR = 3_600_000

/** A busy shop: each call of what this answers changes one thing, chosen at random, and tells what it was. */
export function randomTrade({ send, shop, world }: ReturnType<typeof platformClient>, start = 1) {
  const random = dice(start)
  const whole = (from: number, to: number) => from + Math.floor(random() * (to - from + 1))
  const oneOf = <T>(some: readonly T[]): T => some[Math.floor(random() * some.length)]
  const isSo = (chance: number) => random() < chance

  /** Rather something recent, now and then something old or deleted. */
  const order = () => oneOf(isSo(0.8) ? orders(shop).newest().slice(0, 25) : orders(shop).all())
  const method = () => oneOf(paymentMethods(shop).where((one) => one.is_active)).id
  const amount = (most: number) => (isSo(0.4) ? most : Math.round(random() * most * 110) / 100)
  const path = (id = order().id) => `/v1/sales/orders/${id}`

  function goods() {
    const product = oneOf(products(shop).where((one) => one.is_active && !one.deleted_at))
    return { product_id: product.id, product_variant_id: product.variants.length ? oneOf(product.variants).id : null }
  }
  const warehouse = () => oneOf(warehouses(shop).all()).id
  const line = () => ({ ...goods(), quantity: whole(1, 4), is_wholesale: isSo(0.2) })
  const pastDay = () => (isSo(0.5) ? undefined : addDays(shop.today(), -whole(0, 40)))
  const splits = (total: number) => [{ payment_method_id: method(), amount: amount(total) }]
  /** Nobody does business any more with a customer who was deleted. */
  const partners = () =>
    parties(shop).where(
      ({ type, source_id: id }) => !id || type !== 'customer' || customers(shop).get(id) !== undefined,
    )
  /** One that was typed by hand, or a customer. */
  const payer = () => oneOf(partners().filter(({ type, source_id: id }) => !id || type === 'customer')).id

  const buyer = () => oneOf(customers(shop).all()).id

  /** Customers come and go, get labels and lose them, and the labels give another discount. */
  function people(): Request {
    const labels = customerLabels(shop).all()
    const label = oneOf(labels)
    const label_ids = labels.filter(() => isSo(0.3)).map((one) => one.id)
    const discount = { discount_type: oneOf(['percent', 'fixed', null]), discount_value: whole(1, 60) }
    return oneOf<Request>([
      ['POST /v1/customers', { name: `Buyer ${whole(1, 999)}`, label_ids }],
      [`PUT /v1/customers/${buyer()}`, { label_ids }],
      [`DELETE /v1/customers/${buyer()}`],
      [`PUT /v1/customer-labels/${label.id}`, { name: label.name, is_active: isSo(0.8), ...discount }],
    ])
  }

  function sale(): Request {
    const till = tills(shop).first((one) => !one.closed_at)
    const payments = Array.from({ length: whole(0, 2) }, () => ({
      method: 'Cash',
      payment_method_id: isSo(0.6) ? undefined : method(),
      amount: whole(1, 30) * 100,
    }))
    return [
      'POST /v1/sales/pos',
      {
        items: Array.from({ length: whole(1, 3) }, line),
        customer: isSo(0.5) ? { id: buyer() } : undefined,
        fulfillment_type: isSo(0.7) ? 'pickup' : 'delivery',
        order_type: isSo(0.2) ? 'wholesale' : 'retail',
        discount: isSo(0.3) ? 35.5 : 0,
        shipping: 60,
        status: isSo(0.9) ? 'pending' : 'draft',
        pos_session_id: till?.id,
        warehouse_id: isSo(0.5) ? whole(1, 2) : undefined,
        payments,
      },
    ]
  }

  /** By the service of the zone, or by the shop's own rider. */
  function dispatch(): Request {
    const waiting = orders(shop).where((one) => one.fulfillment_type === 'delivery' && !one.tracking_number)
    const { id, courier_id } = oneOf(waiting.slice(-25))
    if (courier_id === null) return [`PUT ${path(id)}`, { courier_id: oneOf([1, 3, 3]) }]
    return ['POST /v1/delivery/dispatch', { order_ids: [id], acknowledge_flagged: true }]
  }

  function parcel(): Request {
    const recent = consignments(shop).newest().slice(0, 60)
    const back = consignments(shop).where((one) => isBack(one) && !one.return_confirmed_at)
    const parcel = oneOf(back.length > 0 && isSo(0.6) ? back : recent)
    const { id, order_id } = parcel
    const address = `/v1/delivery/consignments/${id}`
    if (isSo(0.1)) return [`POST ${address}/${oneOf(['archive', 'restore', 'give-up'])}`]
    if (!parcel.provider && isSo(0.7)) {
      return [`PUT ${path(order_id)}`, { fulfillment_status: oneOf(['delivered', 'partial_delivered', 'returned']) }]
    }
    if (!isReturnable(parcel.status)) return [`DELETE ${address}`]
    const isAll = isSo(0.5)
    /** All that is still out, or a part of it. */
    const someOf = (left: number) => (isAll ? left : whole(0, left))
    const line_breakdown = orders(shop)
      .find(order_id)
      .items.map(({ id: order_item_id, quantity, returned }) => {
        const restock_quantity = someOf(quantity - returned)
        return { order_item_id, restock_quantity, damaged_quantity: someOf(quantity - returned - restock_quantity) }
      })
    return [`POST ${address}/confirm-return`, { line_breakdown }]
  }

  function purchase(): Request {
    const { id, status, items } = oneOf(purchaseOrders(shop).newest().slice(0, 8))
    const address = `/v1/purchasing/purchase-orders/${id}`
    if (status === 'draft' && isSo(0.2)) return [`DELETE ${address}`]
    if (!['draft', 'submitted'].includes(status) && isSo(0.8)) {
      const some = items.map((item) => ({
        id: item.id,
        quantity: Math.ceil(item.quantity / 2) - item.received_quantity,
      }))
      return [`POST ${address}/receive`, isSo(0.5) ? { receive_all: true } : { items: some }]
    }
    return [`POST ${address}/transition`, { action: oneOf(['approve', 'approve', 'order', 'cancel']) }]
  }

  /** What a customer owed before is corrected, or how that was paid. */
  function customer(): Request {
    const openings = entries(shop, 'income').where(isOpening)
    if (openings.length === 0 || isSo(0.5)) {
      return [`PUT /v1/customers/${buyer()}`, { opening_balance: whole(0, 20) * 150 }]
    }
    const { id, party_id } = oneOf(openings)
    const total = bookedEntry(shop, 'income', id)?.total ?? 0
    return [`PATCH /v1/accounting/incomes/${id}`, { total, party_id, splits: splits(total) }]
  }

  /** What a supplier was owed before is corrected, or he gets money for what is billed, or will be. */
  function supplier(): Request {
    const { id, source_id } = oneOf(
      parties(shop).where(({ type, source_id }) => type === 'supplier' && source_id !== null),
    )
    const amount = whole(0, 40) * 250
    const { id: product_id } = oneOf(products(shop).where((one) => one.tracks_expiry && one.variants.length === 0))
    const batch = { product_id, quantity: whole(1, 9), unit_cost: whole(1, 20) * 15.5 }
    return oneOf<Request>([
      [`PUT /v1/purchasing/suppliers/${source_id}`, { opening_balance: amount }],
      [`POST /v1/accounting/parties/${id}/settle`, { direction: 'out', amount }],
      ['POST /v1/accounting/expenses', { total: amount, splits: [], party_id: id }],
      [
        'POST /v1/purchasing/purchase-orders',
        { supplier_id: source_id, items: [batch], shipping: 70, auto_receive: true },
      ],
    ])
  }

  function till(): Request {
    const open = openTillOf(shop, 1)
    if (!open) return ['POST /v1/pos/sessions', { register_id: whole(1, 2), opening_float: 500 }]
    const address = `/v1/pos/sessions/${open.id}`
    if (isSo(0.3)) return [`POST ${address}/close`, { counted_cash: whole(0, 9000) }]
    return [`POST ${address}/cash-movements`, { type: oneOf(['pay_in', 'pay_out']), amount: whole(1, 900) }]
  }

  /** An income or an expense: typed, corrected, paid or deleted. */
  function entry(): Request {
    const kind = oneOf(['income', 'expense'] as const)
    const address = `/v1/accounting/${kind}s`
    const { id } = oneOf(isSo(0.5) ? entries(shop, kind).newest().slice(0, 6) : entries(shop, kind).all())
    const total = whole(1, 40) * 50
    const body = { total, splits: isSo(0.8) ? splits(total) : [], party_id: isSo(0.7) ? payer() : undefined }
    const category_id = isSo(0.2) ? undefined : kind === 'income' ? 2 : 6
    return oneOf<Request>([
      [`POST ${address}`, { ...body, category_id }],
      [`PATCH ${address}/${id}`, { ...body, note: 'Corrected', received_on: pastDay(), paid_on: pastDay() }],
      [`POST ${address}/${id}/payments`, { splits: splits(total) }],
      [`DELETE ${address}/${id}`],
    ])
  }

  /** An income or an expense that was paid by hand: corrected, deleted, and its payment approved or refused. */
  function entryByHand(): Request {
    const recent = claims(shop).where((one) => one.payable.type !== 'order')
    const { id, payable, payment_method_id, ...claim } = oneOf(recent.slice(-8))
    const address = `/v1/accounting/${payable.type}s/${payable.id}`
    const amount = Number(claim.amount) + whole(0, 2) * 50
    const total = amount + whole(0, 1) * 200
    const paid = [{ payment_method_id, amount }, ...(total > amount && isSo(0.5) ? splits(total - amount) : [])]
    return oneOf<Request>([
      [`PATCH ${address}`, { total, splits: paid, party_id: isSo(0.6) ? payer() : undefined }],
      [`DELETE ${address}`],
      [`POST /v1/accounting/manual-claims/${id}/${oneOf(['approve', 'reject'])}`],
    ])
  }

  function settlement(): Request {
    const { id, type } = oneOf(partners())
    const direction = (type === 'customer') === isSo(0.8) ? 'in' : 'out'
    return [
      `POST /v1/accounting/parties/${id}/settle`,
      { direction, amount: whole(1, 50) * 40, payment_method_id: method(), paid_on: pastDay() },
    ]
  }

  /** Customers are asked to pay by a link, of an order or its income, and pay so, otherwise or never. */
  function link(): Request {
    const address = 'POST /v1/accounting/payment-links'
    if (isSo(0.5)) {
      const payable_type = oneOf(['order', 'income'])
      const payable_id = payable_type === 'order' ? order().id : oneOf(entries(shop, 'income').newest().slice(0, 12)).id
      return [address, { payable_type, payable_id, amount: whole(1, 30) * 50 }]
    }
    const { id } = oneOf(paymentLinks(shop).newest().slice(0, 6))
    return [`${address}/${id}/${isSo(0.8) ? 'mark-paid' : 'cancel'}`, { paid_on: pastDay() }]
  }

  /** What the shop taxes from now on, and how. */
  const tax = (): Request =>
    oneOf<Request>([
      [`PUT /v1/tax/rates/${whole(1, 2)}`, { rate: whole(0, 30) / 2, is_active: isSo(0.8) }],
      [
        'PUT /v1/settings',
        { order_tax_inclusive: isSo(0.5), tax_enabled: isSo(0.7), tax_mode: oneOf(['order', 'product']) },
      ],
    ])

  /** Change that a buyer leaves in the drawer. */
  function keptChange(): Request {
    const left = orders(shop).where((one) => Number(one.change) > 0)
    const { id, change } = oneOf(left.slice(-5)) ?? order()
    return [`POST /v1/sales/pos/${id}/retain-change`, { amount: change }]
  }

  const party = (): Request => [`DELETE /v1/accounting/parties/${oneOf(parties(shop).all()).id}`]

  /** By hand: put in order, taken in, thrown away, found again or carried to the other warehouse. */
  function stock(): Request {
    const at = { ...goods(), warehouse_id: whole(1, 2), quantity: whole(1, 5) }
    const [from_warehouse_id, to_warehouse_id] = [warehouse(), warehouse()]
    const { tracks_expiry, tracks_serial } = products(shop).find(at.product_id)
    const batch = {
      expiry_date: tracks_expiry && isSo(0.8) ? addDays(shop.today(), whole(-5, 200)) : undefined,
      serials: tracks_serial ? Array.from({ length: at.quantity }, () => `SN-${whole(1, 999_999)}`) : undefined,
    }
    const isFromLots = isSo(0.5)
    const wasted = movements(shop).where((one) => one.type === 'waste' && (!isFromLots || one.lots.length > 0))
    return oneOf<Request>([
      [
        'POST /v1/inventory/stocks/adjust',
        {
          ...at,
          type: oneOf(['in', 'out']),
          unit_cost: isSo(0.5) ? whole(1, 60) * 5.5 : undefined,
          sync_to_accounts: isSo(0.5),
        },
      ],
      ['POST /v1/inventory/stocks/receive', { ...at, ...batch }],
      ['POST /v1/inventory/stocks/transfer', { ...at, from_warehouse_id, to_warehouse_id }],
      ['POST /v1/inventory/waste', { ...at, reason: 'Torn' }],
      ['POST /v1/inventory/waste/restock', { waste_movement_id: oneOf(wasted)?.id, quantity: whole(1, 3) }],
    ])
  }

  function lot(): Request {
    const filled = lots(shop).where((one) => one.quantity > 0)
    if (filled.length === 0) return stock()
    const { id, quantity } = oneOf(filled)
    const path = `POST /v1/inventory/lots/${id}`
    const some = isSo(0.3) ? {} : { quantity: whole(1, quantity) }
    return oneOf<Request>([
      [`${path}/transfer`, { ...some, to_warehouse_id: warehouse() }],
      [`${path}/write-off`, some],
      [`${path}/return-supplier`, some],
    ])
  }

  /** Counts begin often, and end after others have traded on. Some find what buyers have brought back. */
  function count(): Request {
    const open = counts(shop).where((one) => one.status === 'counting')
    if (open.length < 2) return ['POST /v1/inventory/cycle-counts', { warehouse_id: whole(1, 2) }]
    const { id, items } = oneOf(open)
    const path = `POST /v1/inventory/cycle-counts/${id}`
    if (isSo(0.3)) return [`${path}/complete`]
    const back = heldBack(shop).flatMap(({ line }) => {
      const place = items.find((item) => isSame(item, line))
      return place ? [{ id: place.id, counted_qty: Math.max(0, place.system_qty + whole(1, line.taken)) }] : []
    })
    if (back.length > 0 && isSo(0.4)) return [`${path}/counts`, { items: [oneOf(back)] }]
    const found = ({ id, system_qty }: { id: number; system_qty: number }) => ({
      id,
      counted_qty: Math.max(0, system_qty + whole(-2, 1)),
      seconds_ago: whole(0, 12) * 3600,
    })
    return [`${path}/counts`, { items: [found(oneOf(items)), found(oneOf(items))] }]
  }

  /** Warehouses come and go, and another one serves whatever names none. */
  function place(): Request {
    const address = '/v1/inventory/warehouses'
    return oneOf<Request>([
      [`POST ${address}`, { name: `Stall ${whole(1, 99)}` }],
      [`POST ${address}/${warehouse()}/set-default`],
      [`DELETE ${address}/${warehouse()}`],
    ])
  }

  /** A cart that was put aside goes back to a till, or is thrown away. */
  function cart(): Request {
    const { id } = oneOf(orders(shop).where((one) => one.status === 'draft')) ?? order()
    return isSo(0.5) ? [`POST /v1/pos/held/${id}/resume`] : [`DELETE /v1/sales/pos/held/${id}`]
  }

  /** A row of a list becomes an order, or a product that lies on the shelf. */
  function row(): Request {
    const { sku } = oneOf(products(shop).where((one) => !one.deleted_at && one.variants.length === 0))
    const name = `Row ${whole(1, 999)}`
    const status = oneOf(['pending', 'completed', 'cancelled', 'refunded', 'draft'])
    const order = {
      fulfillment_type: 'pickup',
      product: sku,
      quantity: whole(1, 3),
      discount: whole(0, 2) * 15,
      status,
    }
    return oneOf<Request>([
      ['POST /v1/sales/orders/bulk', { rows: [order] }],
      [
        'POST /v1/catalog/products/bulk-store',
        { rows: [{ name, price: 90, cost_price: 55, current_stock: whole(0, 9) }] },
      ],
    ])
  }

  /** Taken out of the catalogue, or back into it. */
  function product(): Request {
    const deleted = products(shop).where((one) => one.deleted_at !== null)
    if (deleted.length > 3 || isSo(0.4)) return [`POST /v1/catalog/products/${oneOf(deleted)?.id}/restore`]
    return [`DELETE /v1/catalog/products/${goods().product_id}`]
  }

  /** Written anew: variants come, go and are counted, also those of a product that had none, or its last ones. */
  function form(): Request {
    const { id, variants, track_inventory } = oneOf(products(shop).where((one) => !one.deleted_at))
    const address = `PUT /v1/catalog/products/${id}`
    if (isSo(0.15)) return [address, { track_inventory: !track_inventory }]
    if (variants.length > 0 && isSo(0.15)) return [address, { product_type: 'simple', variants: [] }]
    const kept = variants.filter(() => isSo(0.8)).map((one) => ({ id: one.id, name: one.name, price: one.price }))
    const counted = kept.map((one) => (isSo(0.2) ? { ...one, stock: whole(0, 30) } : one))
    const added = Array.from({ length: whole(0, 2) }, () => ({ name: `Size ${whole(1, 60)}`, price: 480 }))
    const filled = added.map((one) => (isSo(0.7) ? { ...one, stock: whole(0, 30) } : one))
    return [address, { product_type: 'variable', variants: [...counted, ...filled] }]
  }

  /** What an order comes to is changed. */
  function price(): Request {
    const { id, discount } = order()
    const shipping_district = oneOf(['Dhaka', 'Sylhet'])
    return oneOf<Request>([
      [`PUT ${path(id)}`, { shipping_district, shipping_city: null, shipping_area: null }],
      [`POST ${path(id)}/coupon`, { code: oneOf(coupons(shop).all()).code }],
      [`DELETE ${path(id)}/coupon`],
      [`PUT ${path(id)}`, { discount: Number(discount) + whole(-2, 4) * 25 }],
      [`PUT ${path(id)}`, { tax: whole(0, 9) * 10.5, fulfillment_type: oneOf(['pickup', 'delivery']) }],
    ])
  }

  /** The shop sells by other rules from now on. */
  const rules = (): Request => [
    'PUT /v1/settings',
    {
      pos_oversell_policy: oneOf(['allow', 'warn', 'block']),
      stock_deduction_point: oneOf(['order_created', 'order_paid', 'order_fulfilled']),
    },
  ]

  const ACTS: Record<string, [share: number, ask: () => Request]> = {
    sale: [22, sale],
    payment: [
      14,
      () => {
        const { id, total } = order()
        return [`POST ${path(id)}/payments`, { payment_method_id: method(), amount: amount(Number(total)) }]
      },
    ],
    review: [
      8,
      () => [
        `POST /v1/accounting/manual-claims/${oneOf(claims(shop).all()).id}/${oneOf(['approve', 'approve', 'reject'])}`,
      ],
    ],
    lines: [
      6,
      () => {
        const { id, items } = order()
        const changed = items.map((item) => ({ ...item, quantity: whole(1, 5) }))
        return [`PUT ${path(id)}`, isSo(0.3) ? { customer_id: buyer() } : { items: changed }]
      },
    ],
    price: [5, price],
    status: [6, () => [`PUT ${path()}`, { status: oneOf(['pending', 'processing', 'completed', 'cancelled']) }]],
    fulfillment: [
      6,
      () => [
        `PUT ${path()}`,
        { fulfillment_status: oneOf(['shipped', 'delivered', 'partial_delivered', 'returned', 'returned']) },
      ],
    ],
    cancel: [3, () => [`POST ${path()}/cancel`, { restock: isSo(0.6) }]],
    refund: [4, () => [`POST ${path()}/refund`, {}]],
    delete: [5, () => [`DELETE ${path()}?force=1`]],
    restore: [
      5,
      () => {
        const deleted = orders(shop).where((one) => one.archived_at !== null)
        return [`POST ${path(isSo(0.9) && deleted.length > 0 ? oneOf(deleted).id : undefined)}/restore`]
      },
    ],
    dispatch: [8, dispatch],
    parcel: [10, parcel],
    payout: [
      3,
      () => [
        'POST /v1/delivery/settlements',
        {
          consignment_ids: consignments(shop)
            .newest()
            .slice(0, whole(5, 40))
            .map((one) => one.id),
        },
      ],
    ],
    order: [
      3,
      () => [
        'POST /v1/purchasing/purchase-orders',
        {
          supplier_id: whole(1, 4),
          warehouse_id: whole(1, 2),
          paid: isSo(0.4) ? 500 : 0,
          items: [{ ...line(), unit_cost: 75.25 }],
        },
      ],
    ],
    purchase: [7, purchase],
    supplier: [4, supplier],
    customer: [2, customer],
    till: [6, till],
    people: [4, people],
    entry: [10, entry],
    'entry by hand': [6, entryByHand],
    settlement: [6, settlement],
    link: [8, link],
    tax: [2, tax],
    'kept change': [3, keptChange],
    party: [1, party],
    stock: [8, stock],
    lot: [3, lot],
    count: [4, count],
    place: [3, place],
    cart: [2, cart],
    row: [4, row],
    product: [2, product],
    form: [4, form],
    rules: [2, rules],
  }
  const acts = Object.entries(ACTS).flatMap(([name, [share, ask]]) =>
    Array.from({ length: share }, () => ({ name, ask })),
  )

  /** Asks for a change, and answers whether it was made. A refused one must leave every record as it was. */
  async function isMade([line, body]: Request) {
    const before = recordsOf(world)
    const { status, message } = await send(line, body)
    if (status < 300) return true
    const told = `${line} ${JSON.stringify(body)}: ${message}`
    if (status >= 500) throw new Error(told)
    const after = recordsOf(world)
    if (after === before) return false
    const at = Array.from(after).findIndex((letter, index) => letter !== before[index])
    throw new Error(`${told} It left something behind: ${after.slice(Math.max(0, at - 200), at + 100)}`)
  }

  return async () => {
    for (;;) {
      if (isSo(0.15)) {
        world.clock.advance(whole(1, 14) * HOUR)
        // Lets happen what the time has brought, before anything is compared.
        await send('GET /v1/settings')
      }
      const { name, ask } = oneOf(acts)
      const request = ask()
      if (await isMade(request)) return `${name}: ${request[0]} ${JSON.stringify(request[1])}`
    }
  }
}
