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

const Menu = ({ name }: { name: string }) => (
  <DropdownMenu>
    <DropdownMenuTrigger>
      <button type="button">{name}</button>
    </DropdownMenuTrigger>
    <DropdownMenuContent>
      <DropdownMenuItem>Print</DropdownMenuItem>
    </DropdownMenuContent>
  </DropdownMenu>
)

test('a press counts though the code of what it opens is still on its way, and the button keeps the focus', async () => {
  await render(['Sort', 'Share', 'More'].map((name) => <Menu key={name} name={name} />))
  // Both are taken back: by Escape, and by turning to something else.
  await page.getByRole('button', { name: 'Sort' }).click()
  await userEvent.keyboard('{Escape}')
  await page.getByRole('button', { name: 'Share' }).click()
  const button = page.getByRole('button', { name: 'More' }).element()
  await userEvent.click(button)
  // Whoever gets no answer presses again.
  await userEvent.keyboard('{Enter}')
  expect(page.getByRole('menu').query()).toBeNull()
  expect(document.activeElement).toBe(button)

  line.answer()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('menu', { name: 'More' })).toBeVisible()
  expect(page.getByRole('menu', { includeHidden: true }).elements()).toHaveLength(1)
  await userEvent.keyboard('{Escape}')
  await expect.element(page.getByRole('menu')).not.toBeInTheDocument()
  expect(document.activeElement).toBe(button)

  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('menuitem', { name: 'Print' })).toHaveFocus()
})
