import { afterAll, beforeEach } from 'vitest'
import { cleanup } from 'vitest-browser-react'
import { toast } from '@/lib/toast'
import '@/styles/index.css'
import './setup.css'
import { restartClock, stopClock } from './clock'
import { playOldestBrowser } from './oldest-browser'

playOldestBrowser()

// This file runs before every test file, also where several share one page.
beforeEach(async () => {
  restartClock()
  // A toast outlives its page, and would lie over the next one.
  toast.dismiss()
  await cleanup()
})
afterAll(stopClock)
