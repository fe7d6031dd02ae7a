/*
 * Gets a Google ID token through the phone's SocialLogin plugin. Each request first waits for one
 * shared initialisation, then opens the login, and ends with a token, with undefined when the user
 * backs out, or with an error.
 */
import { registerPlugin } from '@capacitor/core'
import { GOOGLE_CLIENT_ID } from '@/lib/config'

interface SocialLogin {
  initialize: (options: { google: { webClientId: string } }) => Promise<void>
  login: (options: {
    provider: 'google'
    options: { scopes: string[] }
  }) => Promise<{ result: { responseType: string; idToken?: string | null } }>
}

const plugin = registerPlugin<SocialLogin>('SocialLogin')

let ready: Promise<void> | undefined

function initialise() {
  // A failed start clears the shared promise, so the next request tries again; otherwise the kept
  // rejection would fail every later one.
  ready ??= plugin.initialize({ google: { webClientId: GOOGLE_CLIENT_ID } }).catch((error) => {
    ready = undefined
    throw error
  })
  return ready
}

export const nativeGoogle = {
  /** Asks the phone for an ID token of its Google account. Answers nothing when the user backs out. */
  idToken: async () => {
    await initialise()
    try {
      const { result } = await plugin.login({ provider: 'google', options: { scopes: ['email', 'profile'] } })
      if (result.responseType === 'online' && result.idToken) return result.idToken
    } catch (error) {
      if ((error as { code?: string }).code === 'USER_CANCELLED') return
      throw error
    }
    throw new Error('Google answered without an ID token')
  },
}
