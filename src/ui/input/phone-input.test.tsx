import { useState } from 'react'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { PhoneInput } from './phone-input'
import { phoneSchema, readPhone } from './phone-number'

/** Like many records, it holds null while there is no number. */
function Page({ start }: { start: string }) {
  const [value, setValue] = useState<string | null>(start || null)
  return (
    <>
      <PhoneInput aria-label="Phone" value={value} onChange={(next) => setValue(next || null)} />
      <output>{value}</output>
      <button type="button" onClick={() => setValue('8801812345678')}>
        Load
      </button>
    </>
  )
}

async function open(start = '') {
  const screen = await render(<Page start={start} />)
  return {
    screen,
    field: screen.getByRole('textbox'),
    value: screen.getByRole('status'),
    country: screen.getByRole('button', { name: 'Country code' }),
  }
}

test.each([
  ['01712345678', '01712-345678', '8801712345678'],
  ['০১৭১২-৩৪৫৬৭৮', '01712-345678', '8801712345678'],
  ['call +880 1712 345678', '+880 1712 345678', '8801712345678'],
  ['+14155552671', '+1 415 555 2671', '14155552671'],
  ['none', '', ''],
])('%s shows as %s and is kept as "%s"', async (typed, text, kept) => {
  const { field, value } = await open()
  await field.click()
  await userEvent.keyboard(typed)
  await expect.element(field).toHaveValue(text)
  await expect.element(value).toHaveTextContent(kept)
})

test('a correction in the middle keeps the caret', async () => {
  const { field, value } = await open('8801712345678')
  await field.click()
  await userEvent.keyboard('{End}{ArrowLeft>6/}{Backspace>3/}9x9')
  await expect.element(field).toHaveValue('01799-345678')
  await userEvent.keyboard('{Delete}{Delete}0')
  await expect.element(field).toHaveValue('01799-045678')
  await expect.element(value).toHaveTextContent('8801799045678')
})

test('another country takes the digits over, and a value from outside replaces them', async () => {
  const { screen, field, value, country } = await open('8801712345678')
  await expect.element(country).toHaveTextContent('+880')
  await country.click()
  await expect.element(screen.getByPlaceholder('Search country…')).toHaveFocus()
  await userEvent.keyboard('971{Enter}')
  await expect.element(country).toHaveTextContent('+971')
  await expect.element(value).toHaveTextContent('9711712345678')
  await screen.getByText('Load').click()
  await expect.element(country).toHaveTextContent('+880')
  await expect.element(field).toHaveValue('01812-345678')
})

test('a number of a country outside the list keeps its own calling code', async () => {
  const { field, value, country } = await open('60123456789')
  await expect.element(country).toHaveTextContent('+60')
  await field.click()
  await userEvent.keyboard('{End}{Backspace}0')
  await expect.element(value).toHaveTextContent('60123456780')
})

test.each([
  ['', 'BD', ''],
  ['+880 1712-345678', 'BD', '01712-345678'],
  ['17', 'BD', '17'],
  ['80012345678', 'BD', '+800 1234 5678'],
])('"%s" is read as %s %s', (stored, country, text) => expect(readPhone(stored)).toEqual({ country, text }))

test.each([
  ['', true],
  ['8801712345678', true],
  ['88017123', false],
  ['01712345678', false],
  ['8801712345678 / 8801812345678', false],
  ['8.8017123457E+12', false],
])('the rule for %s: %s', (value, passes) => expect(phoneSchema.safeParse(value).success).toBe(passes))
