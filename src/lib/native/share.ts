import { registerPlugin } from '@capacitor/core'

export interface ShareContent {
  title?: string
  text?: string
  url?: string
}

interface SharePlugin {
  share(content: ShareContent): Promise<unknown>
}

const sheet = registerPlugin<SharePlugin>('Share')

export const nativeShare = {
  /** Opens the system's share sheet. A user who closes it has decided, and nothing has failed. */
  open: async (content: ShareContent) => {
    try {
      await sheet.share(content)
    } catch (error) {
      if (!/cancell?ed/i.test(String(error))) throw error
    }
  },
}
