import { files } from '@/lib/native/files'
import { nativeShare } from '@/lib/native/share'
import { readDataUrl } from '@/ui/export/image-data'

/** Inside the Android app, every file leaves by the system's share sheet. */
export async function shareFile(content: Blob, name: string, text?: string): Promise<void> {
  const address = await readDataUrl(content).catch(() => {
    throw new Error('Could not read the generated file')
  })
  const [, data = ''] = address.split(',')
  const url = await files.write(name, data)
  await nativeShare.open({ title: name, url, ...(text && { text }) })
}
