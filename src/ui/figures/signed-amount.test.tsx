import { expect, test } from 'vitest'
import { render } from 'vitest-browser-react'
import { SignedAmount } from './signed-amount'

test.each([
  [-500, true, '+৳500.00'],
  ['-1200.5', false, '(-৳1,200.50)'],
  [150000, false, '(-৳150,000.00)'],
  ['abc', true, '+৳0.00'],
  [undefined, false, '(-৳0.00)'],
])('%s, coming in: %s, is %s', async (value, positive, text) => {
  const { container } = await render(<SignedAmount value={value} positive={positive} />)
  expect(container.textContent).toBe(text)
})
