import { expect, test, vi } from 'vitest'
import { printPage } from './print-page'

test.each([
  ['stands', 1, () => {}],
  ['is closed while its letters load', 0, (sheet: Element) => sheet.remove()],
  ['is emptied while its letters load', 0, (sheet: Element) => sheet.removeAttribute('data-print')],
])('asked twice, a sheet that %s makes %i prints, and never one of the page behind it', async (_, prints, change) => {
  const print = vi.spyOn(window, 'print').mockClear().mockReturnValue()
  const sheet = document.body.appendChild(document.createElement('div'))
  sheet.setAttribute('data-print', '')
  const done = Promise.all([printPage(), printPage()])
  change(sheet)
  await done
  sheet.remove()
  expect(print).toHaveBeenCalledTimes(prints)
})
