/** The longest thought of the platform, in milliseconds, and how many letters the slowest line takes in one. */
const LONGEST_SILENCE = 120_000
const SLOWEST_LINE = 10

/** How long the answer to so many letters may stay away before it counts as lost. */
export const patienceFor = (letters = 0) => LONGEST_SILENCE + letters / SLOWEST_LINE

/**
 * Ends a request of which nothing was heard for so long: a line that hangs never says that it is dead. Its caller may
 * end it earlier.
 */
export function endWhenSilent(milliseconds: number, caller?: AbortSignal) {
  const request = new AbortController()
  let timer: ReturnType<typeof setTimeout>
  const heard = () => {
    clearTimeout(timer)
    timer = setTimeout(() => request.abort(new DOMException('No answer has come.', 'TimeoutError')), milliseconds)
  }
  const leave = () => request.abort(caller?.reason)
  heard()
  if (caller?.aborted) leave()
  caller?.addEventListener('abort', leave)
  return { signal: request.signal, heard }
}

/** Whether a request was given up for its silence. The error may have been wrapped on its way. */
export const wasSilent = (error: unknown): boolean =>
  error instanceof Error && (error.name === 'TimeoutError' || wasSilent(error.cause))
