import { keepPreviousData, useQuery } from '@tanstack/react-query'
import type { OrderStatus } from '@/data/orders/order-status'
import { type ChangeWords, type List, type One, type Paged, useChange } from '@/data/query'
import { api, get, post, put, remove } from '@/lib/api'

export interface StaffMember {
  id: number
  user_id: number
  name: string | null
  email: string | null
  username: string | null
  phone: string | null
  /** The key of the main role. */
  role: string
  role_label: string
  extra_roles: string[]
  is_active: boolean
  /** The signed-in user. */
  is_self: boolean
  two_factor_enabled: boolean
  email_verified: boolean
  joined_at: string
  /** What the roles give, less what was taken away. */
  permissions: string[]
}

export interface StaffInvitation {
  id: number
  email: string
  username: string | null
  role: string
  invited_by: string | null
  expires_at: string
}

export interface StaffRole {
  key: string
  label: string
  permissions: string[]
  /** False for a system role, which cannot be edited. */
  is_custom: boolean
  /** A role that is switched off is given to nobody new. */
  is_active: boolean
  members: number
}

export interface StaffList extends List<StaffMember> {
  meta: {
    invitations: StaffInvitation[]
    roles: StaffRole[]
    /** Not every server counts. */
    kpi?: { total: number; active: number; inactive: number; pending: number }
  }
}

export interface PermissionModule {
  label: string
  /** `permissions` leads from an action to its permission key. */
  resources: { key: string; label: string; permissions: Record<string, string> }[]
  /** What each action is called. */
  actions: Record<string, string>
}

/** Every right that can be given, by module. */
export type PermissionCatalogue = Record<string, PermissionModule>

/** An order credited to a member. */
export interface StaffOrder {
  id: number
  order_number: string
  customer: { name: string } | null
  total: string
  status: OrderStatus
  created_at: string
}

export interface StaffOrderStats {
  stats: { total_orders: number; total_value: string; by_status: Partial<Record<OrderStatus, number>> }
}

/** A customer of the orders credited to a member. */
export interface StaffCustomer {
  id: number
  name: string
  phone: string | null
  orders_count: number
  total_value: string
  last_order_at: string
}

export interface StaffCustomerStats {
  stats: { total_customers: number; total_orders: number; total_value: string }
}

export interface InvitationPreview {
  store_name: string
  role: string
  email: string
  has_account: boolean
}

const STAFF = '/v1/staff'
const ROLES = `${STAFF}/roles`

/** A change of roles may change what the signed-in user may do. */
const RIGHTS = [['staff'], ['me']]

export const useStaff = () => useQuery({ queryKey: ['staff'], queryFn: () => get<StaffList>(STAFF) })

export const useRoles = () =>
  useQuery({
    queryKey: ['staff', 'roles'],
    queryFn: () => get<One<{ roles: StaffRole[]; hierarchy: PermissionCatalogue }>>(ROLES),
  })

export const useStaffOrders = (id: number, page: number, perPage: number) =>
  useQuery({
    queryKey: ['staff', id, 'orders', page, perPage],
    queryFn: () => get<Paged<StaffOrder, StaffOrderStats>>(`${STAFF}/${id}/orders?page=${page}&per_page=${perPage}`),
    enabled: id > 0,
    placeholderData: keepPreviousData,
  })

export const useStaffCustomers = (id: number, page: number, perPage: number) =>
  useQuery({
    queryKey: ['staff', id, 'customers', page, perPage],
    queryFn: () =>
      get<Paged<StaffCustomer, StaffCustomerStats>>(`${STAFF}/${id}/customers?page=${page}&per_page=${perPage}`),
    enabled: id > 0,
    placeholderData: keepPreviousData,
  })

