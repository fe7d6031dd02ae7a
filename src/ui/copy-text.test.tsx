import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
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

test('a text that is still on its way is announced to the clipboard with the press', async () => {
  const write = vi.spyOn(navigator.clipboard, 'write').mockResolvedValue()
  let arrive = (_: string) => {}
  const copied = copyText(new Promise((resolve) => (arrive = resolve)))
  expect(write).toHaveBeenCalledOnce()
  arrive('ORD-1')
  expect(await copied).toBe(true)
  const content = await write.mock.calls[0][0][0].getType('text/plain')
  expect(await content.text()).toBe('ORD-1')

  write.mockRejectedValue(new Error('Denied'))
  await expect(copyText(Promise.reject(new Error('No link')))).rejects.toThrow('No link')
})

test('an open menu, which holds the focus, keeps nothing from the clipboard', async () => {
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error('Denied'))
  const copied: string[] = []
  const read = ({ clipboardData }: ClipboardEvent) => copied.push(clipboardData?.getData('text/plain') ?? '')
  document.addEventListener('copy', read)
  const screen = await render(
    <DropdownMenu>
      <DropdownMenuTrigger>
        <button type="button">Share</button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuItem onClick={() => void copyText('ORD-1')}>Copy text</DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>,
  )
  await screen.getByRole('button').click()
  await screen.getByRole('menuitem').click()
  await expect.poll(() => copied).toEqual(['ORD-1'])
  document.removeEventListener('copy', read)
})
