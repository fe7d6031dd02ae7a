import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Providers } from '@/providers'
import { Calendar } from './calendar'
import { DatePicker } from './date-picker'

test('a day is chosen by keyboard, across the end of the month', async () => {
  const onChange = vi.fn()
  const screen = await render(<DatePicker value="2026-01-31" onChange={onChange} />, { wrapper: Providers })
  await screen.getByRole('button').click()
  await expect.element(screen.getByRole('button', { name: /January 31,/ })).toHaveFocus()
  await userEvent.keyboard('{ArrowRight}{Enter}')
  expect(onChange.mock.calls).toEqual([['2026-02-01']])
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
})

test('pressing the chosen day empties a calendar, and keeps the day of a field', async () => {
  const [inCalendar, inField] = [vi.fn(), vi.fn()]
  const calendar = await render(<Calendar value="2026-01-31" onChange={inCalendar} />, { wrapper: Providers })
  await calendar.getByRole('button', { name: /January 31,/ }).click()
  expect(inCalendar).toHaveBeenCalledExactlyOnceWith('')
  await calendar.unmount()

  const field = await render(<DatePicker value="2026-01-31" onChange={inField} />, { wrapper: Providers })
  await field.getByRole('button').click()
  await field.getByRole('button', { name: /January 31,/ }).click()
  expect(inField).toHaveBeenCalledExactlyOnceWith('2026-01-31')
})
