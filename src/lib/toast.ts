import type { toast as Sonner } from 'sonner'

type Toaster = typeof import('./toaster')

let arrive: (toaster: Toaster) => void
/** Kept once the first message, or the first touch of the page, has brought the code that shows them. */
export const toaster = new Promise<Toaster>((resolve) => {
  arrive = resolve
})

let isComing = false
export async function fetchToaster() {
  if (isComing) return
  isComing = true
  try {
    arrive(await import('./toaster'))
  } catch {
    // That there is no connection is what most messages tell: they wait for it.
    isComing = false
    setTimeout(fetchToaster, 2000)
  }
}

const tell =
  <Kind extends 'message' | 'error' | 'success' | 'info' | 'warning' | 'loading' | 'promise' | 'dismiss'>(kind: Kind) =>
  (...words: Parameters<(typeof Sonner)[Kind]>) => {
    fetchToaster()
    toaster.then(({ toast }) => (toast[kind] as (...words: unknown[]) => unknown)(...words))
  }

/** Short messages above the page. */
export const toast = {
  message: tell('message'),
  error: tell('error'),
  success: tell('success'),
  info: tell('info'),
  warning: tell('warning'),
  loading: tell('loading'),
  promise: tell('promise'),
  dismiss: tell('dismiss'),
}
