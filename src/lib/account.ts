/*
 * Sends the requests by which people sign in, register, reset a password or check an identifier,
 * none of them with session headers. Those built on useSignIn begin a session as soon as an answer
 * carries a token, then hand the answer to the caller, who must deal with a second factor or a
 * missing registration. The others leave the session alone. Requests that go through guarded get a
 * new reCAPTCHA token each time.
 */
import { api, isRefused } from './api'
import { recaptchaToken } from './recaptcha'
import { useSend } from './send'
import { beginSession } from './session'

export interface SignedIn {
  token: string
  store?: { id: number; name: string }
  store_id?: number
}

export interface SecondFactorDue {
  requires_2fa: true
  identifier: string
}

export interface RegistrationNeeded {
  needs_registration: true
  profile: { email: string }
}

/**
 * The three are told apart by the key they carry: token, requires_2fa or needs_registration.
 */
export type SignInResult = SignedIn | SecondFactorDue | RegistrationNeeded

/** Sent without a session. */
const ask = <T>(path: string, body: object) => api<T>(path, { method: 'POST', body })

/** A public request that proves with a fresh token that a person sent it. */
const guarded = async <T>(path: string, action: string, body: object) =>
  ask<T>(path, { ...body, recaptcha_token: await recaptchaToken(action) })

/** Enters the account that the answer names; an answer without a token only asks for more. */
function enter(answer: SignInResult) {
  // store_id wins over store.id: an answer with only store { id: 7 } begins the session with 7,
  // and one with neither passes undefined.
  if ('token' in answer) beginSession(answer.token, answer.store_id ?? answer.store?.id)
}

const useSignIn = <Input extends object, Answer extends SignInResult = SignInResult>(
  request: (input: Input) => Promise<Answer>,
) =>
  useSend(async (input: Input) => {
    const answer = await request(input)
    // Comes before the return, so that the caller already has a session when it goes on. A failed
    // request never gets here.
    enter(answer)
    return answer
  })

export const useLogin = () =>
  useSignIn((input: { identifier: string; password: string }) =>
    guarded<SignedIn | SecondFactorDue>('/v1/auth/login', 'login', input),
  )

export const useLoginTwoFactor = () =>
  useSignIn((input: { identifier: string; code: string }) =>
    guarded<SignedIn>('/v1/auth/login/2fa', 'login_2fa', input),
  )

export const useStaffLogin = () =>
  useSignIn((input: { username: string; password: string }) =>
    guarded<SignedIn | SecondFactorDue>('/v1/auth/login/staff', 'staff_login', input),
  )

export interface GoogleSignIn {
  credential: string
  store_name?: string
  store_type?: string
  referral_code?: string
}

/**
 * The one sign-in here whose answer may also ask for a registration.
 */
export const useGoogleAuth = () => useSignIn((input: GoogleSignIn) => ask<SignInResult>('/v1/auth/google', input))

export interface Registration {
  identifier: string
  code: string
  first_name: string
  last_name: string
  email?: string
  phone: string
  password: string
  store_name: string
  store_type: string
  referral_code?: string
}

/**
 * A new account may be there though making it has failed: the answer got lost, and the browser or the person tried again.
 * Then its password opens it; else that failure stands.
 */
export async function enterMade(failure: unknown, identifier: string, password: string): Promise<SignedIn> {
  // A failed login becomes null, so that the caller sees the registration's failure and not the
  // login's. An answer that asks for a second factor has no token and ends the same way.
  const answer = await guarded<SignInResult>('/v1/auth/login', 'login', { identifier, password }).catch(() => null)
  if (answer && 'token' in answer) return answer
  throw failure
}

export const useRegister = () =>
  useSignIn((input: Registration) =>
    guarded<SignedIn>('/v1/auth/register', 'register', input).catch((failure) => {
      // Most refusals are final: a 422 about the email is thrown at once. A refusal about the
      // phone may come from an earlier attempt that did go through, so it leads to the login, as
      // do lost answers and statuses from 500 up.
      if (isRefused(failure) && !failure.errors?.phone) throw failure
      return enterMade(failure, input.identifier, input.password)
    }),
  )

export interface PasswordReset {
  identifier: string
  code: string
  password: string
  password_confirmation: string
}

/**
 * Called directly, this begins no session; the hook below does.
 */
export const resetPassword = (input: PasswordReset) =>
  guarded<SignedIn>('/v1/auth/password/reset', 'password_reset', input)

export const useResetPassword = () => useSignIn(resetPassword)

export const useRequestOtp = () =>
  useSend((input: { identifier: string }) =>
    guarded<{ channel: 'email' | 'phone' }>('/v1/auth/otp/request', 'otp_request', input),
  )

/**
 * A correct code begins no session here.
 */
export const useVerifyOtp = () =>
  useSend((input: { identifier: string; code: string }) => ask('/v1/auth/otp/verify', input))

export const useCheck = () =>
  useSend((input: { identifier: string }) => ask<{ exists: boolean }>('/v1/auth/check', input))

/**
 * Encoding keeps a sign such as & or # within the slug.
 */
export const checkPublicStoreSlugAvailability = (slug: string) =>
  api<{ available: boolean; reason?: string }>(`/v1/public/store-slug-availability?slug=${encodeURIComponent(slug)}`)
