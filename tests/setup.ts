import { toast } from 'sonner'
import { afterAll, beforeEach } from 'vitest'
import { page } from 'vitest/browser'
import { cleanup } from 'vitest-browser-react'
import '@/styles/index.css'
import './setup.css'
import { DEFAULT_CURRENCY, DEFAULT_LOCALE } from '@/lib/config'
import { applyFormatConfig } from '@/ui/format'
import { restartClock, stopClock } from './clock'

// This file runs before every test file, also where several share one page.
restartClock()
beforeEach(async () => {
  restartClock()
  // A toast outlives its page, and would lie over the next one.
  toast.dismiss()
  await cleanup()
})

/** The next file finds the page as this one did: empty, wide, light, and in taka. */
afterAll(async () => {
  await cleanup()
  await page.viewport(1280, 800)
  localStorage.clear()
  document.documentElement.classList.remove('dark')
  applyFormatConfig({
    currency: DEFAULT_CURRENCY,
    locale: DEFAULT_LOCALE,
    symbolPosition: 'left',
    decimals: 2,
    timezone: undefined,
  })
  stopClock()
})
