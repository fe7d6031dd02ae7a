import type { Locator } from 'vitest/browser'

/** Pastes a text into a field, as it comes from a spreadsheet. */
export function paste(field: Locator, text: string) {
  const clipboardData = new DataTransfer()
  clipboardData.setData('text/plain', text)
  field.element().dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
}
