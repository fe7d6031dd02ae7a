/*
 * Gives the role pages their shared address, count text and rule for names.
 */
import type { StaffRole } from '@/data/staff/staff'
import { countText } from '@/ui/table/labels'
import type { RolesCopy } from './roles-copy'

export const ROLES = '/dashboard/roles'

/**
 * Encoded, so that a key with & or # in it stays one parameter.
 */
export const editAddress = ({ key }: StaffRole) => `${ROLES}/edit?role=${encodeURIComponent(key)}`

/** "12 Permissions · 3 Members" */
export const roleCounts = ({ permissions, members }: StaffRole, copy: RolesCopy) =>
  `${countText(permissions.length)} ${copy.access} · ${countText(members ?? 0)} ${copy.members}`

/** Blanks around a name don't count. */
export const isRoleName = (name: string) => {
  // A name of 'ab' between blanks has length 2 and passes; 'a' between blanks fails.
  const { length } = name.trim()
  return length >= 2 && length <= 50
}
