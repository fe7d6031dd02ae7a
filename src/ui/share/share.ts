import type { ShareContent } from '@/lib/native/share'
import { shell } from '@/lib/native/shell'
import { storableName } from './file-name'

export const canShare = () => shell.isActive() || typeof navigator.share === 'function'

export function canShareFile(): boolean {
  if (shell.isActive()) return true
  try {
    return navigator.canShare({ files: [new File([], 'probe.pdf', { type: 'application/pdf' })] })
  } catch {
    return false
  }
}

/** Opens the system's share sheet where there is one. Never fails. */
export async function shareContent(content: ShareContent): Promise<void> {
  try {
    if (shell.isActive()) await (await import('@/lib/native/share')).nativeShare.open(content)
    else await navigator.share(content)
  } catch {
    // Closed by the user, or not to be had: there is nothing to undo.
  }
}

/** Answers no when the file was not shared, so that the caller saves it instead. */
export async function shareFileContent(content: Blob, fileName: string, text?: string): Promise<boolean> {
  if (!canShareFile()) return false
  const name = storableName(fileName)
  try {
    if (shell.isActive()) await (await import('./share-file')).shareFile(content, name, text)
    else await navigator.share({ files: [new File([content], name, { type: content.type })], text })
    return true
  } catch (error) {
    // The user closed the sheet.
    return error instanceof Error && error.name === 'AbortError'
  }
}
