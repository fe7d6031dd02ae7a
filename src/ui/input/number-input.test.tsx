import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { NumberInput } from './number-input'

interface CountProps {
  decimals?: number
  start?: string
  max?: number
  onSend?: (count: string) => void
}

function Count({ start = '', onSend, ...props }: CountProps) {
  const [value, setValue] = useState(start)
  return (
    <form
      onSubmit={(event) => {
        event.preventDefault()
        onSend?.(value)
      }}
    >
      <NumberInput aria-label="Count" {...props} value={value} onChange={setValue} />
    </form>
  )
}

test.each([
  ['2.5', undefined, '2'],
  ['2.5{Backspace}17', undefined, '17'],
  ['1,250', undefined, '1250'],
  ['২.৫', 1, '2.5'],
])('%s with %s decimals is %s', async (typed, decimals, text) => {
  const screen = await render(<Count decimals={decimals} />)
  await screen.getByLabelText('Count').click()
  await userEvent.keyboard(typed)
  await expect.element(screen.getByLabelText('Count')).toHaveValue(text)
})

test.each([
  ['99999', '50'],
  ['-3', '0'],
])('Enter sends %s as %s, within its bounds', async (typed, sent) => {
  const onSend = vi.fn()
  const screen = await render(<Count max={50} onSend={onSend} />)
  await screen.getByLabelText('Count').click()
  await userEvent.keyboard(`${typed}{Enter}`)
  expect(onSend).toHaveBeenCalledExactlyOnceWith(sent)
})

test('a number that stands there is replaced, or corrected in its middle', async () => {
  const screen = await render(<Count start="7" />)
  const field = screen.getByLabelText('Count')
  await field.click()
  await userEvent.keyboard('1250')
  await expect.element(field).toHaveValue('1250')
  await userEvent.keyboard('{Home}{ArrowRight}{ArrowRight}৩৪')
  await expect.element(field).toHaveValue('123450')
})
