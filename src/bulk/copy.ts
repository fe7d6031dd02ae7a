import { toast } from '@/lib/toast'
import { copyText } from '@/ui/copy-text'

/** Tells of success only when the text really is on the clipboard. */
export async function copy(text: string, done: string) {
  if (await copyText(text)) toast.success(done)
  else toast.error('The browser did not allow copying. Select the text and copy it by hand.')
}
