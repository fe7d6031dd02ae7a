/*
 * Invites people by email into a shop and lets them join by a token. `invite` stores an invitation
 * and returns its link; the open routes take the token, find the shop through it, and show or
 * accept the invitation. Accepting uses the account with the invited address or makes one, adds
 * the member, ends the invitations for that address and signs the person in. Addresses are stored
 * in lower case, because they are compared that way later.
 */
import { trail } from '../core/activity'
import type { Call, PublicCall } from '../core/call'
import { define } from '../core/module'
import { addMember, newUser } from '../core/people'
import { forbidden, invalid, notFound } from '../core/refusal'
import { roles } from '../core/rights'
import { endInvitations, invitations, openInvitations, usernameIsTaken } from '../records/invitations'
import { settings } from '../records/settings'
import { checkRole } from './roles'

const DAYS_VALID = 7

function invite(call: Call) {
  const { shop, user, world, request, body } = call
  const email = String(body.email ?? '')
    .trim()
    .toLowerCase()
  // All checks come before the invitation is stored, so a refused request leaves neither an
  // invitation nor a log entry.
  if (!email.includes('@')) throw invalid('Enter a valid email address.', { email: 'Enter a valid email.' })
  const isMember = shop.members.first((member) => world.users.find(member.user_id).email?.toLowerCase() === email)
  if (isMember) throw invalid('Somebody with this email address is already in your team.')
  // Whoever signs in by it may type it in any case.
  const username = body.username?.trim().toLowerCase() || null
  if (username && usernameIsTaken(world, username)) throw invalid('This username is taken.')
  checkRole(call, body.role)

  // The token is what the open routes look the invitation up by, so it has to be unique among all
  // shops.
  const token = crypto.randomUUID()
  const invitation = invitations(shop).add({
    email,
    username,
    role: body.role,
    invited_by: user.name,
    expires_at: shop.stamp(DAYS_VALID),
    token,
  })
  trail(call, 'created', { type: 'invitation', id: invitation.id, label: email }, {}, { email, role: body.role })
  // The link takes the origin of the request, so it leads back to the host from which the
  // invitation was sent.
  return { url: `${new URL(request.url).origin}/invite/${token}` }
}

/** An invitation that still stands, and what it leads to. */
function findInvitation({ world, params }: PublicCall) {
  // The visitor need not be signed in and the link names no shop, so the token is looked for in
  // each of them.
  for (const shop of world.shops.values()) {
    const invitation = openInvitations(shop).find((one) => one.token === params.token)
    // The role is checked again at this point: if it was removed or switched off since, the
    // invitation counts as not found.
    if (!invitation || !roles(shop).first((role) => role.key === invitation.role && role.is_active)) continue
    return { shop, invitation, account: world.users.first((user) => user.email?.toLowerCase() === invitation.email) }
  }
  throw notFound('This invitation')
}

function accept(call: PublicCall) {
  const { world, body } = call
  const { shop, invitation, account } = findInvitation(call)
  // Whoever holds the link may make an account of his own with it, but not enter somebody else's.
  if (account && call.session?.user_id !== account.id) {
    throw forbidden(`Sign in as ${invitation.email} to accept this invitation.`)
  }
  // These fields matter only for a new account. A password of exactly 8 characters is accepted,
  // and a name of blanks is not.
  if (!account && (!body.name?.trim() || String(body.password ?? '').length < 8)) {
    throw invalid('Enter your name and a password of at least 8 characters.')
  }
  if (!account && body.password !== body.password_confirmation) {
    throw invalid('The passwords differ.', { password_confirmation: 'The passwords do not match.' })
  }
  // The first word becomes the first name and the rest the last name: "Ana Maria Silva" gives
  // "Ana" and "Maria Silva". A single word leaves the last name empty.
  const [first_name, ...others] = String(body.name ?? '')
    .trim()
    .split(/\s+/)
  // An existing account is used as it is; a name or password in the body does not change it.
  const user =
    account ??
    world.users.add(
      newUser({ first_name, last_name: others.join(' '), email: invitation.email, password: body.password }),
    )
  const member = addMember(shop, user, invitation.role, { username: invitation.username })
  // Invitations are ended by address, so the link cannot be used for a second membership.
  endInvitations(shop, { email: invitation.email })
  trail({ shop, user }, 'created', { type: 'user', id: member.id, label: user.name })
  return { token: world.signIn(user), store_id: shop.id }
}

export default define({
  open: {
    'GET /v1/invitations/{token}': (call) => {
      // Reading goes through the same lookup as accepting, so the page cannot show an invitation
      // that `accept` would not find.
      const { shop, invitation, account } = findInvitation(call)
      const { email } = invitation
      const role = roles(shop).first((one) => one.key === invitation.role)?.label
      return { data: { store_name: settings(shop).name, role, email, has_account: account !== undefined } }
    },
    'POST /v1/invitations/{token}': accept,
  },
  routes: {
    'POST /v1/staff/invitations': invite,
    'DELETE /v1/staff/invitations/{id}': (call) => {
      // The address is read before the removal, because the log entry needs it as its label.
      const { id, email } = invitations(call.shop).find(call.id)
      invitations(call.shop).remove(id)
      trail(call, 'deleted', { type: 'invitation', id, label: email })
    },
  },
  // The demo invitation has a fixed token, so its link is the same in each seeded shop.
  seed: (shop) => {
    invitations(shop).add({
      email: 'tania.new@example.com',
      username: null,
      role: 'cashier',
      invited_by: 'Nusrat Jahan Mitu',
      expires_at: shop.stamp(5),
      token: 'demo-invitation',
    })
  },
})
