/*
 * Lists a shop's members, shows the orders and customers each is credited with, and changes what
 * they may do. A change starts in other(), which refuses the owner and the caller himself, and
 * ends in change(), which logs and stores it. In between, routes that can add rights compare those
 * before and after, and pass just the added ones to checkGiven. Removing a member only switches
 * him off, so his record and his credit for orders stay.
 */
import type { StaffCustomer, StaffMember, StaffOrder } from '@/data/staff/staff'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money, sum } from '../core/money'
import { addMember, newUser } from '../core/people'
import { ALL_RIGHTS } from '../core/permissions'
import { latestFirst, paged } from '../core/query'
import { invalid } from '../core/refusal'
import { hasRight, permissionsOf, roles } from '../core/rights'
import type { Member, Shop } from '../core/world'
import { buyerOf } from '../engines/orders/order-answers'
import { customers } from '../records/customers'
import { openInvitations } from '../records/invitations'
import { worthOf } from '../records/order-worth'
import { isLost, placedOrders } from '../records/orders'
import { checkGiven, checkRole, rightsChanged, showRoles } from './roles'

const nameOf = (shop: Shop, member: Member) => shop.world.users.find(member.user_id).name

/**
 * The type says user, but the id is that of the membership, as in the paths of these routes.
 */
const subject = (shop: Shop, member: Member) => ({ type: 'user', id: member.id, label: nameOf(shop, member) })

function show({ shop, user }: Call, member: Member): StaffMember {
  const { name, email, phone, two_factor_enabled } = shop.world.users.find(member.user_id)
  const role = roles(shop).first((one) => one.key === member.role)
  // The denied rights are left out of the answer. Their effect shows in permissions, which is
  // worked out from roles and denials together.
  const { denied: _, ...rest } = member
  return {
    ...rest,
    name,
    email,
    phone,
    role_label: role?.label ?? 'Owner',
    is_self: member.user_id === user.id,
    two_factor_enabled,
    email_verified: email !== null,
    permissions: member.role === 'owner' ? ALL_RIGHTS : permissionsOf(shop, member),
  }
}

/** A member whom the caller may change: neither the owner nor himself. */
function other({ shop, id, user }: Call) {
  const member = shop.members.find(id)
  // This comes first, so an owner who tries to change himself gets this message and not the next.
  if (member.role === 'owner') throw invalid('The owner of the store cannot be changed.')
  if (member.user_id === user.id) throw invalid('You cannot change your own access.')
  return member
}

/** Changes somebody's access, from his next request on. */
function change(call: Call, member: Member, changes: Partial<Member>) {
  const { shop, world } = call
  // Logged before the change is stored, while member still holds the old values to compare with.
  trail(call, 'updated', subject(shop, member), member, changes)
  shop.members.change(member.id, changes)
  // Counted after the change: whoever has no shop left is signed out everywhere, while a member of
  // another shop keeps his session.
  if (world.shopsOf(world.users.find(member.user_id)).length === 0) world.signOut(member.user_id)
  rightsChanged(shop, member.user_id)
}

/** The orders that a member gets the credit for. */
const ordersOf = ({ shop, id }: Call) => {
  const { user_id } = shop.members.find(id)
  // Orders hold user ids, not member ids. An order credited to somebody else than who placed it
  // counts for the credited one alone. memberCustomers relies on the sorting.
  return placedOrders(shop)
    .filter((order) => (order.credited_to_id ?? order.placed_by_id) === user_id)
    .sort(latestFirst)
}

function memberOrders(call: Call) {
  const credited = ordersOf(call)
  const by_status: Record<string, number> = {}
  // Orders with the statuses delivered, cancelled, delivered give delivered 2 and cancelled 1.
  for (const { status } of credited) by_status[status] = (by_status[status] ?? 0) + 1
  const rows = credited.map((order): StaffOrder => {
    const { id, order_number, total, status, created_at } = order
    return { id, order_number, total, status, created_at, customer: buyerOf(call.shop, order) }
  })
  // What was cancelled or refunded is listed, but nobody has sold it.
  const total_value = money(sum(credited.filter((order) => !isLost(order)).map(worthOf)))
  // The figures cover all credited orders, not just the page. With worths of 100 and 50, the
  // second cancelled, total_orders is 2 and total_value 100.
  return paged(rows, call.query, { stats: { total_orders: credited.length, total_value, by_status } })
}

function memberCustomers(call: Call) {
  // Orders without a customer and lost ones are dropped here, so total_orders can be lower than in
  // memberOrders.
  const counted = ordersOf(call).filter((order) => order.customer_id !== null && !isLost(order))
  const rows = [...new Set(counted.map((order) => order.customer_id))].map((customerId): StaffCustomer => {
    const { id, name, phone } = customers(call.shop).find(customerId)
    const theirs = counted.filter((order) => order.customer_id === customerId)
    const total_value = money(sum(theirs.map(worthOf)))
    // The filter keeps the order of ordersOf, so the first of a customer's orders is the latest.
    return { id, name, phone, orders_count: theirs.length, total_value, last_order_at: theirs[0].created_at }
  })
  const total_value = money(sum(counted.map(worthOf)))
  const stats = { total_customers: rows.length, total_orders: counted.length, total_value }
  return paged(rows, call.query, { stats })
}

