/*
 * Builds user records and shop memberships from defaults that the caller's values override. A
 * membership refers to its user by id, so the user must be stored first.
 */
import type { Member, Shop, User } from './world'

/** A user record with everything that the caller does not give left empty. */
export const newUser = (values: Partial<User> & { first_name: string; last_name: string }): Omit<User, 'id'> => ({
  name: `${values.first_name} ${values.last_name}`.trim(),
  email: null,
  phone: null,
  date_of_birth: null,
  avatar_url: null,
  password: null,
  totp_secret: null,
  two_factor_enabled: false,
  recovery_codes: [],
  ...values,
})

/**
 * `more` is spread last, so it can replace any default, even `is_active`.
 */
export const addMember = (shop: Shop, user: User, role: string, more: Partial<Member> = {}) =>
  shop.members.add({
    user_id: user.id,
    username: null,
    role,
    extra_roles: [],
    denied: [],
    is_active: true,
    joined_at: shop.stamp(),
    ...more,
  })
