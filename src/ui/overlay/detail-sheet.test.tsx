import { beforeAll, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { DetailRow, DetailSheet } from './detail-sheet'
import { fetchParts } from './parts'

// What opens is drawn at once then.
beforeAll(fetchParts)

test('a record shows its facts, and a dash for those that are missing', async () => {
  const onOpenChange = vi.fn()
  const screen = await render(
    <DetailSheet open onOpenChange={onOpenChange} title="Coupon">
      <DetailRow label="Note" value={null} />
      <DetailRow label="Used" value={0} />
      <DetailRow label="Code" value="" />
    </DetailSheet>,
  )
  const rows = ['Note', 'Used', 'Code'].map((label) => screen.getByText(label).element().parentElement?.textContent)
  expect(rows).toEqual(['Note—', 'Used0', 'Code'])
  await screen.getByRole('button', { name: 'Close' }).click()
  expect(onOpenChange).toHaveBeenCalledWith(false)
})

test('a long text scrolls by key', async () => {
  const screen = await render(
    <DetailSheet open onOpenChange={vi.fn()} title="Log">
      {Array.from({ length: 60 }, (_, line) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <DetailRow key={line} label={`Line ${line}`} />
      ))}
    </DetailSheet>,
  )
  await expect.element(screen.getByText('Line 59')).not.toBeInViewport()
  await userEvent.keyboard('{End}')
  await expect.element(screen.getByText('Line 59')).toBeInViewport()
})

test.each([
  [null, '—', ''],
  ['2024-05-01', '1 May 2024', 'Wednesday, 1 May 2024'],
  ['soon', 'soon', '—'],
])('the time %s reads %s, with the tooltip "%s"', async (date, label, full) => {
  const screen = await render(<SmartTimestamp date={date} />)
  const time = screen.getByText(label)
  expect((time.element() as HTMLElement).title).toBe(full)
})
