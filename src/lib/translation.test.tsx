import { useState } from 'react'
import { expect, onTestFinished, test } from 'vitest'
import { render } from 'vitest-browser-react'
import { outlastTranslation } from './translation'

/** Puts its own elements in place of all texts, as a browser's translation does it. */
function translate(page: Element, say = (text: string) => `bn ${text}`) {
  const walker = document.createTreeWalker(page, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  for (const text of texts) {
    const translation = document.createElement('font')
    translation.textContent = say(text.data)
    text.before(translation)
    text.remove()
  }
}

function Cart() {
  const [count, setCount] = useState(1)
  return (
    <>
      <p>
        {count > 1 && <b>Many! </b>}
        {count} items{count < 3 && ' and a gift'}
      </p>
      <button type="button" onClick={() => setCount(count + 1)}>
        Add
      </button>
    </>
  )
}

test('a translated page goes on showing what changes, appears and goes', async () => {
  onTestFinished(outlastTranslation())
  const { container, getByRole } = await render(<Cart />)
  const text = () => container.querySelector('p')?.textContent
  translate(container)
  expect(text()).toBe('bn 1bn  itemsbn  and a gift')
  await getByRole('button').click()
  expect(text()).toBe('Many! 2 items and a gift')
  translate(container)
  await getByRole('button').click()
  expect(text()).toBe('bn Many! 3 items')
})

test('a translation that comes too late does not bring an old amount back', async () => {
  onTestFinished(outlastTranslation())
  const { container } = await render(<p>Total: 200</p>)
  translate(container, () => 'মোট: ১০০')
  await expect.poll(() => container.textContent).toBe('Total: 200')
  // The next one is taken as it is: some languages write a figure where another has a word.
  translate(container, () => 'মোট: ১০০')
  await new Promise((resolve) => setTimeout(resolve))
  expect(container.textContent).toBe('মোট: ১০০')
})
