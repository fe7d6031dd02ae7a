import type { Call } from './call'

/**
 * Carries a change out once. Repeated with the same key, at the same address of the same shop, it answers what it
 * answered at first; one that was refused changed nothing and is tried again.
 */
export async function once(call: Call, key: unknown, carryOut: () => Promise<Response>) {
  if (typeof key !== 'string' || !key) return carryOut()
  const answers = call.shop.value('repeatable-changes', () => new Map<string, Promise<Response>>())
  const name = `${new URL(call.request.url).pathname} ${key}`
  const answer = answers.get(name) ?? carryOut()
  answers.set(name, answer)
  try {
    return (await answer).clone()
  } catch (error) {
    answers.delete(name)
    throw error
  }
}
