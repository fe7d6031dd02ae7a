import type { StaffMember } from '@/data/staff/staff'

export const USERS = '/dashboard/users'
export const memberAddress = ({ id }: StaffMember) => `${USERS}/detail?id=${id}`
export const rightsAddress = ({ id }: StaffMember) => `${USERS}/permissions?id=${id}`

/** What a member is called; somebody who never gave a name is called by the e-mail address. */
export const nameOf = ({ name, email }: Pick<StaffMember, 'name' | 'email'>) => name || email || 'Employee'
