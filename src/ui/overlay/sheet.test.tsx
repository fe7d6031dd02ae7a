import { beforeAll, beforeEach, expect, onTestFinished, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { fetchParts } from './parts'
import { Sheet, SheetContent, SheetTitle } from './sheet'

// What opens is drawn at once then.
beforeAll(fetchParts)

beforeEach(() => localStorage.clear())

async function open(className?: string) {
  const screen = await render(
    <Sheet open>
      <SheetContent className={className}>
        <SheetTitle>Order</SheetTitle>
      </SheetContent>
    </Sheet>,
  )
  const width = () => screen.getByRole('dialog').element().getBoundingClientRect().width
  return { screen, width, edge: screen.getByRole('separator', { name: 'Resize panel' }) }
}

test('sheets of one kind share the width that their user gave one of them', async () => {
  const first = await open('sm:max-w-lg')
  expect(first.width()).toBe(512)
  first.edge.element().focus()
  await userEvent.keyboard('{ArrowLeft}')
  await expect.poll(first.width).toBe(544)
  expect(localStorage.getItem('sheet-w:max-w-lg')).toBe('544')
  await first.screen.unmount()

  const other = await open()
  expect(other.width()).toBe(448)
  await other.screen.unmount()

  const second = await open('sm:max-w-lg')
  expect(second.width()).toBe(544)
  second.edge.element().dispatchEvent(new MouseEvent('dblclick', { bubbles: true }))
  await expect.poll(second.width).toBe(512)
  expect(localStorage.getItem('sheet-w:max-w-lg')).toBeNull()
})

test.each([
  ['250', 448],
  ['wide', 448],
  // From a larger screen: its edge must stay within reach.
  ['2000', 1280 - 48],
])('a remembered width of %s opens at %i', async (remembered, width) => {
  localStorage.setItem('sheet-w:default', remembered)
  expect((await open()).width()).toBe(width)
})

test('on a phone it is a drawer across the screen, whatever its class says', async () => {
  await page.viewport(390, 844)
  onTestFinished(() => page.viewport(1280, 800))
  const screen = await render(
    <Sheet open>
      <SheetContent className="max-w-xs">
        <SheetTitle>Order</SheetTitle>
      </SheetContent>
    </Sheet>,
  )
  const { width } = screen.getByRole('dialog').element().getBoundingClientRect()
  expect(width).toBe(390)
})
