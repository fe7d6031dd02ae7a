/*
 * Opens accounts, signs users in, and lets them change their password, profile and second factor.
 * The password logins, and the Google sign-in of a known account, end in `enter`, which gives a
 * token or, where a second factor is on, marks the user as half signed in until `login/2fa` gets a
 * right code. These marks, the times of one-time codes, the keys on trial and the hand-off codes
 * are values of the world that the routes share. Where something must be awaited, the handler
 * returns a function that makes the changes, so nothing changes before the wait is over.
 */
import type { Me } from '@/lib/me'
import type { Call, PublicCall } from '../core/call'
import { define } from '../core/module'
import { ONE_TIME_CODE } from '../core/one-time-code'
import { addMember, newUser } from '../core/people'
import { ALL_RIGHTS } from '../core/permissions'
import { checkPhone, fullPhone } from '../core/phone'
import { qrCode } from '../core/qr-code'
import { invalid, wrongField } from '../core/refusal'
import { permissionsOf } from '../core/rights'
import { isCurrentCode, newSecret } from '../core/totp'
import type { Shop, User, World } from '../core/world'
import { storefrontOf } from '../engines/storefront/storefront-address'
import { usernameIsTaken } from '../records/invitations'
import { pictureOf } from '../records/media'
import { settings } from '../records/settings'
import { joinByReferral } from './referrals'
import { createStore } from './stores'

/** A one-time code counts for ten minutes after it was asked for. */
const CODE_LASTS = 10 * 60_000

/** When somebody last asked for a code. */
const codesSent = (world: World) => world.value('codes-sent', () => new Map<string, number>())

/** Users whose password was right and whose second factor is still due. */
const halfSignedIn = (world: World) => world.value('half-signed-in', () => new Set<number>())

/** Keys for an authenticator app, by user, that wait for their first code. Until then the working one stays. */
const newKeys = (world: World) => world.value('new-authenticator-keys', () => new Map<number, string>())

/**
 * The logins give this one text for an unknown account and for a wrong password, so their answer
 * doesn't tell which it was.
 */
const WRONG = 'These details do not match our records.'

/**
 * An @ decides whether the text is looked up as an email address or as a phone number. Addresses
 * are compared without regard to case, phone numbers in their full form, and users without a phone
 * are passed over.
 */
const findUser = (world: World, identifier: string) => {
  const wanted = identifier.trim().toLowerCase()
  return wanted.includes('@')
    ? world.users.first((user) => user.email?.toLowerCase() === wanted)
    : world.users.first((user) => user.phone !== null && user.phone === fullPhone(wanted))
}

/** Finds an employee by a username, which is unique over all stores. */
function findEmployee(world: World, username: string) {
  // The typed name is put into lower case but the stored one is not, so usernames have to be
  // stored in lower case to be found. A member who is no longer active is skipped, and the search
  // goes on in the next shop.
  for (const shop of world.shops.values()) {
    const member = shop.members.first((one) => one.username === username.trim().toLowerCase() && one.is_active)
    if (member) return { shop, user: world.users.find(member.user_id) }
  }
}

/**
 * With a second factor on, no token is given and `extra` is left out. The identifier goes back to
 * the client because `login/2fa` needs it to find the user again.
 */
function enter(world: World, user: User, identifier: string, extra: object = {}) {
  if (user.two_factor_enabled) {
    halfSignedIn(world).add(user.id)
    return { requires_2fa: true, identifier }
  }
  return { token: world.signIn(user), ...extra }
}

/** Takes an authenticator code, or a recovery code, which then is used up, before the rest is done. */
async function takeCode<Answer>({ world, body }: PublicCall, user: User, then: () => Answer) {
  // Only the authenticator code needs waiting for. The recovery codes are read later, inside the
  // returned function, so a code that another request has used up in the meantime no longer
  // counts.
  const isCurrent = user.totp_secret && (await isCurrentCode(user.totp_secret, body.code, world.clock.now()))
  return () => {
    const codes = user.recovery_codes
    if (!isCurrent && !codes.includes(body.code)) {
      throw wrongField('code', 'This code is not right.')
    }
    // An authenticator code leaves the recovery codes alone; a recovery code is taken off the list
    // before `then` runs.
    if (!isCurrent) user.recovery_codes = codes.filter((one) => one !== body.code)
    return then()
  }
}

