import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
import type { OrderStatus } from './order-status'
import { type List, type One, type Paged, useChange } from './query'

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
    kpi: { total: number; active: number; inactive: number; pending: number }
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

export const useStaff = () => useQuery({ queryKey: ['staff'], queryFn: () => api<StaffList>(STAFF, { auth: true }) })

export const useRoles = () =>
  useQuery({
    queryKey: ['staff', 'roles'],
    queryFn: () => api<One<{ roles: StaffRole[]; hierarchy: PermissionCatalogue }>>(ROLES, { auth: true }),
  })

export const useStaffOrders = (id: number, page: number, perPage: number) =>
  useQuery({
    queryKey: ['staff', id, 'orders', page, perPage],
    queryFn: () =>
      api<Paged<StaffOrder, StaffOrderStats>>(`${STAFF}/${id}/orders?page=${page}&per_page=${perPage}`, { auth: true }),
    enabled: id > 0,
    placeholderData: keepPreviousData,
  })

export const useStaffCustomers = (id: number, page: number, perPage: number) =>
  useQuery({
    queryKey: ['staff', id, 'customers', page, perPage],
    queryFn: () =>
      api<Paged<StaffCustomer, StaffCustomerStats>>(`${STAFF}/${id}/customers?page=${page}&per_page=${perPage}`, {
        auth: true,
      }),
    enabled: id > 0,
    placeholderData: keepPreviousData,
  })

/** Answers the link to share when the e-mail does not arrive. */
export const useInviteStaff = () =>
  useChange(
    ({ email, role, username }: { email: string; role: string; username?: string | null }) =>
      api<{ url: string }>(`${STAFF}/invitations`, {
        method: 'POST',
        body: { email, role, username: username || null },
        auth: true,
      }),
    [['staff']],
  )

export const useRevokeInvitation = () =>
  useChange((id: number) => api(`${STAFF}/invitations/${id}`, { method: 'DELETE', auth: true }), [['staff']])

export const useUpdateStaff = () =>
  useChange(
    ({
      id,
      role,
      extra_roles,
      is_active,
    }: { id: number } & Partial<Pick<StaffMember, 'role' | 'extra_roles' | 'is_active'>>) =>
      api(`${STAFF}/${id}`, { method: 'PUT', body: { role: role || undefined, extra_roles, is_active }, auth: true }),
    [['staff']],
  )

export const useSetStaffPermissions = () =>
  useChange(
    ({ id, permissions }: { id: number; permissions: string[] }) =>
      api(`${STAFF}/${id}/permissions`, { method: 'PUT', body: { permissions }, auth: true }),
    [['staff']],
  )

/** The member is deactivated and stays listed. */
export const useRemoveStaff = () =>
  useChange((id: number) => api(`${STAFF}/${id}`, { method: 'DELETE', auth: true }), [['staff']])

export const useCreateRole = () =>
  useChange(
    (body: { label: string; permissions: string[] }) => api(ROLES, { method: 'POST', body, auth: true }),
    RIGHTS,
  )

export const useSetRolePermissions = () =>
  useChange(
    ({ role, permissions, label }: { role: string; permissions: string[]; label?: string }) =>
      api(`${ROLES}/${role}`, { method: 'PUT', body: { permissions, label: label || undefined }, auth: true }),
    RIGHTS,
  )

export const useToggleRole = () =>
  useChange(
    ({ role, isActive }: { role: string; isActive: boolean }) =>
      api(`${ROLES}/${role}/active`, { method: 'PUT', body: { is_active: isActive }, auth: true }),
    RIGHTS,
  )

export const useDeleteRole = () =>
  useChange((role: string) => api(`${ROLES}/${role}`, { method: 'DELETE', auth: true }), RIGHTS)

export const useInvitationPreview = (token: string) =>
  useQuery({
    queryKey: ['invitation', token],
    queryFn: () => api<One<InvitationPreview>>(`/v1/invitations/${encodeURIComponent(token)}`),
    enabled: token !== '',
    retry: false,
  })

/** A new person names himself and chooses a password; an existing account joins with an empty body. */
export const useAcceptInvitation = (token: string) =>
  useChange((body: { name: string; password: string; password_confirmation: string } | Record<string, never>) =>
    api<{ token: string; store_id: number }>(`/v1/invitations/${encodeURIComponent(token)}`, { method: 'POST', body }),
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
