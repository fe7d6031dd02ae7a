import { useState } from 'react'
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { PhoneInput } from '@/ui/input/phone-input'
import { ConfirmDialog } from './confirm-dialog'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from './dialog'
import type { PanelProps } from './panel'
import { fetchParts } from './parts'
import { Popover, PopoverContent, PopoverTrigger } from './popover'
import { SheetContent, SheetFooter, SheetHeader } from './sheet'

// What opens is drawn at once then.
beforeAll(fetchParts)

const turn = async (width: number, height: number) => {
  await page.viewport(width, height)
  onTestFinished(() => page.viewport(1280, 800))
}

function Customer({ as: Content, onClose }: { as: (props: PanelProps) => React.ReactNode; onClose: () => void }) {
  const [phone, setPhone] = useState('')
  return (
    <Dialog open onOpenChange={onClose}>
      <Content>
        <DialogTitle>Customer</DialogTitle>
        {['Name', 'Street', 'Note', 'Remark'].map((label) => (
          <Field key={label} label={label}>
            <Textarea rows={8} />
          </Field>
        ))}
        <Field label="Phone">
          <PhoneInput value={phone} onChange={setPhone} />
        </Field>
        <Textarea rows={8} aria-label="More" />
      </Content>
    </Dialog>
  )
}

test.each([
  ['dialog', DialogContent],
  ['sheet', SheetContent],
])('a phone that is turned keeps what is being typed in a %s, and where', async (_, as) => {
  await turn(390, 844)
  const onClose = vi.fn()
  const screen = await render(<Customer as={as} onClose={onClose} />)
  const phone = screen.getByLabelText('Phone')
  await phone.click()
  await userEvent.keyboard('017')
  const bar = () => document.querySelector('[data-grab-bar]')
  for (const [width, height] of [
    [844, 390],
    [390, 844],
  ]) {
    await page.viewport(width, height)
    await expect.poll(() => bar() === null).toBe(width === 844)
    await expect.element(phone).toHaveFocus()
    await expect.element(phone).toHaveValue('017')
    await expect.element(phone).toBeInViewport()
  }
  await userEvent.keyboard('1')
  await expect.element(phone).toHaveValue('0171')
  expect(onClose).not.toHaveBeenCalled()
})

test.each([
  ['dialog', DialogContent, DialogHeader, DialogFooter],
  ['sheet', SheetContent, SheetHeader, SheetFooter],
])(
  'between a keyboard and the edge of a phone on its side, a %s leaves its room to the field',
  async (_, Content, Header, Footer) => {
    await turn(844, 390)
    const screen = await render(
      <Dialog open>
        <Content>
          <Header>
            <DialogTitle>Customer</DialogTitle>
          </Header>
          <Textarea rows={20} aria-label="Note" />
          <input aria-label="Name" />
          <Textarea rows={20} aria-label="Remark" />
          <Footer>Save</Footer>
        </Content>
      </Dialog>,
    )
    const name = screen.getByLabelText('Name')
    name.element().scrollIntoView({ block: 'center' })
    await expect.element(screen.getByText('Save')).toBeInViewport()
    await page.viewport(844, 200)
    name.element().scrollIntoView({ block: 'center' })
    await expect.element(name).toBeInViewport()
    await expect.element(screen.getByText('Save')).not.toBeInViewport()
    await expect.element(screen.getByText('Customer')).not.toBeInViewport()
  },
)

test('a field that takes the focus comes out from behind the buttons and the title', async () => {
  await turn(390, 420)
  const names = ['Name', 'Street', 'Area', 'City', 'Phone', 'Email', 'Limit', 'Note']
  const screen = await render(
    <Dialog open>
      <SheetContent>
        <SheetHeader>
          <DialogTitle>Customer</DialogTitle>
        </SheetHeader>
        {names.map((name) => (
          <Field key={name} label={name}>
            <Input />
          </Field>
        ))}
        <SheetFooter>
          <Button>Save</Button>
        </SheetFooter>
      </SheetContent>
    </Dialog>,
  )
  for (const name of [...names, ...[...names].reverse()]) {
    const field = screen.getByLabelText(name).element() as HTMLElement
    field.focus()
    const { left, top, height } = field.getBoundingClientRect()
    expect(document.elementFromPoint(left + 20, top + height / 2), name).toBe(field)
  }
})

test('a drawer leaves the room free that an iPhone’s keyboard covers', async () => {
  await turn(390, 844)
  const screen = await render(<Customer as={DialogContent} onClose={() => {}} />)
  const more = screen.getByLabelText('More')
  await expect.element(more).toBeInTheDocument()
  const view = window.visualViewport as VisualViewport
  vi.spyOn(view, 'height', 'get').mockReturnValue(window.innerHeight - 300)
  view.dispatchEvent(new Event('resize'))
  more.element().scrollIntoView({ block: 'end' })
  expect(more.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(window.innerHeight - 300)
})

test('a text without anything to press is scrolled by keyboard', async () => {
  const screen = await render(
    <Dialog open>
      <DialogContent>
        <DialogTitle>Rights</DialogTitle>
        <input type="checkbox" disabled aria-label="Orders" />
      </DialogContent>
    </Dialog>,
  )
  const column = screen.getByLabelText('Orders').element().parentElement as HTMLElement
  expect(column.tabIndex).toBe(0)
})

test('whoever confirmed by keyboard can do so again after a refusal', async () => {
  const ask = (loading: boolean) => (
    <ConfirmDialog open onOpenChange={() => {}} title="Delete?" onConfirm={() => {}} loading={loading} />
  )
  const screen = await render(ask(false))
  const confirm = screen.getByRole('button', { name: 'Confirm' })
  ;(confirm.element() as HTMLElement).focus()
  await screen.rerender(ask(true))
  await expect.poll(() => document.activeElement).toBe(document.body)
  await screen.rerender(ask(false))
  await expect.element(confirm).toHaveFocus()
})

test('a popover stays what it is until it has closed, with all that was typed', async () => {
  const screen = await render(
    <Popover>
      <PopoverTrigger>
        <button type="button">Colour</button>
      </PopoverTrigger>
      <PopoverContent>
        <input aria-label="Code" />
      </PopoverContent>
    </Popover>,
  )
  const opener = screen.getByRole('button', { name: 'Colour' })
  const code = screen.getByLabelText('Code')
  await opener.click()
  await code.fill('#f0')
  await turn(390, 844)
  await expect.element(code).toHaveValue('#f0')
  await expect.element(code).toHaveFocus()
  await userEvent.keyboard('{Escape}')
  await expect.element(code).not.toBeInTheDocument()
  await opener.click()
  await expect.element(code).toBeVisible()
  expect(document.querySelector('[data-grab-bar]')).not.toBeNull()
})
