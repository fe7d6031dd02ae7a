import { type PermissionCatalogue, type StaffMember, type StaffRole, useRoles, useStaff } from '@/data/staff/staff'

/** A member beside the main role, whose rights can be taken away from him alone. */
export interface MemberRights {
  member?: StaffMember
  role?: StaffRole
  /** All that the member's roles give. */
  held: string[]
  hierarchy: PermissionCatalogue
}

/** Both come from reads of their own, which count as one. */
export function useMemberRights(id: number) {
  const staff = useStaff()
  const roles = useRoles()

  const join = (people: typeof staff.data, answer: typeof roles.data): MemberRights | undefined => {
    if (!people || !answer) return undefined
    const member = people.data.find((one) => one.id === id)
    const roles = answer.data.roles.filter(({ key }) => key === member?.role || member?.extra_roles.includes(key))
    const role = roles.find(({ key }) => key === member?.role)
    return {
      member,
      role,
      held: roles.flatMap(({ permissions }) => permissions),
      hierarchy: answer.data.hierarchy ?? {},
    }
  }
  return {
    data: join(staff.data, roles.data),
    refetch: async () => {
      const [people, answer] = await Promise.all([staff.refetch(), roles.refetch()])
      return {
        data: join(people.data, answer.data),
        isSuccess: people.isSuccess && answer.isSuccess,
        error: people.error ?? answer.error,
      }
    },
  }
}
