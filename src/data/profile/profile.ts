import { useChange } from '@/data/query'
import { type PasswordReset, resetPassword } from '@/lib/account'
import { post, put, remove } from '@/lib/api'
import { reconnectEcho } from '@/lib/realtime'
import { setToken } from '@/lib/session'

// What the signed-in user changes about the own account.

export interface ProfileChange {
  first_name: string
  last_name: string
  email: string | null
  phone?: string | null
  date_of_birth: string | null
  /** Only when the picture was changed; null removes it. */
  avatar_media_id?: number | null
}

export const useUpdateProfile = () =>
  useChange((change: ProfileChange) => put('/v1/auth/profile', change), [['me']], {
    done: 'Profile updated',
    failed: 'Failed to update profile',
  })

export interface PasswordChange {
  /** Accounts that were made through another service have none yet. */
  current_password: string
  password: string
  password_confirmation: string
}

export const useChangePassword = () =>
  useChange(
    // Once changed, the current password is another one: without a key, a second try after a lost answer were refused.
    ({ current_password, ...passwords }: PasswordChange, request_key) =>
      put('/v1/auth/password', { ...passwords, current_password: current_password || undefined, request_key }),
    [],
    { done: 'Password updated', failed: 'Failed to update password', secret: true },
  )

export interface TwoFactorKey {
  /** The key as a QR code: an SVG document. */
  qr_svg: string
  secret: string
}

/** Answers a new key for an authenticator app, which counts once a code of it has been confirmed. */
export const useSetupTwoFactor = () =>
  useChange(() => post<TwoFactorKey>('/v1/auth/2fa/setup'), [], { failed: 'Could not start setup', secret: true })

/** Answers the recovery codes, this once: where they got lost, the next press brings them. */
export const useEnableTwoFactor = () =>
  useChange(
    (code: string, request_key) => post<{ recovery_codes: string[] }>('/v1/auth/2fa/enable', { code, request_key }),
    [['me']],
    { done: 'Two-factor authentication enabled', failed: 'Invalid code', secret: true },
  )

export const useDisableTwoFactor = () =>
  useChange((code: string) => remove('/v1/auth/2fa', { code }), [['me']], {
    done: 'Two-factor authentication disabled',
    failed: 'Invalid code',
    secret: true,
  })

/** Everything that is on screen. */
const ALL = [[]]

/** A new password by one-time code. The other sessions end, and this one goes on in the same store with a new token. */
export const useResetOwnPassword = () =>
  useChange(
    async (reset: PasswordReset) => {
      const { token } = await resetPassword(reset)
      setToken(token)
      reconnectEcho()
    },
    ALL,
    { done: 'Password reset', failed: 'Invalid or expired code', secret: true },
  )
