import { covers } from '@/lib/me'
import type { Member, Shop } from './world'

export interface RoleRecord {
  id: number
  key: string
  label: string
  permissions: string[]
  is_custom: boolean
  is_active: boolean
}

export const roles = (shop: Shop) => shop.table<RoleRecord>('roles', 'This role')

/** The rights of the main role and the extra roles, less what was taken away from this member. */
export function permissionsOf(shop: Shop, member: Member) {
  if (member.role === 'owner') return ['*']
  const held = roles(shop)
    .where((role) => role.key === member.role || member.extra_roles.includes(role.key))
    .flatMap((role) => role.permissions)
  return [...new Set(held)].filter((right) => !member.denied.includes(right))
}

/** Of several rights with "|" between them, one is enough. */
export const hasRight = (held: string[], right: string) => right.split('|').some((one) => covers(held, one))

/**
 * What a call needs at least, by the beginning of its path; the first match counts. First the right to read, then the
 * right to change, in which "*" stands for create, update or delete. Null is open to every member, and a path without
 * a right to change is changed by whoever may read it.
 */
const NEEDED: [path: RegExp, read: string | null, change?: string][] = [
  [/^\/v1\/accounting\/payment-methods\?context=/, null],
  // Whoever may see the books pays by the methods that are in use.
  [/^\/v1\/accounting\/payment-methods$/, 'accounting.view', 'accounting.payment_methods.*'],
  [/^\/v1\/accounting\/payment-methods/, 'accounting.payment_methods.view', 'accounting.payment_methods.*'],
  // Those of orders are made by whoever sells, so they ask by themselves.
  [/^\/v1\/accounting\/payment-links(\?|$|\/\d+\/send$)/, null],
  [/^\/v1\/accounting\/(payments|payment-links|manual-claims)/, 'accounting.payments.view', 'accounting.payments.*'],
  [/^\/v1\/accounting/, 'accounting.view', 'accounting.*'],
  [/^\/v1\/activity/, 'activity.logs.view'],
  // It names whom the shop has written to, and what colleagues have asked the assistant.
  [/^\/v1\/billing\/wallet\/usage/, 'settings.view|settings.billing.update'],
  [/^\/v1\/billing/, null, 'settings.billing.update'],
  // Asks for the right of each action by itself.
  [/^\/v1\/catalog\/products\/bulk$/, 'catalog.view'],
  // Stock belongs to who keeps the warehouse, wherever it is changed.
  [/^\/v1\/catalog\/products\/\d+\/adjust-stock$/, 'catalog.view', 'inventory.update'],
  // Whoever takes orders or runs the counter chooses among them.
  [
    /^\/v1\/catalog\/products(\?|$|\/\d+$)/,
    'catalog.view|sales.orders.create|sales.orders.update|pos.operate',
    'catalog.products.*',
  ],
  [/^\/v1\/catalog\/products/, 'catalog.view', 'catalog.products.*'],
  // The navigation asks for it.
  [/^\/v1\/catalog\/inventory-capabilities/, null],
  [/^\/v1\/catalog/, 'catalog.view', 'catalog.groups.*'],
  [/^\/v1\/customers\/bulk-check/, 'customers.view'],
  [/^\/v1\/customer/, 'customers.view', 'customers.*'],
  [/^\/v1\/delivery\/(locations|resolve|match-location)/, null],
  [/^\/v1\/delivery\/(zones|methods)/, null, 'delivery.zones.*'],
  // Whoever sees orders or shipments reads who carries them.
  [/^\/v1\/delivery\/couriers/, null, 'delivery.couriers.*'],
  [/^\/v1\/delivery\/consignments/, null, 'delivery.*'],
  // The areas that are remembered for a courier are part of how he is set up.
  [/^\/v1\/delivery\/courier-location-matches/, 'delivery.view', 'delivery.couriers.*'],
  // What couriers still hold concerns whoever sends parcels; that it was paid out says who keeps the books.
  [/^\/v1\/delivery\/settlements/, 'accounting.view|delivery.view', 'accounting.create'],
  [/^\/v1\/delivery\/dispatch\/preflight/, 'delivery.view'],
  // Whoever sends a parcel also completes what keeps it from leaving.
  [/^\/v1\/delivery\/dispatch\/orders/, 'delivery.view', 'delivery.create|delivery.update'],
  [/^\/v1\/delivery/, 'delivery.view', 'delivery.*'],
  [/^\/v1\/fraud/, 'fraud.view', 'fraud.update'],
  // Whoever runs the counter chooses from which one he sells.
  [/^\/v1\/inventory\/warehouses/, 'inventory.view|pos.operate', 'inventory.warehouses.*'],
  [/^\/v1\/inventory/, 'inventory.view', 'inventory.update'],
  [/^\/v1\/marketing\/coupons/, 'sales.view', 'sales.coupons.*'],
  [/^\/v1\/marketing/, 'settings.view', 'settings.store.update'],
  [/^\/v1\/notifications\/(templates|logs)/, 'settings.view', 'settings.store.update'],
  // The registers are listed among the shop's stock as well.
  [/^\/v1\/pos\/registers/, 'pos.operate|inventory.view', 'pos.operate'],
  [/^\/v1\/(pos|sales\/pos)/, 'pos.operate'],
  // Who keeps the warehouse takes deliveries in, though the orders belong to others.
  [/^\/v1\/purchasing\/purchase-orders\/\d+\/receive$/, 'purchasing.view', 'inventory.update'],
  [/^\/v1\/purchasing\/suppliers/, 'purchasing.view', 'purchasing.suppliers.*'],
  [/^\/v1\/purchasing/, 'purchasing.view', 'purchasing.purchase_orders.*'],
  [/^\/v1\/reports\/dashboard/, 'reports.view'],
  // Each report asks for the right of its subject, since other screens show it too.
  [/^\/v1\/reports/, null],
  [/^\/v1\/sales\/orders\/(share-links|\d+\/share-link)/, 'sales.view'],
  [/^\/v1\/sales\/order-links/, 'sales.view', 'sales.campaign_links.*'],
  [/^\/v1\/sales/, 'sales.view', 'sales.orders.*'],
  [/^\/v1\/settings/, null, 'settings.store.update'],
  [/^\/v1\/staff\/roles/, 'staff.view', 'staff.roles.*'],
  [/^\/v1\/staff/, 'staff.view', 'staff.*'],
  [/^\/v1\/storefront/, 'storefront.view', 'storefront.*'],
  [/^\/v1\/tax/, null, 'settings.store.update'],
  // Everybody's own account and work, and what asks by itself.
  [/^\/v1\/(ai|auth|invitations|media|notifications|onboarding|search|stores)/, null],
]

/**
 * A change of a record names its id; a POST without one makes something new. What is deleted below a record, such as the
 * coupon of an order, changes that record.
 */
function actionOf(method: string, path: string) {
  if (method === 'DELETE') return /\/\d+\//.test(path) ? 'update' : 'delete'
  return method === 'POST' && !/\/\d+/.test(path) ? 'create' : 'update'
}

export function neededRight(pathAndQuery: string, method = 'GET') {
  const needed = NEEDED.find(([path]) => path.test(pathAndQuery))
  if (!needed) throw new Error(`No line of platform/core/rights.ts says who may call ${pathAndQuery}`)
  const [, read, change = read] = needed
  return method === 'GET' ? read : (change?.replace('*', actionOf(method, pathAndQuery)) ?? null)
}

/** What a request does besides when its body asks for it, and the right that this takes everywhere else. */
const BESIDES = { auto_receive: 'inventory.update', sync_to_accounts: 'accounting.create' }

export const rightsBesides = (body: Record<string, unknown>) =>
  Object.entries(BESIDES).flatMap(([field, right]) => (body[field] ? [right] : []))
