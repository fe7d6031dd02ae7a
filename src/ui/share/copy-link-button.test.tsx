import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { Toasts } from '@/shell/toasts'
import { CopyLinkButton } from './copy-link-button'

afterEach(() => void vi.restoreAllMocks())

test.each([
  [true, 'Link copied'],
  [false, 'Could not copy'],
])('when the clipboard takes the link: %s, the button says "%s"', async (works, message) => {
  const write = vi.spyOn(navigator.clipboard, 'writeText')
  if (works) write.mockResolvedValue()
  else write.mockRejectedValue(new Error('Denied'))
  vi.spyOn(document, 'execCommand').mockReturnValue(false)
  const screen = await render(
    <>
      <Toasts />
      <CopyLinkButton value="https://shop.test/o/7" size="icon" />
    </>,
  )
  const button = screen.getByRole('button', { name: 'Copy URL' })
  await button.click()
  await expect.element(screen.getByText(message)).toBeVisible()
  expect(write).toHaveBeenCalledWith('https://shop.test/o/7')
  expect(button.element().querySelector('.lucide-check') !== null).toBe(works)
  await expect.poll(() => button.element().querySelector('.lucide-copy')).not.toBeNull()
})
