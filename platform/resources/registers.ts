/*
 * Manages the cash registers of a shop and the tills that users open at them. A register is the
 * lasting place; a till is one user's session there, from the opening float through cash movements
 * and a saved cart to the final count. Opening checks that user and register are both free, and
 * later calls on a till go through ownTill, so they work only for the user who opened it. What a
 * drawer should hold is taken from reportOn rather than kept here, and what happens to registers
 * and tills goes into the audit trail.
 */
import type { SavedCart } from '@/data/counter/registers'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money } from '../core/money'
import { forbidden, invalid, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import {
  closeLeftTills,
  findOpenTill,
  moveCash,
  movementsOf,
  openTillAt,
  openTillOf,
  type RegisterRecord,
  registers,
  reportOn,
  showTill,
  type TillRecord,
  tills,
} from '../engines/counter/tills'
import { settings } from '../records/settings'

/**
 * Whether a register is in use is worked out from its tills each time it is shown, not stored with
 * it.
 */
const show = (shop: Shop, register: RegisterRecord) => ({
  ...register,
  has_open_session: openTillAt(shop, register.id) !== undefined,
})

const subject = ({ id, name }: RegisterRecord) => ({ type: 'register', id, label: name })

/** Keeps in the audit trail what happened at a till. */
function trailTill(call: Call, event: 'created' | 'updated', till: TillRecord, changes: object) {
  // A till is labelled with the name of its register, so the register has to exist still when this
  // is called.
  const { name: label } = registers(call.shop).find(till.register_id)
  trail(call, event, { type: 'till', id: till.id, label }, {}, changes)
}

/** Ends what others have left open at a register, with the cash that should lie there. */
function endLeftTills(call: Call, registerId: number) {
  // closeLeftTills does the closing and returns the tills concerned; this adds one trail entry for
  // each. The cashier's account may be gone, and then no name is recorded.
  const { shop } = call
  for (const till of closeLeftTills(shop, registerId)) {
    const cashier = shop.world.users.get(till.user_id)?.name
    trailTill(call, 'updated', till, {
      cashier,
      expected_cash: reportOn(shop, till).expected_cash,
      closing_note: till.closing_note,
    })
  }
}

/**
 * Missing, null and blank names are refused alike.
 */
function checkName(name: unknown) {
  if (!String(name ?? '').trim()) throw wrongField('name', 'Type a name.')
}

const newRegister = (shop: Shop, name: string, code: string | null): Omit<RegisterRecord, 'id'> => ({
  name,
  code,
  is_active: true,
  warehouse_id: null,
  created_at: shop.stamp(),
})

const opening = s.body({ register_id: s.id, opening_float: s.or(s.amount, 0) })
const cashMovement = s.body({ type: s.oneOf(['pay_in', 'pay_out']), amount: s.amount, reason: s.maybe(s.text) })
/**
 * The count is read as a plain number, so close checks for itself that it isn't negative.
 */
const closing = s.body({ counted_cash: s.number('Type how much cash you counted.'), closing_note: s.or(s.text, null) })

/** One till for a user, and one user at a register. */
function open(call: Call) {
  const { shop, user } = call
  const body = call.read(opening)
  const register = registers(shop).find(body.register_id)
  if (!register.is_active) throw invalid('This register is switched off.')
  if (openTillOf(shop, user.id)) throw invalid('You have an open register already.')
  if (openTillAt(shop, register.id)) throw invalid(`${register.name} is open already.`)
  // Comes after the checks, so that a refused opening doesn't end anybody's till.
  endLeftTills(call, register.id)
  const till = tills(shop).add({
    register_id: register.id,
    user_id: user.id,
    cart: null,
    opened_at: shop.stamp(),
    closed_at: null,
    counted_cash: null,
    closing_note: null,
  })
  // The float is recorded as the first movement of the till, which must exist by then. Without a
  // float in the body this is 0.
  moveCash(shop, till, { type: 'opening_float', amount: cents(body.opening_float) })
  trailTill(call, 'created', till, { opening_float: money(body.opening_float) })
  return { data: showTill(shop, till) }
}

/** The till of whoever asks: what lies in a drawer is a matter of the one who has to answer for it. */
function ownTill({ shop, id, user }: Call) {
  // Compares users only; a closed till passes too, so its report and movements can still be read
  // by its user.
  const till = tills(shop).find(id)
  if (till.user_id !== user.id) throw forbidden('This is somebody else’s till.')
  return till
}

function ownOpenTill(call: Call) {
  // Called for its check alone. It runs first, so somebody else's till is refused as such whether
  // it is open or not.
  ownTill(call)
  return findOpenTill(call.shop, call.id)
}

function recordCash(call: Call) {
  const { shop } = call
  const body = call.read(cashMovement)
  const till = ownOpenTill(call)
  // Rounded before it is checked, so an amount that rounds to 0 is refused as well.
  const amount = cents(body.amount)
  const isOut = body.type === 'pay_out'
  if (amount <= 0) throw wrongField('amount', 'Enter an amount greater than 0.')
  const held = reportOn(shop, till).expected_cash
  // Paying out exactly what is there is allowed: with 500.00 in the drawer 500 passes and 500.01
  // doesn't.
  if (isOut && amount > cents(held)) {
    throw wrongField('amount', `The drawer holds only ${held}.`)
  }
  trailTill(call, 'updated', till, { [body.type]: money(amount), reason: body.reason })
  // The sign carries the direction, so a pay_out of 200 is stored as -200, while the trail names
  // the type and keeps the amount positive.
  return { data: moveCash(shop, till, { type: body.type, amount: isOut ? -amount : amount, reason: body.reason }) }
}

function close(call: Call) {
  const { shop, id } = call
  const body = call.read(closing)
  const till = ownOpenTill(call)
  // An empty drawer is a valid count, so 0 passes.
  if (body.counted_cash < 0) {
    throw wrongField('counted_cash', 'Type how much cash you counted.')
  }
  // The saved cart is dropped on closing.
  tills(shop).change(id, {
    counted_cash: money(body.counted_cash),
    closing_note: body.closing_note,
    closed_at: shop.stamp(),
    cart: null,
  })
  // Made only now because the variance needs the stored count, and before the variance is itself
  // booked as a movement. The answer is this same report.
  const report = reportOn(shop, till)
  trailTill(call, 'updated', till, { counted_cash: report.counted_cash, variance: report.variance })
  // A till that adds up has a variance of 0 and gets no further movement.
  if (cents(report.variance)) moveCash(shop, till, { type: 'variance', amount: cents(report.variance) })
  return { data: report }
}

export default define({
  routes: {
    'GET /v1/pos/registers': ({ shop }) => ({
      data: registers(shop)
        .all()
        .map((register) => show(shop, register)),
    }),
    'POST /v1/pos/registers': (call) => {
      const { shop, body } = call
      checkName(body.name)
      const register = registers(shop).add(newRegister(shop, body.name, body.code ?? null))
      trail(call, 'created', subject(register), {}, body)
      return { data: show(shop, register) }
    },
    'PATCH /v1/pos/registers/{id}': (call) => {
      const { shop, id, body } = call
      // A name that isn't sent is not checked, so other fields can be changed alone.
      if (body.name !== undefined) checkName(body.name)
      const { name, code, is_active, warehouse_id } = body
      // Only these four fields are picked from the body; an id or created_at sent along has no
      // effect.
      const changes = { name, code, is_active, warehouse_id }
      // The trail is written before the change, while the register still holds its old values.
      trail(call, 'updated', subject(registers(shop).find(id)), registers(shop).find(id), changes)
      return { data: show(shop, registers(shop).change(id, changes)) }
    },
    'DELETE /v1/pos/registers/{id}': (call) => {
      const { shop, id } = call
      const register = registers(shop).find(id)
      if (openTillAt(shop, id)) throw invalid(`${register.name} is open. Close it before you delete it.`)
      // Has to happen before the removal, as the trail entry of each till looks up the register's
      // name.
      endLeftTills(call, id)
      registers(shop).remove(id)
      trail(call, 'deleted', subject(register))
    },
    'GET /v1/pos/me/session': ({ shop, user }) => {
      const till = openTillOf(shop, user.id)
      // Having no open till is a normal answer, null, and not an error.
      return { data: till ? showTill(shop, till) : null }
    },
    'POST /v1/pos/sessions': open,
    'PUT /v1/pos/sessions/{id}/cart': (call) => {
      // The cart is replaced as a whole, and only on an open till of one's own.
      ownOpenTill(call).cart = call.body as SavedCart
      return { data: call.body }
    },
    'GET /v1/pos/sessions/{id}/cash-movements': (call) => ({ data: movementsOf(call.shop, ownTill(call)) }),
    'POST /v1/pos/sessions/{id}/cash-movements': recordCash,
    'GET /v1/pos/sessions/{id}/report': (call) => ({ data: reportOn(call.shop, ownTill(call)) }),
    'POST /v1/pos/sessions/{id}/close': close,
  },
  seed: (shop) => {
    settings(shop).pos_require_open_register = true
    registers(shop).add(newRegister(shop, 'Front counter', 'FC'))
    registers(shop).add(newRegister(shop, 'Upstairs', 'UP'))
    // Switched off, so the check in open refuses a till here until somebody switches it on.
    registers(shop).add({ ...newRegister(shop, 'Fair stall', null), is_active: false })
  },
})