export default define({
  routes: {
    'GET /v1/staff': (call) => {
      const { shop } = call
      const members = shop.members.all()
      const active = members.filter((member) => member.is_active).length
      const pending = openInvitations(shop).map(({ token: _, ...invitation }) => invitation)
      return {
        data: members.map((member) => show(call, member)),
        meta: {
          invitations: pending,
          roles: showRoles(shop).filter((role) => role.is_active),
          kpi: { total: members.length, active, inactive: members.length - active, pending: pending.length },
        },
      }
    },
    'GET /v1/staff/{id}/orders': memberOrders,
    'GET /v1/staff/{id}/customers': memberCustomers,
    'PUT /v1/staff/{id}': (call) => {
      const member = other(call)
      const { extra_roles = member.extra_roles, is_active = member.is_active } = call.body as Partial<Member>
      // An empty role counts as not sent and keeps the present one.
      const role: string = call.body.role || member.role
      // Roles he holds already aren't checked again, so a caller can save a member whose roles he
      // couldn't hand out himself.
      for (const key of [role, ...extra_roles]) if (!holds(member, key)) checkRole(call, key)
      // The main role counts once, also when it was an additional one before.
      const extra = [...new Set(extra_roles)].filter((key) => key !== role)
      // Denials belong to the role they were made for. A new main role starts without them, and
      // rights that come back this way are among those compared below.
      const changes = { role, extra_roles: extra, is_active, denied: role === member.role ? member.denied : [] }
      // If he held a and b and would hold b and c, only c goes to checkGiven. Switching somebody
      // off adds nothing.
      const held = usable(call.shop, member)
      checkGiven(
        call,
        usable(call.shop, { ...member, ...changes }).filter((right) => !held.includes(right)),
      )
      change(call, member, changes)
      return { data: null }
    },
    'PUT /v1/staff/{id}/permissions': (call) => {
      const member = other(call)
      // All that his roles give with the denials lifted, which is the most this route can leave
      // him.
      const held = permissionsOf(call.shop, { ...member, denied: [] })
      const kept: string[] = call.body.permissions ?? []
      if (!kept.every((right) => hasRight(held, right))) {
        throw invalid('Rights can only be taken away here. To give more, change the role.')
      }
      // Giving back a denied right counts as giving. If the roles hold a, b and c with c denied,
      // sending a and c checks c alone.
      const now = permissionsOf(call.shop, member)
      checkGiven(
        call,
        kept.filter((right) => !now.includes(right)),
      )
      // The denials are built anew from what was not kept. An empty or absent list denies
      // everything.
      change(call, member, { denied: held.filter((right) => !kept.includes(right)) })
      return { data: null }
    },
    'DELETE /v1/staff/{id}': (call) => change(call, other(call), { is_active: false }),
  },
  seed: (shop) => {
    for (const [index, { first_name, last_name, role, ...member }] of TEAM.entries()) {
      const email = `${first_name.toLowerCase()}@demo.test`
      const user = shop.world.users.add(newUser({ first_name, last_name, email, password: 'demo1234' }))
      // The five members get offsets of -400, -330, -260, -190 and -120, so they joined in the
      // order of TEAM.
      const joined_at = shop.stamp(index * 70 - 400)
      addMember(shop, user, role, { username: `${first_name.toLowerCase()}.demo`, joined_at, ...member })
    }
  },
  after: ['auth', 'roles'],
})

/** Who is switched off can do nothing, so that switching him on hands out all that his roles hold. */
const usable = (shop: Shop, member: Member) => (member.is_active ? permissionsOf(shop, member) : [])

const holds = (member: Member, key: string) => member.role === key || member.extra_roles.includes(key)

/**
 * The tests lean on these entries: Jahid's additional role, and Lamia being switched off.
 */
const TEAM: ({ first_name: string; last_name: string; role: string } & Partial<Member>)[] = [
  { first_name: 'Sumon', last_name: 'Barua', role: 'manager' },
  {
    first_name: 'Shirin',
    last_name: 'Akter',
    role: 'accountant',
    denied: ['accounting.delete', 'purchasing.suppliers.delete'],
  },
  { first_name: 'Jahid', last_name: 'Hossain', role: 'staff', extra_roles: ['cashier'] },
  { first_name: 'Mehedi', last_name: 'Hasan', role: 'warehouse_supervisor' },
  { first_name: 'Lamia', last_name: 'Chowdhury', role: 'cashier', is_active: false },
]
