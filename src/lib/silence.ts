/** How long the platform thinks at most over a change or a report, and over any other read, in milliseconds. */
const LONG_THOUGHT = 120_000
const READ = 30_000
/** How many letters the slowest line takes in one. */
const SLOWEST_LINE = 10

/** For so long nothing may be heard of a change that sends so many letters before it counts as lost. */
export const patienceFor = (letters = 0) => LONG_THOUGHT + letters / SLOWEST_LINE

/** The same for a read. */
export const readPatience = (path: string) => (path.startsWith('/v1/reports/') ? LONG_THOUGHT : READ)

const tooSilent = () => new DOMException('No answer has come.', 'TimeoutError')

/** What is under way: when it began, and how it is given up. */
const running = new Set<{ since: number; giveUp: () => void }>()

/** Somebody waits no longer for what was asked since then: it counts as lost. */
export function stopWaiting(since: number) {
  for (const request of running) if (request.since >= since) request.giveUp()
}

/**
 * Sends a request, and ends it when nothing was heard of it for so long: a line that hangs never says that it is dead.
 * `heard` is called with every sign of life. Its caller may end it earlier.
 */
export async function endWhenSilent<Answer>(
  milliseconds: number,
  send: (signal: AbortSignal, heard: () => void) => Promise<Answer>,
  caller?: AbortSignal,
) {
  const control = new AbortController()
  const request = { since: performance.now(), giveUp: () => control.abort(tooSilent()) }
  let timer: ReturnType<typeof setTimeout> | undefined
  const heard = () => {
    clearTimeout(timer)
    timer = setTimeout(request.giveUp, milliseconds)
  }
  const leave = () => control.abort(caller?.reason)
  heard()
  if (caller?.aborted) leave()
  caller?.addEventListener('abort', leave)
  running.add(request)
  try {
    return await send(control.signal, heard)
  } finally {
    running.delete(request)
    clearTimeout(timer)
    caller?.removeEventListener('abort', leave)
  }
}

/** Whether a request was given up for its silence. The error may have been wrapped on its way. */
export const wasSilent = (error: unknown): boolean =>
  error instanceof Error && (error.name === 'TimeoutError' || wasSilent(error.cause))
