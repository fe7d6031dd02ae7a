import { Table } from './table'
import { Shop, type World } from './world'

type Fields = Record<string, unknown>

/** What an object holds at a moment: values, and by which names or keys. */
interface Held {
  one: object
  values: unknown[]
  names: unknown[]
}

const NONE: unknown[] = []

const hasFields = (one: object): one is Fields =>
  Object.getPrototypeOf(one) === Object.prototype || one instanceof Table || one instanceof Shop

/** Files, answers and programs hold nothing that ever changes. */
function look(one: object): Held | undefined {
  if (Array.isArray(one)) return { one, values: one.slice(), names: NONE }
  if (hasFields(one)) return { one, values: Object.values(one), names: Object.keys(one) }
  if (one instanceof Map) return { one, values: [...one.values()], names: [...one.keys()] }
  if (one instanceof Set) return { one, values: [...one], names: NONE }
}

/** Writes down what an object holds, and all that can be reached through it. */
function remember(one: object, all: Held[]) {
  const held = look(one)
  if (!held) return
  all.push(held)
  for (const value of held.values) if (typeof value === 'object' && value !== null) remember(value, all)
}

const areSame = (some: unknown[], others: unknown[]) =>
  some.length === others.length && some.every((one, index) => one === others[index])

/** Gives an object back what it held. It stays the same object, whoever has it. */
function giveBack({ one, values, names }: Held) {
  const now = look(one)
  if (now && areSame(now.values, values) && areSame(now.names, names)) return
  if (Array.isArray(one)) {
    one.length = 0
    for (const value of values) one.push(value)
  } else if (one instanceof Map) {
    one.clear()
    for (const [index, name] of names.entries()) one.set(name, values[index])
  } else if (one instanceof Set) {
    one.clear()
    for (const value of values) one.add(value)
  } else if (hasFields(one)) {
    for (const name of Object.keys(one)) if (!names.includes(name)) delete one[name]
    for (const [index, name] of names.entries()) one[String(name)] = values[index]
  }
}

/**
 * Makes a change as a whole: refused, or broken off by a fault, it leaves nothing behind, whatever it had touched.
 * Nothing else happens meanwhile, since a change never waits. One change may try others in this way.
 */
export function whole<Answer>(world: World, change: () => Answer): Answer {
  const before: Held[] = []
  for (const one of world.records) remember(one, before)
  try {
    return change()
  } catch (error) {
    for (const held of before) giveBack(held)
    throw error
  }
}
