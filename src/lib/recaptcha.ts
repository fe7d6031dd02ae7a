import { RECAPTCHA_SITE_KEY } from './config'

interface Recaptcha {
  ready: (callback: () => void) => void
  execute: (siteKey: string, options: { action: string }) => Promise<string>
}

declare global {
  interface Window {
    grecaptcha?: Recaptcha
  }
}

/** Whether public pages carry the notice that the check asks for. */
export const recaptchaEnabled = true

/** A stalled script must not hold a sign-in back for good. */
const PATIENCE = 5000

let loading: Promise<Recaptcha | undefined> | undefined

function load() {
  loading ??= new Promise((resolve) => {
    if (window.grecaptcha || !RECAPTCHA_SITE_KEY) return resolve(window.grecaptcha)
    const script = document.createElement('script')
    script.async = true
    script.src = `https://www.google.com/recaptcha/api.js?render=${encodeURIComponent(RECAPTCHA_SITE_KEY)}`
    script.onload = () => resolve(window.grecaptcha)
    script.onerror = () => resolve(undefined)
    document.head.append(script)
  })
  return loading
}

export const preloadRecaptcha = () => void load()

async function ask(action: string) {
  const recaptcha = await load()
  if (!recaptcha) return ''
  await new Promise<void>((resolve) => recaptcha.ready(resolve))
  return recaptcha.execute(RECAPTCHA_SITE_KEY, { action })
}

/** A fresh token for one action, or the empty text when none can be had; the server then decides alone. */
export const recaptchaToken = (action: string) =>
  Promise.race([ask(action), new Promise<string>((resolve) => setTimeout(resolve, PATIENCE, ''))]).catch(() => '')
