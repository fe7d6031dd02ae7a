import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { stopper } from './listening'

interface Download {
  bytes: number
  /** 0 where the server doesn't say. */
  contentLength: number
}

interface FilesystemPlugin {
  writeFile(file: { path: string; data: string; directory: 'CACHE' }): Promise<{ uri: string }>
  downloadFile(file: { url: string; path: string; directory: 'CACHE'; progress: true }): Promise<{ path?: string }>
  addListener(event: 'progress', hear: (download: Download) => void): Promise<PluginListenerHandle>
}

const plugin = registerPlugin<FilesystemPlugin>('Filesystem')

/** Files in the app's cache. */
export const files = {
  /** Writes base64, and answers the file's address for other apps. */
  write: async (path: string, data: string) => (await plugin.writeFile({ path, data, directory: 'CACHE' })).uri,

  /** Answers the file's path on the phone. */
  download: async (url: string, path: string) =>
    (await plugin.downloadFile({ url, path, directory: 'CACHE', progress: true })).path,

  onProgress: (hear: (download: Download) => void) => stopper(plugin.addListener('progress', hear)),
}
