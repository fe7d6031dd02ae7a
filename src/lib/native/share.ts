import { registerPlugin } from '@capacitor/core'

export interface ShareContent {
  title?: string
  text?: string
  url?: string
}

interface SharePlugin {
  share(content: ShareContent): Promise<unknown>
}

interface FilesystemPlugin {
  writeFile(file: { path: string; data: string; directory: 'CACHE' }): Promise<{ uri: string }>
}

const sheet = registerPlugin<SharePlugin>('Share')
const files = registerPlugin<FilesystemPlugin>('Filesystem')

export const nativeShare = {
  /** Opens the system's share sheet. Fails when the user closes it. */
  open: (content: ShareContent) => sheet.share(content),

  /** Puts a file, as base64, where other apps may read it, and answers its address. */
  writeFile: async (path: string, data: string) => (await files.writeFile({ path, data, directory: 'CACHE' })).uri,
}
