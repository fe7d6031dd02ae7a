import { expect, onTestFinished, test, vi } from 'vitest'
import { browser } from './browser'
import { loadPage } from './version'

const pageOf = (build: string) => `<head><meta name="version" content="${build}"></head>`

test.each([
  ['a newer build', pageOf('b2'), 1],
  ['the same build', pageOf('a1'), 0],
  ['a Wi-Fi login', '<h1>Welcome to our café</h1>', 0],
])('a page whose code is gone opens anew where the host answers with %s', async (_, answer, loads) => {
  const name = document.createElement('meta')
  Object.assign(name, { name: 'version', content: 'a1' })
  document.head.append(name)
  onTestFinished(() => name.remove())
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(answer))
  const reload = vi.spyOn(browser, 'reload').mockReturnValue()
  const gone = new TypeError('Failed to fetch dynamically imported module')
  // Whoever stays for the sake of unsaved work is told what is missing.
  await expect(loadPage(() => Promise.reject(gone))()).rejects.toBe(gone)
  expect(reload).toHaveBeenCalledTimes(loads)
})
