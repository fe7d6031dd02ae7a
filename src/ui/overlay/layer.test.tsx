import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'

const line = vi.hoisted(() => ({ answer: () => {} }))
vi.mock('./radix', async (load) => {
  await new Promise<void>((resolve) => {
    line.answer = resolve
  })
  return load()
})

test('a press counts though the code of what it opens is still on its way, and the button keeps the focus', async () => {
  await render(
    <DropdownMenu>
      <DropdownMenuTrigger>
        <button type="button">More</button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuItem>Print</DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>,
  )
  const button = page.getByRole('button', { name: 'More' }).element()
  await userEvent.click(button)
  // Whoever gets no answer presses again.
  await userEvent.keyboard('{Enter}')
  expect(page.getByRole('menu').query()).toBeNull()
  expect(document.activeElement).toBe(button)

  line.answer()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('menu', { name: 'More' })).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await expect.element(page.getByRole('menu')).not.toBeInTheDocument()
  expect(document.activeElement).toBe(button)

  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('menuitem', { name: 'Print' })).toHaveFocus()
})
