import { Table } from './table'
import { Shop, type World } from './world'

type Fields = Record<string, unknown>

/** Records and what holds them. Files, answers and programs are left alone: nobody changes them. */
const hasFields = (one: object): one is Fields =>
  Object.getPrototypeOf(one) === Object.prototype || one instanceof Table || one instanceof Shop

/** Calls `see` for everything that an object holds. */
function look(one: object, see: (name: unknown, value: unknown) => void) {
  if (Array.isArray(one)) for (let index = 0; index < one.length; index++) see(index, one[index])
  else if (hasFields(one)) for (const name in one) see(name, one[name])
  else if (one instanceof Map) for (const [name, value] of one) see(name, value)
  else if (one instanceof Set) for (const value of one) see(value, value)
}

/** The way back: an object then holds these values, by their names, and nothing else. */
function refill(one: object, names: unknown[], values: unknown[]) {
  if (Array.isArray(one)) one.splice(0, one.length, ...values)
  else if (hasFields(one)) {
    for (const name of Object.keys(one)) if (!names.includes(name)) delete one[name]
    for (const [index, name] of names.entries()) one[String(name)] = values[index]
  } else if (one instanceof Map) {
    one.clear()
    for (const [index, name] of names.entries()) one.set(name, values[index])
  } else if (one instanceof Set) {
    one.clear()
    for (const value of values) one.add(value)
  }
}

/** Knows what an object held when it was last looked at, and so on with all that can be reached from it. */
class Memory {
  private readonly names: unknown[] = []
  private readonly values: unknown[] = []
  private readonly inner: Memory[] = []

  constructor(private readonly one: object) {
    this.refresh()
  }

  /** Quick, and without waste, since little changes from one request to the next. */
  refresh() {
    const { names, values, inner } = this
    let count = 0
    let objects = 0
    look(this.one, (name, value) => {
      names[count] = name
      values[count++] = value
      if (typeof value !== 'object' || value === null) return
      if (inner[objects]?.one === value) inner[objects].refresh()
      else inner[objects] = new Memory(value)
      objects += 1
    })
    names.length = values.length = count
    inner.length = objects
  }

  private isTrue() {
    let count = 0
    let isSame = true
    look(this.one, (name, value) => {
      isSame &&= this.names[count] === name && this.values[count] === value
      count += 1
    })
    return isSame && count === this.names.length
  }

  /** Gives every object back what it held. It stays the same object, whoever has it. */
  restore() {
    if (!this.isTrue()) refill(this.one, this.names, this.values)
    for (const memory of this.inner) memory.restore()
  }
}

/** What each world held before its change, and before each change within that one. */
const memories = new WeakMap<World, { before: Memory[]; depth: number }>()

/**
 * Makes a change as a whole: refused, or broken off by a fault, it leaves nothing behind, whatever it had touched.
 * Nothing else can happen meanwhile, since a change never waits. One change may try others in this way.
 */
export function whole<Answer>(world: World, change: () => Answer): Answer {
  const memory = memories.get(world) ?? { before: [], depth: 0 }
  memories.set(world, memory)
  const { before, depth } = memory
  if (before[depth]) before[depth].refresh()
  else before[depth] = new Memory(world.records)
  memory.depth += 1
  try {
    return change()
  } catch (error) {
    before[depth].restore()
    throw error
  } finally {
    memory.depth -= 1
  }
}
