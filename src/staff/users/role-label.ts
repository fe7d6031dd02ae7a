import type { StaffRole } from '@/data/staff/staff'

/** What a role is called; one that is no longer given shows its key. */
export const roleLabel = (roles: StaffRole[], key: string) => roles.find((role) => role.key === key)?.label ?? key
