/** Puts a text on the clipboard. Answers whether it got there; never fails. */
export async function copyText(text: string): Promise<boolean> {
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
