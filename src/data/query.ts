import { partialMatchKey, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { toast } from 'sonner'
import { errorText } from '@/lib/api'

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

interface SelectionWords {
  done: (count: number) => string
  /** In place of the first refusal's own words, a sentence on how many of those tried have failed. */
  failed: string | ((failed: number, tried: number) => string)
}

/** Pictures and files have no text of their own, so each counts as another one. */
const textOf = (input: unknown) =>
  JSON.stringify(input, (_, value) => (value instanceof Blob ? crypto.randomUUID() : value)) ?? ''

/**
 * A change: one request and, after its success, the cached reads that it made stale, each named by a key prefix. Its
 * words belong to it, so that a refusal is told even after its page was left.
 *
 * `send` also gets a key that stays the same until the input was changed or the request has succeeded. Sent as
 * `request_key`, it lets the platform book a payment, sale or order once, though it was repeated after a lost answer.
 */
export function useChange<Input = void, Answer = unknown>(
  send: (input: Input, key: string) => Promise<Answer>,
  stale: QueryKey[] | ((input: Input, answer: Answer) => QueryKey[]) = [],
  { done, failed, secret }: ChangeWords<Input, Answer> = {},
) {
  const cache = useQueryClient()
  const running = useRef(new Map<string, Promise<Answer>>())
  const tried = useRef({ text: '', key: '' })
  const selection = useRef({ text: '', done: new Set<string>() })

  const reload = (changes: { input: Input; answer: Answer }[]) => {
    const prefixes = typeof stale === 'function' ? changes.flatMap(({ input, answer }) => stale(input, answer)) : stale
    // All at once: a read that lies under two of the prefixes loads only once.
    void cache.invalidateQueries({
      predicate: ({ queryKey }) => prefixes.some((prefix) => partialMatchKey(queryKey, prefix)),
    })
  }

  const changeOnce = async (input: Input, text: string) => {
    if (tried.current.text !== text) tried.current = { text, key: crypto.randomUUID() }
    try {
      const answer = await send(input, tried.current.key)
      tried.current = { text: '', key: '' }
      reload([{ input, answer }])
      const said = typeof done === 'function' ? done(answer, input) : done
      if (said) toast.success(said)
      return answer
    } catch (error) {
      const said = typeof failed === 'function' ? failed(error, input) : failed
      if (said) toast.error(errorText(error, said))
      throw error
    }
  }

  const mutation = useMutation({
    gcTime: secret ? 0 : undefined,
    // A second press while the first one's request runs joins it.
    mutationFn: (input: Input) => {
      const text = textOf(input)
      const request = running.current.get(text) ?? changeOnce(input, text)
      running.current.set(text, request)
      return request.finally(() => running.current.delete(text))
    },
  })

  /**
   * The same change for each record of a selection: one request each, all at once, then one message and one reload.
   * Answers whether all succeeded; tried again with the same selection, it sends only what is left.
   */
  const each = async (inputs: Input[], words: SelectionWords) => {
    const text = textOf(inputs)
    if (selection.current.text !== text) selection.current = { text, done: new Set() }
    const finished = selection.current.done
    const left = inputs.filter((input) => !finished.has(textOf(input)))
    const results = await Promise.allSettled(left.map((input) => send(input, crypto.randomUUID())))
    const changed = results.flatMap((result, index) =>
      result.status === 'fulfilled' ? [{ input: left[index], answer: result.value }] : [],
    )
    for (const { input } of changed) finished.add(textOf(input))
    if (changed.length > 0) reload(changed)
    const refusal = results.find((result) => result.status === 'rejected')
    if (!refusal) {
      selection.current = { text: '', done: new Set() }
      toast.success(words.done(inputs.length))
      return true
    }
    toast.error(
      typeof words.failed === 'function'
        ? words.failed(left.length - changed.length, left.length)
        : errorText(refusal.reason, words.failed),
    )
    return false
  }

  return { ...mutation, each }
}
