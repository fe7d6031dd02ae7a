import { stopWaiting } from './silence'
import { toast } from './toast'

/** After so many milliseconds people ask themselves whether their press has counted, */
export const LONG = 3000
/** and after so many they want to do something else. */
export const TOO_LONG = 10_000

/** Forms on screen that say themselves that they wait. */
let saidInForms = 0

/** Called by a form as it begins to wait. Answers what it calls at the end. */
export function sayInForm() {
  saidInForms += 1
  return () => {
    saidInForms -= 1
  }
}

/** All of them share one message. */
let message = ''
const awaited = new Set<object>()

/** Says that something takes long, and after a while offers to stop it, if it can be. Answers what is called at its end. */
export function sayThatItTakesLong(stop?: () => void) {
  const wait = {}
  const say = (action?: { label: string; onClick: () => void }) => {
    if (saidInForms > 0) return
    if (awaited.size === 0) message = crypto.randomUUID()
    awaited.add(wait)
    toast.loading('Waiting for an answer…', { id: message, action })
  }
  const timers = [setTimeout(say, LONG)]
  if (stop) timers.push(setTimeout(say, TOO_LONG, { label: 'Stop waiting', onClick: stop }))
  return () => {
    timers.forEach(clearTimeout)
    if (awaited.delete(wait) && awaited.size === 0) toast.dismiss(message)
  }
}

/** The same for a request, which counts as lost once nobody waits for it any more. */
export async function sayWhileWaiting<Answer>(ask: () => Promise<Answer>) {
  const since = performance.now()
  const end = sayThatItTakesLong(() => stopWaiting(since))
  try {
    return await ask()
  } finally {
    end()
  }
}
