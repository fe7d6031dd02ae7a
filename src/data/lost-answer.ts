import { ApiError, ConnectionError, errorText, isRefused } from '@/lib/api'
import { toast } from '@/lib/toast'

/** For so many milliseconds a look at the record is awaited. The line may be dead. */
const PATIENCE = 15_000

/** A change was sent, and nobody knows whether it was carried out. */
class UnconfirmedError extends ConnectionError {
  override name = 'UnconfirmedError'
}

/**
 * Whether a change was sent that nobody has answered. What is read since may hold it already, so it must not be judged by
 * that: sent again as it was, it counts once.
 */
export const isUnanswered = (error: unknown) => Boolean(error) && !isRefused(error)

const fateOf = (error: unknown) =>
  error instanceof ApiError || error instanceof ConnectionError ? error.fate : undefined

/** Whether a change never left, for want of a connection. */
export const isUnsent = (error: unknown) => fateOf(error) === 'unsent'

/** What has to be said of a failed change besides: that it never left, or that it may have been done all the same. */
export function lostNote(error: unknown) {
  const fate = fateOf(error)
  if (fate === 'unsent') return 'No connection.'
  if (fate === 'unknown') return 'It may have been done all the same. Look before you try again.'
  return fate && 'It may have been done. Send it again unchanged: it counts once.'
}

/** Tells why a change has failed: in the server's words, else in the screen's own. */
export const tellFailure = (error: unknown, failed: string, id?: string) =>
  toast.error(errorText(error, failed), { id, description: lostNote(error) })

/** Tells that a change was not sent at all, since what it goes by could not be read. The reason alone would leave that open. */
export const tellUnsent = (error: unknown, unsent: string) =>
  toast.error(unsent, { description: errorText(error, lostNote(error) ?? '') || undefined })

/**
 * The answer to a change that was just sent. Where that got lost, `look` reads the record: if it holds the change, that
 * has succeeded, and what `look` answers takes the answer's place.
 */
export async function answerOrLook<Answer>(answer: Promise<Answer>, look: () => Promise<Answer | false>) {
  try {
    return await answer
  } catch (error) {
    if (isRefused(error) || fateOf(error) === 'unsent') throw error
    const tooLate = new Promise<false>((resolve) => setTimeout(resolve, PATIENCE, false))
    const seen = await Promise.race([look().catch(() => false as const), tooLate])
    if (seen !== false) return seen
    throw error instanceof ConnectionError ? new UnconfirmedError('No answer', { cause: error }) : error
  }
}

/** What a change says that has failed, or may have been carried out all the same. */
export const failedOrLost = (failed: string) => (error: unknown) =>
  error instanceof UnconfirmedError ? 'No answer came, though it may have worked. Try again to be sure.' : failed
