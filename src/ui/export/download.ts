import { shell } from '@/lib/native/shell'
import { storableName } from '@/ui/share/file-name'
import { shareFileContent } from '@/ui/share/share'

/** Hands a file to the user: as a download or, inside the Android app, by the system's share sheet. */
export async function triggerDownload(content: Blob, fileName: string): Promise<void> {
  if (shell.isActive()) {
    if (await shareFileContent(content, fileName)) return
    throw new Error('The file could not be shared')
  }
  const address = URL.createObjectURL(content)
  const link = document.createElement('a')
  link.href = address
  link.download = storableName(fileName)
  link.click()
  URL.revokeObjectURL(address)
}
