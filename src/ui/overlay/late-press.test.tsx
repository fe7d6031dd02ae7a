import { useState } from 'react'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
import { ConfirmDialog } from './confirm-dialog'
import { Dialog, DialogContent, DialogTitle } from './dialog'

// On a busy machine more than the pause of a double click may lie between its presses.
beforeEach(() => {
  const time = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(0)
  return () => time.mockRestore()
})

function Row({ onAsk, onDelete }: { onAsk: () => void; onDelete: () => void }) {
  const [isAsking, setAsking] = useState(false)
  const then = (tell: () => void, asking: boolean) => () => {
    tell()
    setAsking(asking)
  }
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger>
          <button type="button">More</button>
        </DropdownMenuTrigger>
        <DropdownMenuContent>
          <DropdownMenuItem onClick={then(onAsk, true)}>Delete</DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmDialog open={isAsking} onOpenChange={setAsking} title="Delete?" onConfirm={then(onDelete, false)} />
    </>
  )
}

test('a double click on what opens or closes at once counts once', async () => {
  // Here what closes takes its time, as on a busy phone.
  const motion = document.createElement('style')
  motion.textContent = '[data-state="closed"] { animation: fade-out 1ms 2s !important }'
  document.head.append(motion)
  onTestFinished(() => motion.remove())

  const onAsk = vi.fn()
  const onDelete = vi.fn()
  await render(<Row onAsk={onAsk} onDelete={onDelete} />)
  await page.getByRole('button', { name: 'More' }).dblClick({ delay: 30 })
  await page.getByRole('menuitem', { name: 'Delete' }).dblClick()
  await page.getByRole('button', { name: 'Confirm' }).dblClick()
  expect([onAsk, onDelete].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})

/** Its button lies under the whole question. */
function Question({ onConfirm }: { onConfirm: () => void }) {
  const [isAsking, setAsking] = useState(false)
  return (
    <>
      <button type="button" className="fixed inset-0" onClick={() => setAsking(true)}>
        Delete
      </button>
      <ConfirmDialog open={isAsking} onOpenChange={setAsking} title="Delete?" onConfirm={onConfirm} />
    </>
  )
}

test('a double click on what opens a question neither answers it nor closes it', async () => {
  const onConfirm = vi.fn()
  await render(<Question onConfirm={onConfirm} />)
  const opener = page.getByRole('button', { name: 'Delete' })
  await opener.click()
  const confirm = page.getByRole('button', { name: 'Confirm' })
  await expect.element(confirm).toBeVisible()
  const { x, y } = confirm.element().getBoundingClientRect()
  for (const position of [
    { x: 20, y: 20 },
    { x: x + 10, y: y + 10 },
  ]) {
    await page.getByRole('button', { name: 'Cancel' }).click()
    await expect.element(confirm).not.toBeInTheDocument()
    await opener.dblClick({ position, delay: 30 })
    await expect.element(confirm).toBeVisible()
    expect(onConfirm).not.toHaveBeenCalled()
  }
  await confirm.click()
  expect(onConfirm).toHaveBeenCalledOnce()
})

test('a press that was meant for the page closes no panel that has just come by itself', async () => {
  const onClose = vi.fn()
  await render(
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogTitle>Size</DialogTitle>
      </DialogContent>
    </Dialog>,
  )
  await expect.element(page.getByRole('dialog')).toBeVisible()
  const pressBeside = () => page.elementLocator(document.body).click({ position: { x: 5, y: 5 }, force: true })
  await pressBeside()
  expect(onClose).not.toHaveBeenCalled()
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(performance.now() + 1000)
  await pressBeside()
  expect(onClose).toHaveBeenCalledWith(false)
})
