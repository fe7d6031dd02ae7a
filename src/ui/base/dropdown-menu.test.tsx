import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Dialog, DialogContent, DialogTitle } from '@/ui/overlay/dialog'
import { Button } from './button'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from './dropdown-menu'

test('a press beside a menu closes the menu, and not the dialog around it', async () => {
  const screen = await render(
    <Dialog defaultOpen>
      <DialogContent>
        <DialogTitle>Order</DialogTitle>
        <DropdownMenu>
          <DropdownMenuTrigger>
            <Button>More</Button>
          </DropdownMenuTrigger>
          <DropdownMenuContent>
            <DropdownMenuItem>Print</DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      </DialogContent>
    </Dialog>,
  )
  await screen.getByRole('button', { name: 'More' }).click()
  await expect.element(screen.getByRole('menu')).toBeVisible()
  await userEvent.click(document.body, { position: { x: 20, y: 20 }, force: true })
  await expect.element(screen.getByRole('menu')).not.toBeInTheDocument()
  await expect.element(screen.getByRole('dialog', { name: 'Order' })).toBeVisible()
})
