/**
 * Puts a text on the clipboard, also one that is still on its way. Answers whether it got there, and fails only if there
 * is no text to be had.
 */
export async function copyText(text: string | Promise<string>): Promise<boolean> {
  if (typeof text === 'string') return copyAtOnce(text)
  const type = 'text/plain'
  const content = text.then((text) => new Blob([text], { type }))
  // A text that never comes is told below, whether or not the clipboard waits for it.
  content.catch(() => {})
  try {
    // Safari lets a page copy only straight after the press, and so is told then that the text will come.
    await navigator.clipboard.write([new ClipboardItem({ [type]: content })])
    return true
  } catch {
    return copyAtOnce(await text)
  }
}

async function copyAtOnce(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copyFromField(text)
  }
}

/** The old way, for browsers without a clipboard of their own or where it refuses. */
function copyFromField(text: string): boolean {
  const focused = document.activeElement as HTMLElement | null
  // An open dialog holds the focus inside itself, so the field must stand there too.
  const host = focused?.closest('[role="dialog"], [role="alertdialog"]') ?? document.body
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position: fixed; top: -9999px; opacity: 0'
  // An open menu takes the focus back at once. The browser would then copy nothing, and call that a success.
  const write = (event: ClipboardEvent) => {
    event.clipboardData?.setData('text/plain', text)
    event.preventDefault()
  }
  document.addEventListener('copy', write, true)
  try {
    host.append(field)
    field.focus({ preventScroll: true })
    field.select()
    return document.execCommand('copy')
  } catch {
    return false
  } finally {
    document.removeEventListener('copy', write, true)
    field.remove()
    focused?.focus({ preventScroll: true })
  }
}
