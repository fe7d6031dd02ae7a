import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { MoneyInput } from './money-input'

interface PageProps {
  start: string | number
  min?: number
  onBlur?: (amount: string) => void
}

function Page({ start, ...props }: PageProps) {
  const [value, setValue] = useState(start)
  return <MoneyInput aria-label="Amount" value={value} onChange={setValue} {...props} />
}

async function open(start: string | number, min?: number) {
  const onBlur = vi.fn()
  const screen = await render(<Page start={start} min={min} onBlur={onBlur} />)
  return { field: screen.getByLabelText('Amount'), onBlur }
}

test.each([
  ['1,234.567', '1234.56', '1234.56'],
  ['12.3.4', '12.34', '12.34'],
  ['৳ 50', '50', '50.00'],
  ['Tk. 1,250.50', '1250.50', '1250.50'],
  ['৳১,২৫০.৫০', '1250.50', '1250.50'],
  ['-5', '5', '5.00'],
  ['1,50,000.75', '150000.75', '150000.75'],
  ['.5', '.5', '0.50'],
  ['007', '007', '7.00'],
  ['.', '.', ''],
  ['abc', '', ''],
])('%s becomes %s, and %j when the field is left', async (typed, shown, left) => {
  const { field, onBlur } = await open('')
  await field.fill(typed)
  await expect.element(field).toHaveValue(shown)
  await userEvent.tab()
  await expect.element(field).toHaveValue(left)
  expect(onBlur).toHaveBeenCalledExactlyOnceWith(left)
})

test('a lower amount is lifted to the minimum', async () => {
  const { field } = await open('', 10)
  await field.fill('3')
  await userEvent.tab()
  await expect.element(field).toHaveValue('10.00')
})

test('a rejected key leaves the caret where it was', async () => {
  const { field } = await open('1250')
  await field.click()
  await userEvent.keyboard('{Home}{ArrowRight}x9')
  await expect.element(field).toHaveValue('19250')
})

test('a number loses its float dust', async () => {
  const { field } = await open(0.1 + 0.2)
  await expect.element(field).toHaveValue('0.3')
})
