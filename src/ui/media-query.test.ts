import { expect, onTestFinished, test } from 'vitest'
import { cdp, page } from 'vitest/browser'
import { renderHook } from 'vitest-browser-react'
import { useIsMobile } from './media-query'

test('a page stays as it is while it prints on narrow paper', async () => {
  const show = (media: '' | 'print') => cdp().send('Emulation.setEmulatedMedia', { media })
  onTestFinished(async () => void (await show('')))
  await page.viewport(1280, 800)
  const { result } = await renderHook(useIsMobile)
  await show('print')
  await page.viewport(300, 800)
  // A reload of what is shown, too, must not take the paper for a phone.
  expect((await renderHook(useIsMobile)).result.current).toBe(false)
  expect(result.current).toBe(false)
  await show('')
  await expect.poll(() => result.current).toBe(true)
})
