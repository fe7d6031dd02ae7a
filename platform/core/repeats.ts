import type { Call } from './call'
import { respond } from './respond'
import type { Shop } from './world'

interface Answered {
  response: Response
  /** The id of the record that the change made. */
  made: unknown
}

/** What the changes of a shop that carried a key have answered, by their address and that key. */
const answers = (shop: Shop) => shop.value('repeatable-changes', () => new Map<string, Answered>())

const pathOf = ({ request }: Call) => new URL(request.url).pathname

/**
 * Carries a change out once. Repeated with the same key, at the same address of the same shop, it answers what it
 * answered at first; one that was refused changed nothing and is tried again.
 */
export function once(call: Call, key: unknown, change: () => unknown): unknown {
  if (typeof key !== 'string' || !key) return change()
  const known = answers(call.shop)
  const name = `${pathOf(call)} ${key}`
  const before = known.get(name)
  if (before) return before.response.clone()
  const result = change()
  if (result instanceof Promise) return result.then((rest) => () => once(call, key, rest))
  const response = respond(result)
  known.set(name, { response, made: (result as { data?: { id?: unknown } } | undefined)?.data?.id })
  return response.clone()
}

/** Whoever makes a deleted record again means another one, though the first one's answer got lost. */
export function forgetMaking(call: Call) {
  const [, list, id] = /^(.+)\/(\d+)$/.exec(pathOf(call)) ?? []
  for (const [name, { made }] of answers(call.shop)) {
    if (name.startsWith(`${list} `) && String(made) === id) answers(call.shop).delete(name)
  }
}
