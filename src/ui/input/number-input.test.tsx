import { useState } from 'react'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { NumberInput } from './number-input'

function Count({ decimals }: { decimals?: number }) {
  const [value, setValue] = useState('')
  return <NumberInput aria-label="Count" decimals={decimals} value={value} onChange={setValue} />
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