function checkOneTimeCode({ world, body }: PublicCall) {
  // An identifier for which no code was asked counts as sent at time 0, far more than ten minutes
  // ago, and is refused. It has to be written just as it was when the code was asked for. Passing
  // leaves the time in place, so a code accepted by `otp/verify` still serves for registering or
  // for a new password.
  const sent = codesSent(world).get(body.identifier) ?? 0
  if (body.code === ONE_TIME_CODE && world.clock.now().getTime() - sent < CODE_LASTS) return
  throw invalid('This code is not right, or has expired.', { code: 'Ask for a new code.' })
}

/**
 * Seven characters are refused, eight pass. The length is checked first, so a short password that
 * also differs from its confirmation is reported as short.
 */
function checkNewPassword(password: string, confirmation: string) {
  if (!password || password.length < 8) {
    throw invalid('The password is too short.', { password: 'Use at least 8 characters.' })
  }
  if (password !== confirmation) {
    throw invalid('The passwords differ.', { password_confirmation: 'The passwords do not match.' })
  }
}

function me(call: Call): Me {
  const { user, shop, member, world } = call
  // Takes the secrets out before the rest of the user is sent. Whatever else a user record holds
  // goes out with `person`, so a new secret field must be taken out here as well.
  const { password: _, totp_secret: __, recovery_codes: ___, ...person } = user
  const { name, slug } = settings(shop)
  return {
    user: person,
    store: {
      id: shop.id,
      name,
      slug,
      storefront_url: storefrontOf(shop),
      role: member.role,
      permissions: permissionsOf(shop, member),
      known_permissions: ALL_RIGHTS,
      is_demo: shop.isDemo,
    },
    stores: world.shopsOf(user).map((one) => ({ id: one.id, name: settings(one).name })),
  }
}

function register(call: PublicCall) {
  const { world, body } = call
  // The code and both lookups come before the first record is added, so a refusal by them leaves
  // no half-made account behind.
  checkOneTimeCode(call)
  if (findUser(world, body.identifier)) {
    throw wrongField('phone', 'This phone number already has an account.')
  }
  if (body.email && findUser(world, body.email)) {
    throw invalid('This email address already has an account.', { email: 'This address already has an account.' })
  }
  const user = world.users.add(
    newUser({
      first_name: body.first_name,
      last_name: body.last_name,
      email: body.email ?? null,
      phone: fullPhone(body.phone),
      password: body.password,
    }),
  )
  // The user has to exist before the store, which is made for that user, and the store before the
  // referral, which is booked on it.
  const shop = createStore(world, user, body.store_name)
  joinByReferral(shop, body.referral_code)
  return { token: world.signIn(user), store: { id: shop.id, name: settings(shop).name } }
}

interface GoogleProfile {
  email: string
  given_name?: string
  family_name?: string
}

/** Here a "credential" is plain JSON with an e-mail address and names. */
function readCredential(credential: string) {
  try {
    return JSON.parse(credential) as GoogleProfile
  } catch {
    throw invalid('The local platform cannot check this Google account.')
  }
}

function google({ world, body }: PublicCall) {
  // There are three ways on from here: a known address signs in, an unknown one without a store
  // name is told to register, and an unknown one with a store name gets a user and a store. The
  // client therefore calls twice for a new account, and the first call saves nothing.
  const profile = readCredential(body.credential)
  const known = findUser(world, profile.email)
  if (known) {
    const shop = world.shopsOf(known)[0]
    // A user without a shop passes `undefined` here, which `enter` replaces by its empty default.
    return enter(world, known, profile.email, shop && { store: { id: shop.id, name: settings(shop).name } })
  }
  if (!body.store_name) return { needs_registration: true, profile: { email: profile.email } }
  const user = world.users.add(
    newUser({ first_name: profile.given_name ?? '', last_name: profile.family_name ?? '', email: profile.email }),
  )
  const shop = createStore(world, user, body.store_name)
  joinByReferral(shop, body.referral_code)
  return { token: world.signIn(user), store: { id: shop.id, name: settings(shop).name } }
}

