import { type ComponentType, useState } from 'react'
import { expect, test } from 'vitest'
import { cdp, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { DigitsInput } from './digits-input'
import { MoneyInput } from './money-input'
import { NumberInput } from './number-input'
import { PhoneInput } from './phone-input'

interface FigureProps {
  'aria-label': string
  value: string
  onChange: (text: string) => void
}

/** Types as a phonetic keyboard does: with each key it hands over the whole word so far. */
async function compose(word: string) {
  for (let end = 1; end <= word.length; end++) {
    const text = word.slice(0, end)
    await cdp().send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
  }
  await cdp().send('Input.insertText', { text: word })
}

test.each<[string, ComponentType<FigureProps>, string, string]>([
  ['an amount', MoneyInput, '১২৫০।৫০', '1250.50'],
  ['a count', NumberInput, '১৫০', '150'],
  ['a count with a point', NumberInput, '২।৫', '2'],
  ['a barcode', DigitsInput, '৪০০৬৩৮১৩৩৩৯৩১', '4006381333931'],
  ['a phone number', PhoneInput, '০১৭১১২০৪০৫০', '8801711204050'],
])('%s from a keyboard that composes figures is what was typed', async (_, Figure, typed, kept) => {
  let value = ''
  function Page() {
    const [text, setText] = useState('')
    value = text
    return <Figure aria-label="Figure" value={text} onChange={setText} />
  }
  const screen = await render(<Page />)
  await screen.getByLabelText('Figure').click()
  await compose(typed)
  expect(value).toBe(kept)
  await userEvent.tab()
  await expect.element(screen.getByLabelText('Figure')).not.toHaveValue(typed)
  expect(value).toBe(kept)
})
