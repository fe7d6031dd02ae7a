import { beforeAll, expect, test, vi } from 'vitest'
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

test.each([
  [null, '—', ''],
  ['2024-05-01', '1 May 2024', 'Wednesday, 1 May 2024'],
  ['soon', 'soon', '—'],
])('the time %s reads %s, with the tooltip "%s"', async (date, label, full) => {
  const screen = await render(<SmartTimestamp date={date} />)
  const time = screen.getByText(label)
  expect((time.element() as HTMLElement).title).toBe(full)
})
