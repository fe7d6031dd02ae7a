import { expect, test, vi } from 'vitest'
import { recaptchaToken } from './recaptcha'

vi.mock('./config', () => ({ RECAPTCHA_SITE_KEY: 'site-key' }))

test('requests share one script, and a failing check holds none of them back', async () => {
  const scripts: HTMLScriptElement[] = []
  vi.spyOn(document.head, 'append').mockImplementation((script) => void scripts.push(script as HTMLScriptElement))
  const tokens = Promise.all([recaptchaToken('login'), recaptchaToken('register')])
  expect(scripts.map((script) => script.src)).toEqual(['https://www.google.com/recaptcha/api.js?render=site-key'])

  const execute = vi.fn(async (key: string, { action }: { action: string }) => `${key} ${action}`)
  window.grecaptcha = { ready: (go) => go(), execute }
  scripts[0].dispatchEvent(new Event('load'))
  expect(await tokens).toEqual(['site-key login', 'site-key register'])
  execute.mockRejectedValue(new Error('blocked'))
  expect(await recaptchaToken('login')).toBe('')
})
