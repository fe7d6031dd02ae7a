import { nativeShare } from '@/lib/native/share'
import { dataAddress } from './data-address'

/** Inside the Android app, every file leaves by the system's share sheet. */
export async function shareFile(content: Blob, name: string, text?: string): Promise<void> {
  const [, data = ''] = (await dataAddress(content)).split(',')
  const url = await nativeShare.writeFile(name, data)
  await nativeShare.open({ title: name, url, ...(text && { text }) })
}
