import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { TagPicker } from './tag-picker'

// On a busy machine more than the pause of a double click may lie between its presses.
beforeEach(() => {
  const time = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(0)
  return () => time.mockRestore()
})

test.each([false, true])('a double click on a new value picks nothing else beside it (closes: %s)', async (closes) => {
  const onToggle = vi.fn()
  const onCreate = vi.fn()
  const onBelow = vi.fn()
  const options = ['S', 'M', 'L'].map((label) => ({ key: label, label, selected: false }))
  await render(
    <>
      <TagPicker options={options} onToggle={onToggle} onCreate={onCreate} closesOnPick={closes} />
      <button type="button" className="h-40 w-full" onClick={onBelow}>
        Remove all
      </button>
    </>,
  )
  await page.getByRole('combobox').fill('XXL')
  await page.getByRole('option', { name: 'Create new: "XXL"' }).dblClick({ delay: 30 })
  expect([onCreate, onToggle, onBelow].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0])
})