export default define({
  open: {
    'POST /v1/auth/login': ({ world, body }) => {
      const user = findUser(world, body.identifier ?? '')
      // An account without a password is refused before the comparison; otherwise a request that
      // leaves the password out could equal the missing one.
      if (!user?.password || user.password !== body.password) throw invalid(WRONG)
      return enter(world, user, body.identifier)
    },
    'POST /v1/auth/login/staff': ({ world, body }) => {
      const found = findEmployee(world, body.username ?? '')
      if (!found?.user.password || found.user.password !== body.password) throw invalid(WRONG)
      return enter(world, found.user, body.username, { store_id: found.shop.id })
    },
    'POST /v1/auth/login/2fa': (call) => {
      const { world, body } = call
      // Both logins lead here, so the identifier may be an email address, a phone number or an
      // employee's username.
      const user = findUser(world, body.identifier ?? '') ?? findEmployee(world, body.identifier ?? '')?.user
      if (!user || !halfSignedIn(world).has(user.id)) throw invalid('Please sign in again.')
      return takeCode(call, user, () => {
        // Removed only when the code was right, so after a wrong one the user can try again
        // without the password.
        halfSignedIn(world).delete(user.id)
        return { token: world.signIn(user) }
      })
    },
    'POST /v1/auth/google': google,
    'POST /v1/auth/register': register,
    'POST /v1/auth/otp/request': ({ world, body }) => {
      if (!String(body.identifier).includes('@')) checkPhone(body.identifier, 'phone')
      // Asking again overwrites the time, and the ten minutes start afresh.
      codesSent(world).set(body.identifier, world.clock.now().getTime())
      return { channel: String(body.identifier).includes('@') ? 'email' : 'phone' }
    },
    'POST /v1/auth/otp/verify': (call) => {
      checkOneTimeCode(call)
      return {}
    },
    'POST /v1/auth/password/reset': (call) => {
      const { world, body } = call
      checkOneTimeCode(call)
      checkNewPassword(body.password, body.password_confirmation)
      const user = findUser(world, body.identifier)
      if (!user) throw invalid(WRONG)
      user.password = body.password
      // With its time gone, the same code cannot set the password a second time.
      codesSent(world).delete(body.identifier)
      // Signing out comes first: in the other order it would end the session that is being handed
      // out as well.
      world.signOut(user.id)
      return { token: world.signIn(user) }
    },
    'POST /v1/auth/check': ({ world, body }) => ({ exists: findUser(world, body.identifier ?? '') !== undefined }),
    'GET /v1/auth/username/available': ({ world, query }) =>
      usernameIsTaken(world, query.text('username') ?? '')
        ? { available: false, reason: 'This username is taken.' }
        : { available: true },
    'POST /v1/auth/impersonate/redeem': ({ world, body }) => {
      const code = handOffCodes(world).get(body.code)
      // Removed before it is judged, so a code is gone after one try, whether it was still good or
      // had expired.
      handOffCodes(world).delete(body.code)
      if (!code || world.clock.now() > code.ends) throw invalid('This sign-in link has been used or has expired.')
      return { token: world.signIn(world.users.find(code.user_id)), store_id: code.store_id }
    },
  },
  routes: {
    'GET /v1/auth/me': me,
    'PUT /v1/auth/password': ({ world, user, token, body }) => {
      // A user who has no password yet, as after joining through Google, may set one without
      // giving a current one.
      if (user.password && user.password !== body.current_password) {
        throw invalid('Your current password is not right.', { current_password: 'This is not your current password.' })
      }
      checkNewPassword(body.password, body.password_confirmation)
      user.password = body.password
      // Whoever knew the old one may still be signed in with it.
      world.signOut(user.id, token)
      return { data: null }
    },
    'PUT /v1/auth/profile': ({ world, shop, user, body }) => {
      for (const field of ['email', 'phone'] as const) {
        // Finding the user's own account is no conflict, so a form may send the unchanged address
        // again.
        const holder = body[field] && findUser(world, body[field])
        if (holder && holder.id !== user.id) {
          throw invalid('Another account uses these details.', { [field]: 'Another account uses this already.' })
        }
      }
      const { first_name, last_name, email, date_of_birth } = body
      const phone = body.phone === undefined ? undefined : fullPhone(body.phone)
      // A field that was not sent counts with its stored value, an emptied one counts as empty.
      // Somebody with an email address and no phone therefore cannot clear the address, but can
      // replace it or add a phone in the same request.
      if (!(email === undefined ? user.email : email) && !(phone === undefined ? user.phone : phone)) {
        throw invalid('Keep an email address or a phone number: you sign in with it.', {
          email: 'Enter an email address or a phone number.',
        })
      }
      const avatar = body.avatar_media_id
      // No id sent leaves the picture alone; an id for which there is no picture takes the present
      // one away.
      const avatar_url = avatar === undefined ? undefined : (pictureOf(shop, avatar)?.url ?? null)
      world.users.change(user.id, { first_name, last_name, email, phone, date_of_birth, avatar_url })
      // Built after the change, from the names as they now stand; `trim` drops the space when one
      // of them is empty.
      user.name = `${user.first_name} ${user.last_name}`.trim()
      return { data: null }
    },
    'POST /v1/auth/2fa/setup': async ({ world, user }) => {
      const secret = newSecret()
      // An address or a phone number holds signs such as @ and +, which are escaped to stand in
      // the otpauth URI.
      const account = encodeURIComponent(user.email ?? user.phone ?? user.name)
      const qr_svg = await qrCode(`otpauth://totp/Marquelo:${account}?secret=${secret}&issuer=Marquelo`)
      return () => {
        newKeys(world).set(user.id, secret)
        return { qr_svg, secret }
      }
    },
    'POST /v1/auth/2fa/enable': async ({ world, user, body }) => {
      const secret = newKeys(world).get(user.id)
      // A right code proves that the app holds the new key. Until then `totp_secret` is untouched,
      // so a setup broken off locks nobody out.
      if (!secret || !(await isCurrentCode(secret, body.code, world.clock.now()))) {
        throw wrongField('code', 'This code is not right.')
      }
      return () => {
        newKeys(world).delete(user.id)
        user.totp_secret = secret
        user.two_factor_enabled = true
        // Eight codes of eight hexadecimal digits, the first group of a UUID. They replace the
        // earlier ones and are kept for `takeCode` to compare.
        user.recovery_codes = Array.from({ length: 8 }, () => crypto.randomUUID().slice(0, 8))
        return { recovery_codes: user.recovery_codes }
      }
    },
    'DELETE /v1/auth/2fa': (call) =>
      takeCode(call, call.user, () => {
        Object.assign(call.user, { two_factor_enabled: false, totp_secret: null, recovery_codes: [] })
        return { data: null }
      }),
  },
  // Works on the settings and calls `createStore`, which is why `after` names those two modules.
  // The owner gets two stores, so that changing between stores can be tried, and the cashier has a
  // username for the staff login.
  seed: (shop) => {
    Object.assign(settings(shop), { name: 'Nishat Fashion House', slug: 'demo', store_phone: '+8801700000001' })
    const { users } = shop.world
    const owner = users.add(
      newUser({
        first_name: 'Nusrat',
        last_name: 'Jahan Mitu',
        email: 'owner@demo.test',
        phone: '+8801700000001',
        password: 'demo1234',
      }),
    )
    addMember(shop, owner, 'owner')
    addMember(
      shop,
      users.add(newUser({ first_name: 'Rafi', last_name: 'Ahmed', email: 'rafi@demo.test', password: 'demo1234' })),
      'cashier',
      { username: 'rafi.demo' },
    )
    createStore(shop.world, owner, 'Mitu Crafts')
  },
  after: ['settings', 'stores'],
})

interface HandOff {
  user_id: number
  store_id: number
  ends: Date
}

const handOffCodes = (world: World) => world.value('hand-off-codes', () => new Map<string, HandOff>())

/** A code by which an administrator is handed into a shop, once and within a minute. */
export function handOff(shop: Shop, code: string = crypto.randomUUID()) {
  const owner = shop.members.first((member) => member.role === 'owner')
  // `redeem` still accepts the code at exactly this moment and refuses it after.
  const ends = new Date(shop.now().getTime() + 60_000)
  handOffCodes(shop.world).set(code, { user_id: owner?.user_id ?? 0, store_id: shop.id, ends })
  return code
}
