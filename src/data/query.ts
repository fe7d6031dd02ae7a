import {
  partialMatchKey,
  type Query,
  type QueryClient,
  type QueryKey,
  useMutation,
  useQueryClient,
} from '@tanstack/react-query'
import { createContext, useContext, useRef, useState } from 'react'
import { errorText } from '@/lib/api'
import { reportMistake } from '@/lib/client-errors'
import { toast } from '@/lib/toast'
import { sayWhileWaiting } from '@/lib/waiting'
import { lostNote, tellFailure } from './lost-answer'

/** For reads that several parts of one page need, each when it arrives: for so long they share one answer. */
export const ONE_PAGE = 10_000

export interface PageMeta {
  current_page: number
  per_page: number
  last_page: number
  total: number
}

/** A list that the server pages. Some lists add counters to `meta`. */
export interface Paged<T, Counters = unknown> {
  data: T[]
  meta: PageMeta & Counters
}

export interface List<T> {
  data: T[]
}

export interface One<T> {
  data: T
}

/**
 * Writes a query string, "?" included, from every parameter that is set, in their order. Flags are written as "1" and
 * "0"; without any parameter the text is empty.
 */
export function fullQueryString(parameters: object) {
  const search = new URLSearchParams()
  for (const [name, value] of Object.entries(parameters)) {
    if (value == null || value === '') continue
    search.append(name, String(typeof value === 'boolean' ? Number(value) : value))
  }
  return search.size ? `?${search}` : ''
}

/** The same for filters, where 0, false and the status "all" mean nothing and are left out. */
export const queryString = (filters: object) =>
  fullQueryString(
    Object.fromEntries(
      Object.entries(filters).filter(([name, value]) => value && !(name === 'status' && value === 'all')),
    ),
  )

/** What a change says when it has ended. A refusal is told in the server's words; a text left out tells nothing. */
export interface ChangeWords<Input, Answer> {
  done?: string | ((answer: Answer, input: Input) => string | undefined)
  failed?: string | ((error: unknown, input: Input) => string | undefined)
  /** What is sent or answered is secret: nothing of it is kept once its screen is gone. */
  secret?: boolean
}

/** The wallet's balance stands above every page. It pays for whatever customers are told. */
export const WALLET: QueryKey = ['billing', 'wallet']

/** What stands around every page and follows most changes: the counts in the menu, and the wallet. */
export const FRAME: QueryKey[] = [['nav-counts'], WALLET]

/** The menu shows "Expiry", "Lots" and serial numbers from the first such product on. */
export const CAPABILITIES: QueryKey = ['inventory', 'capabilities']

/** Loads the reads under these prefixes anew, all at once: one that lies under two of them loads only once. */
export function reload(cache: QueryClient, prefixes: QueryKey[]) {
  const predicate = ({ queryKey }: Query) => prefixes.some((prefix) => partialMatchKey(queryKey, prefix))
  // A first answer that is still on its way may tell how things were before. It would be waited for, and taken as new.
  for (const query of cache.getQueryCache().findAll({ predicate, type: 'active', fetchStatus: 'fetching' })) {
    if (query.state.data === undefined) void query.cancel({ silent: true })
  }
  return cache.invalidateQueries({ predicate })
}

interface Refusal<Input> {
  input: Input
  reason: unknown
}

interface SelectionWords<Input> {
  /** What the person is at, such as one question about the selection: another one begins with the whole selection. */
  attempt?: unknown
  done?: (count: number) => string
  /**
   * In place of the first refusal's own words, a sentence on how many of those tried have failed. Without any, failures
   * are told by what the page then shows.
   */
  failed?: string | ((failed: number, tried: number) => string)
  /** Says below that message which records have failed, and why. */
  details?: (refusals: Refusal<Input>[]) => { description: string } | undefined
}

/** For so long a press may still have been meant for the button that stood there before. */
const REST = 1000

/** Lets that time pass. */
export const rest = () => new Promise<void>((resolve) => setTimeout(resolve, REST))

/** The answer of a form that sends nothing until its user has seen what is new: a quick second press has not seen it. */
export const untilSeen = () => rest().then(() => false)

/** Pictures and files have no text of their own, so each counts as another one. */
const textOf = (input: unknown) =>
  JSON.stringify(input, (_, value) => (value instanceof Blob ? crypto.randomUUID() : value)) ?? ''

/**
 * Words are worked out once the request has ended, so a mistake in them, such as a look into an answer that has not come,
 * must not pass for its outcome. The outcome is told all the same.
 */
function wordsOf<Told extends unknown[]>(
  words: string | ((...told: Told) => string | undefined) = '',
  otherwise: string,
  ...told: Told
) {
  try {
    return typeof words === 'function' ? words(...told) : words
  } catch (mistake) {
    reportMistake(mistake, 'message')
    return otherwise
  }
}

/**
 * What a person does in one go, counted: a form that opens afresh in an overlay begins another attempt. Only within one
 * is the same request a repetition.
 */
