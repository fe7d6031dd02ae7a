import type { StaffInvitation } from '@/data/staff/staff'
import type { Shop, World } from '../core/world'

interface InvitationRecord extends StaffInvitation {
  /** The secret part of its link. */
  token: string
}

export const invitations = (shop: Shop) => shop.table<InvitationRecord>('invitations', 'This invitation')

export const openInvitations = (shop: Shop) =>
  invitations(shop).where((one) => new Date(one.expires_at).getTime() > shop.now().getTime())

/** Ends the invitations of an address, or to a role. */
export function endInvitations(shop: Shop, about: Partial<Pick<StaffInvitation, 'email' | 'role'>>) {
  const ended = invitations(shop).where((one) => one.email === about.email || one.role === about.role)
  for (const { id } of ended) invitations(shop).remove(id)
}

/** Usernames are unique over all stores. Members who were switched off keep theirs, and an invitation holds its own. */
export function usernameIsTaken(world: World, name: string) {
  const username = name.trim().toLowerCase()
  return [...world.shops.values()].some(
    (shop) =>
      shop.members.first((member) => member.username === username) ||
      openInvitations(shop).some((invitation) => invitation.username === username),
  )
}