/** Answers the link to share when the e-mail does not arrive. */
export const useInviteStaff = () =>
  useChange(
    ({ email, role, username }: { email: string; role: string; username?: string | null }, request_key) =>
      post<{ url: string }>(`${STAFF}/invitations`, { email, role, username: username || null, request_key }),
    [['staff']],
    { done: (_, { email }) => `Invitation sent to ${email}`, failed: 'Failed to send invitation', secret: true },
  )

export const useRevokeInvitation = () =>
  useChange((id: number) => remove(`${STAFF}/invitations/${id}`), [['staff']], {
    done: 'Invitation revoked',
    failed: 'Failed to revoke invitation',
  })

type StaffChange = { id: number } & Partial<Pick<StaffMember, 'role' | 'extra_roles' | 'is_active'>>

/** What each of these changes says is up to its screen, which knows the member's name. */
export const useUpdateStaff = (words: ChangeWords<StaffChange, unknown>) =>
  useChange(
    ({ id, role, extra_roles, is_active }: StaffChange) =>
      put(`${STAFF}/${id}`, { role: role || undefined, extra_roles, is_active }),
    [['staff']],
    words,
  )

type RightsChange = { id: number; permissions: string[] }

export const useSetStaffPermissions = (words: ChangeWords<RightsChange, unknown>) =>
  useChange(
    ({ id, permissions }: RightsChange) => put(`${STAFF}/${id}/permissions`, { permissions }),
    [['staff']],
    words,
  )

/** The member is deactivated and stays listed. */
export const useRemoveStaff = () =>
  useChange((id: number) => remove(`${STAFF}/${id}`), [['staff']], {
    done: 'User deactivated',
    failed: 'Failed to remove user',
  })

// What happens to roles is told in the language of their screens.

type NewRole = Pick<StaffRole, 'label' | 'permissions'>

export const useCreateRole = (words: ChangeWords<NewRole, unknown>) =>
  useChange((body: NewRole, request_key) => post(ROLES, { ...body, request_key }), RIGHTS, words)

type RoleChange = { role: string; permissions: string[]; label?: string }

export const useSetRolePermissions = (words: ChangeWords<RoleChange, unknown>) =>
  useChange(
    ({ role, permissions, label }: RoleChange) =>
      put(`${ROLES}/${encodeURIComponent(role)}`, { permissions, label: label || undefined }),
    RIGHTS,
    words,
  )

type RoleSwitch = { role: string; isActive: boolean }

export const useToggleRole = (words: ChangeWords<RoleSwitch, unknown>) =>
  useChange(
    ({ role, isActive }: RoleSwitch) => put(`${ROLES}/${encodeURIComponent(role)}/active`, { is_active: isActive }),
    RIGHTS,
    words,
  )

export const useDeleteRole = (words: ChangeWords<string, unknown>) =>
  useChange((role: string) => remove(`${ROLES}/${encodeURIComponent(role)}`), RIGHTS, words)

export const useInvitationPreview = (token: string) =>
  useQuery({
    queryKey: ['invitation', token],
    queryFn: () => api<One<InvitationPreview>>(`/v1/invitations/${encodeURIComponent(token)}`),
    enabled: token !== '',
    retry: false,
    // Once accepted there is none to be read any more, while its page still stands.
    staleTime: 'static',
  })

/**
 * A new person names himself and chooses a password, whoever may be signed in here; an existing account joins signed in,
 * with an empty body.
 */
export const useAcceptInvitation = (token: string) =>
  useChange((body: { name: string; password: string; password_confirmation: string } | Record<string, never>) =>
    api<{ token: string; store_id: number }>(`/v1/invitations/${encodeURIComponent(token)}`, {
      method: 'POST',
      body,
      auth: !('name' in body),
    }),
  )

export const useUsernameAvailability = (name: string) =>
  useQuery({
    queryKey: ['username-available', name],
    queryFn: () =>
      api<{ available: boolean; reason?: string }>(`/v1/auth/username/available?username=${encodeURIComponent(name)}`),
    enabled: name !== '',
    staleTime: 0,
    retry: false,
  })