export const Attempts = createContext<{ count: number } | null>(null)

/**
 * A change: one request, then a reload of the cached reads that it made stale, each named by a key prefix. They load
 * after a failure too: a lost answer may have been a success, and a refused record has often moved on elsewhere. Its
 * words belong to the change, so that a refusal is told even after its page was left.
 *
 * `send` also gets a key that stays the same until the input was changed, the request has succeeded, or the person has
 * begun another attempt. Sent as `request_key`, it lets the platform book a payment, sale or order once, though it was
 * repeated after a lost answer. Where no form tells attempts apart, `attempt` does.
 *
 * `isResting` lasts until the page shows what has changed, and a second at least. A button that sends at once is disabled
 * for as long: by then it may say the opposite, or another record's stands in its place.
 */
export function useChange<Input = void, Answer = unknown>(
  send: (input: Input, key: string) => Promise<Answer>,
  stale: QueryKey[] | ((input: Input) => QueryKey[]) = [],
  { done, failed, secret, attempt }: ChangeWords<Input, Answer> & { attempt?: unknown } = {},
) {
  const cache = useQueryClient()
  const attempts = useContext(Attempts)
  const running = useRef(new Map<string, Promise<Answer>>())
  const tried = useRef({ text: '', key: '', told: '' })
  /** A key for each record of the selection, emptied once that record was changed. */
  const selection = useRef<{ text: string; keys: string[] }>({ text: '', keys: [] })
  const [resting, setResting] = useState(0)

  const reloadStale = async (inputs: Input[]) => {
    const prefixes = typeof stale === 'function' ? inputs.flatMap(stale) : stale
    setResting((count) => count + 1)
    await Promise.all([reload(cache, prefixes), rest()])
    setResting((count) => count - 1)
  }

  const changeOnce = async (input: Input, text: string) => {
    if (tried.current.text !== text) tried.current = { text, key: crypto.randomUUID(), told: '' }
    // Nobody is asked any more for what is being done.
    if (tried.current.told) toast.dismiss(tried.current.told)
    try {
      const { key } = tried.current
      const answer = await sayWhileWaiting(() => send(input, key))
      tried.current = { text: '', key: '', told: '' }
      const said = wordsOf(done, 'Done', answer, input)
      if (said) toast.success(said)
      return answer
    } catch (error) {
      const said = wordsOf(failed, 'That did not work.', error, input)
      tried.current.told = crypto.randomUUID()
      if (said) tellFailure(error, said, tried.current.told)
      throw error
    } finally {
      void reloadStale([input])
    }
  }

  const mutation = useMutation({
    gcTime: secret ? 0 : undefined,
    // A second press while the first one's request runs joins it.
    mutationFn: (input: Input) => {
      const text = textOf([attempts?.count, attempt, input])
      const request = running.current.get(text) ?? changeOnce(input, text)
      running.current.set(text, request)
      return request.finally(() => running.current.delete(text))
    },
  })

  /**
   * The same change for each record of a selection: one request each, all at once, then one message and one reload.
   * Answers whether all succeeded; tried again with the same selection, it sends only what is left.
   */
  const each = async (inputs: Input[], words: SelectionWords<Input>) => {
    const text = textOf([attempts?.count, words.attempt, inputs])
    if (selection.current.text !== text) selection.current = { text, keys: inputs.map(() => crypto.randomUUID()) }
    const { keys } = selection.current
    const left = inputs.flatMap((input, index) => (keys[index] ? [{ input, index }] : []))
    const results = await sayWhileWaiting(() =>
      Promise.allSettled(left.map(({ input, index }) => send(input, keys[index]))),
    )
    void reloadStale(left.map(({ input }) => input))
    for (const [position, { status }] of results.entries()) {
      if (status === 'fulfilled') keys[left[position].index] = ''
    }
    const refusals = results.flatMap((result, position) =>
      result.status === 'rejected' ? [{ input: left[position].input, reason: result.reason }] : [],
    )
    if (refusals.length === 0) {
      selection.current = { text: '', keys: [] }
      if (words.done) toast.success(words.done(inputs.length))
      return true
    }
    const { failed } = words
    const others = left.length - refusals.length
    // One that may have been done matters more than another that was refused.
    const { reason } = refusals.find(({ reason }) => lostNote(reason)) ?? refusals[0]
    const details = words.details?.(refusals) ?? { description: lostNote(reason) }
    if (typeof failed === 'function') toast.error(failed(refusals.length, left.length), details)
    else if (failed) {
      // What names one says nothing of those that went through.
      const rest = others > 0 && `${others} of ${left.length} went through.`
      toast.error(errorText(reason, failed), {
        ...details,
        description: [details?.description, rest].filter(Boolean).join(' ') || undefined,
      })
    }
    return false
  }

  return { ...mutation, isResting: mutation.isPending || resting > 0, each }
}
