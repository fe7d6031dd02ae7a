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

export const hasRight = (held: string[], right: string) =>
  held.some(
    (entry) => entry === '*' || entry === right || (entry.endsWith('.*') && right.startsWith(entry.slice(0, -1))),
  )

/** What a read or change needs at least, by the beginning of its path; the first match counts, null is open to every member. */
const NEEDED: [RegExp, string | null][] = [
  [/^\/v1\/accounting\/payment-methods\?context=/, null],
  [/^\/v1\/accounting\/payment-methods/, 'accounting.payment_methods.view'],
  [/^\/v1\/accounting\/(payments|payment-links|manual-claims)/, 'accounting.payments.view'],
  [/^\/v1\/accounting/, 'accounting.view'],
  [/^\/v1\/activity/, 'activity.logs.view'],
  [/^\/v1\/catalog/, 'catalog.view'],
  [/^\/v1\/customer/, 'customers.view'],
  [/^\/v1\/delivery\/(zones|methods|locations|resolve|match-location)/, null],
  [/^\/v1\/delivery\/couriers/, 'delivery.couriers.view'],
  [/^\/v1\/delivery/, 'delivery.view'],
  [/^\/v1\/fraud/, 'fraud.view'],
  [/^\/v1\/inventory/, 'inventory.view'],
  [/^\/v1\/marketing\/coupons/, 'sales.view'],
  [/^\/v1\/(pos|sales\/pos)/, 'pos.operate'],
  [/^\/v1\/purchasing/, 'purchasing.view'],
  [/^\/v1\/reports\/nav-counts/, null],
  [/^\/v1\/reports\/?(\?|$)/, null],
  [/^\/v1\/reports/, 'reports.view'],
  [/^\/v1\/sales/, 'sales.view'],
  [/^\/v1\/staff/, 'staff.view'],
  [/^\/v1\/storefront/, 'storefront.view'],
]

export const neededRight = (pathAndQuery: string) => NEEDED.find(([path]) => path.test(pathAndQuery))?.[1] ?? null
