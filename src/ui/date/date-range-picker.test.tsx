import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { Providers } from '@/providers'
import { DateRangePicker } from './date-range-picker'
import { type DateRange, dayText } from './days'

interface PageProps {
  start: DateRange
  onChange: (range: DateRange) => void
}

function Page({ start, onChange }: PageProps) {
  const [value, setValue] = useState(start)
  const change = (range: DateRange) => {
    onChange(range)
    setValue(range)
  }
  return <DateRangePicker value={value} onChange={change} />
}

async function open(start: DateRange) {
  const onChange = vi.fn()
  const screen = await render(<Page start={start} onChange={onChange} />, { wrapper: Providers })
  const press = (name: string | RegExp) => screen.getByRole('button', { name }).first().click()
  return { screen, press, onChange }
}

test('two days make a range in either order, and only "Apply" reports it', async () => {
  const { press, onChange, screen } = await open({ from: '2026-03-20', to: '2026-03-25' })
  await press(/–/)
  await press(/March 10,/)
  await press(/March 4,/)
  await press('Cancel')
  expect(onChange).not.toHaveBeenCalled()

  await press(/–/)
  await press(/March 10,/)
  await press(/March 4,/)
  await press('Apply')
  expect(onChange).toHaveBeenCalledExactlyOnceWith({ from: '2026-03-04', to: '2026-03-10' })
  await expect.element(screen.getByText(`${dayText('2026-03-04')} – ${dayText('2026-03-10')}`)).toBeVisible()
})

test('a cleared range empties the filter', async () => {
  const { press, onChange, screen } = await open({ from: '2026-03-20' })
  await press(/–/)
  await press('Clear')
  await press('Apply')
  expect(onChange.mock.calls).toEqual([[{}]])
  await expect.element(screen.getByRole('button', { name: 'Select date range' })).toBeVisible()
})
