import type { StaffRole } from '@/data/staff/staff'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { ALL_RIGHTS, HIERARCHY, rights, SYSTEM_ROLES } from '../core/permissions'
import { forbidden, invalid, notFound } from '../core/refusal'
import { type RoleRecord, roles } from '../core/rights'
import type { Shop } from '../core/world'
import { endInvitations } from '../records/invitations'

const holders = (shop: Shop, key: string) =>
  shop.members.where((member) => member.role === key || member.extra_roles.includes(key))

export const showRoles = (shop: Shop): StaffRole[] =>
  roles(shop)
    .all()
    .map(({ id: _, ...role }) => ({ ...role, members: holders(shop, role.key).length }))

/** Tells open dashboards that rights have changed; null concerns everybody. */
export const rightsChanged = (shop: Shop, user_id: number | null = null) =>
  shop.world.publish({ shop_id: shop.id, name: 'permissions.updated', data: { user_id } })

function roleOf(shop: Shop, key: string) {
  const role = roles(shop).first((one) => one.key === key)
  if (!role) throw notFound('This role')
  return role
}

/** Nobody gives what he does not hold himself. */
export function checkGiven(call: Call, permissions: string[]) {
  if (!permissions.every(call.can)) throw forbidden('You can only give rights that you hold yourself.')
}

/** Refuses a role that is switched off, and one that holds more than the caller. */
export function checkRole(call: Call, key: string) {
  const role = roleOf(call.shop, key)
  if (!role.is_active) throw invalid(`The role ${role.label} is turned off.`)
  checkGiven(call, role.permissions)
}

function checkLabel(shop: Shop, label: string, besides?: RoleRecord) {
  if (label.length < 2 || label.length > 50) throw invalid('Use 2–50 characters for the name of a role.')
  const same = (role: RoleRecord) => role !== besides && role.label.toLowerCase() === label.toLowerCase()
  if (roles(shop).first(same)) throw invalid('Another role already has this name.')
}

/** Made from the name. A role that was renamed keeps its key, so a free name may lead to a taken one. */
function newKey(shop: Shop, label: string) {
  const name = label.toLowerCase().replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, '_')
  if (name === 'owner') throw invalid('Another role already has this name.')
  let key = name
  for (let count = 2; roles(shop).first((role) => role.key === key); count++) key = `${name}_${count}`
  return key
}

function checkKeys(permissions: string[]) {
  const unknown = permissions.find((right) => !ALL_RIGHTS.includes(right))
  if (unknown) throw invalid(`There is no permission "${unknown}".`)
}

function customRole({ shop, params }: Call) {
  const role = roleOf(shop, params.key)
  if (!role.is_custom) throw invalid('System roles cannot be changed. Turn them off, or create a role of your own.')
  return role
}

const subject = ({ id, label }: RoleRecord) => ({ type: 'role', id, label })

export default define({
  routes: {
    'GET /v1/staff/roles': ({ shop }) => ({ data: { roles: showRoles(shop), hierarchy: HIERARCHY } }),
    'POST /v1/staff/roles': (call) => {
      const { shop, body } = call
      const label = String(body.label ?? '').trim()
      const permissions: string[] = body.permissions ?? []
      checkLabel(shop, label)
      checkKeys(permissions)
      checkGiven(call, permissions)
      const key = newKey(shop, label)
      const role = roles(shop).add({ key, label, permissions, is_custom: true, is_active: true })
      trail(call, 'created', subject(role), {}, { label, permissions })
      return { data: null }
    },
    'PUT /v1/staff/roles/{key}': (call) => {
      const { shop, body } = call
      const role = customRole(call)
      const permissions: string[] = body.permissions ?? role.permissions
      const label = body.label?.trim() || role.label
      checkLabel(shop, label, role)
      const added = permissions.filter((right) => !role.permissions.includes(right))
      checkKeys(added)
      checkGiven(call, added)
      trail(call, 'updated', subject(role), role, { label, permissions })
      Object.assign(role, { label, permissions })
      rightsChanged(shop)
      return { data: null }
    },
    'PUT /v1/staff/roles/{key}/active': (call) => {
      const role = roleOf(call.shop, call.params.key)
      const is_active = Boolean(call.body.is_active)
      trail(call, 'updated', subject(role), role, { is_active })
      role.is_active = is_active
      rightsChanged(call.shop)
      return { data: null }
    },
    'DELETE /v1/staff/roles/{key}': (call) => {
      const role = customRole(call)
      if (holders(call.shop, role.key).length) throw invalid('Cannot delete a role that somebody holds.')
      roles(call.shop).remove(role.id)
      endInvitations(call.shop, { role: role.key })
      trail(call, 'deleted', subject(role))
    },
  },
  begin: (shop) => {
    for (const role of SYSTEM_ROLES) roles(shop).add({ ...role, is_custom: false, is_active: true })
  },
  seed: (shop) => {
    roles(shop).add({
      key: 'warehouse_supervisor',
      label: 'Warehouse Supervisor',
      permissions: rights('inventory', 'purchasing.view', 'catalog.view', 'delivery.view'),
      is_custom: true,
      is_active: true,
    })
  },
})
