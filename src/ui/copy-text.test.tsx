import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { copyText } from './copy-text'

afterEach(() => void vi.restoreAllMocks())

test('without a clipboard the text is copied from inside the open dialog, and the focus stays', async () => {
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error('Denied'))
  const copied = vi.spyOn(document, 'execCommand').mockImplementation(() => {
    const field = document.activeElement as HTMLTextAreaElement
    return field.value === 'ORD-1' && field.closest('[role="dialog"]') !== null
  })
  const screen = await render(
    <div role="dialog">
      <button type="button">Copy</button>
    </div>,
  )
  const button = screen.getByRole('button')
  ;(button.element() as HTMLElement).focus()
  expect(await copyText('ORD-1')).toBe(true)
  await expect.element(button).toHaveFocus()

  copied.mockReturnValue(false)
  expect(await copyText('ORD-1')).toBe(false)
})
