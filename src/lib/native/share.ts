import { registerPlugin } from '@capacitor/core'
import { files } from './files'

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
  /** Opens the system's share sheet. Fails when the user closes it. */
  open: (content: ShareContent) => sheet.share(content),

  /** Puts a file, as base64, where other apps may read it, and answers its address. */
  writeFile: files.write,
}
