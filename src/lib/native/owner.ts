import { registerPlugin } from '@capacitor/core'

interface BiometricPlugin {
  checkBiometry(): Promise<{ isAvailable: boolean }>
  internalAuthenticate(prompt: {
    reason: string
    cancelTitle: string
    allowDeviceCredential: boolean
    androidTitle: string
    androidSubtitle: string
  }): Promise<void>
}

const plugin = registerPlugin<BiometricPlugin>('BiometricAuthNative')

/** The prompt sends the app to the background and back. The last of it arrives after the answer. */
const ECHO = 750

let isAsking = false
let clearing: ReturnType<typeof setTimeout>

/** The person whom the phone knows by face, finger or PIN. */
export const owner = {
  canBeRecognised: () =>
    plugin.checkBiometry().then(
      ({ isAvailable }) => isAvailable,
      () => false,
    ),

  /** Whether a prompt is open or has only just closed. */
  isAsked: () => isAsking,

  /** Asks for the owner. Answers false when it is somebody else, or nobody answers. */
  async confirm() {
    isAsking = true
    clearTimeout(clearing)
    try {
      await plugin.internalAuthenticate({
        reason: 'Unlock your store dashboard',
        cancelTitle: 'Cancel',
        allowDeviceCredential: true,
        androidTitle: 'Unlock',
        androidSubtitle: 'Confirm it is you to continue',
      })
      return true
    } catch {
      return false
    } finally {
      clearing = setTimeout(() => {
        isAsking = false
      }, ECHO)
    }
  },
}
