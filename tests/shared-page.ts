import { afterAll } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { cleanup } from 'vitest-browser-react'
import { DEFAULT_CURRENCY, DEFAULT_LOCALE } from '@/lib/config'
import { applyFormatConfig } from '@/ui/format'

/** Test files that share a page find it as the one before did: empty, wide, light, in taka, and the mouse out of the way. */
afterAll(async () => {
  await cleanup()
  await page.viewport(1280, 800)
  await userEvent.hover(document.documentElement, { force: true, position: { x: 0, y: 0 } })
  localStorage.clear()
  sessionStorage.clear()
  document.documentElement.classList.remove('dark')
  applyFormatConfig({
    currency: DEFAULT_CURRENCY,
    locale: DEFAULT_LOCALE,
    symbolPosition: 'left',
    decimals: 2,
    timezone: undefined,
  })
})
