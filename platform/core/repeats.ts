import type { Call } from './call'
import type { Shop } from './world'

/** What the changes of a shop that carried a key have answered, by their address and that key. */
const answers = (shop: Shop) => shop.value('repeatable-changes', () => new Map<string, Promise<Response>>())

const pathOf = ({ request }: Call) => new URL(request.url).pathname

/**
 * Carries a change out once. Repeated with the same key, at the same address of the same shop, it answers what it
 * answered at first; one that was refused changed nothing and is tried again.
 */
export async function once(call: Call, key: unknown, carryOut: () => Promise<Response>) {
  if (typeof key !== 'string' || !key) return carryOut()
  const known = answers(call.shop)
  const name = `${pathOf(call)} ${key}`
  const answer = known.get(name) ?? carryOut()
  known.set(name, answer)
  try {
    return (await answer).clone()
  } catch (error) {
    known.delete(name)
    throw error
  }
}

/** Whoever makes a deleted record again means another one, though the first one's answer got lost. */
export async function forgetMaking(call: Call) {
  const [, list, id] = /^(.+)\/(\d+)$/.exec(pathOf(call)) ?? []
  for (const [name, answer] of answers(call.shop)) {
    if (!name.startsWith(`${list} `)) continue
    const made = await (await answer)
      .clone()
      .json()
      .catch(() => null)
    if (String(made?.data?.id) === id) answers(call.shop).delete(name)
  }
}
