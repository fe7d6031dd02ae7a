import { trail } from './activity'
import type { Call } from './call'
import type { Routes } from './module'
import { matches } from './query'
import type { Stored } from './table'

interface StoredOptions<T extends Stored> {
  /** The address of the list, "/v1/tax/rates". */
  path: string
  /** The name of the table, which is also the record's type in the audit trail. */
  table: string
  /** What one of them is called in a sentence: "This tax rate". */
  label?: string
  /** What a new record holds where the request says nothing. */
  defaults?: (call: Call) => Partial<T>
  /** Fields in which `search` and `q` look. */
  search?: (keyof T)[]
  /** Refuses a new record, or a change of one, before it is stored. */
  check?: (call: Call) => void
  /** What leaves the platform, where that is more than what is stored. */
  show?: (row: T, call: Call) => unknown
}

/**
 * The general helper: stores and answers a resource plainly, audit trail included.
 * A resource gets behaviour of its own by routes that replace these.
 */
export function storedRoutes<T extends Stored>(options: StoredOptions<T>): Routes {
  const { path, table: name, label, defaults, search = [], check, show = (row: T) => row } = options
  const table = (call: Call) => call.shop.table<T>(name, label)
  const subject = (row: T) => ({ type: name, id: row.id, label: 'name' in row ? String(row.name) : null })

  return {
    [`GET ${path}`]: (call) => {
      const wanted = call.query.text('search') ?? call.query.text('q')
      const rows = table(call)
        .newest()
        .filter((row) => matches(wanted, ...search.map((field) => row[field])))
      return { data: rows.map((row) => show(row, call)) }
    },
    [`GET ${path}/{id}`]: (call) => ({ data: show(table(call).find(call.id), call) }),
    [`POST ${path}`]: (call) => {
      check?.(call)
      const { id: _, ...values } = call.body
      const row = table(call).add({ created_at: call.shop.stamp(), ...defaults?.(call), ...values })
      trail(call, 'created', subject(row), {}, call.body)
      return { data: show(row, call) }
    },
    [`PUT ${path}/{id}`]: (call) => {
      check?.(call)
      const before = { ...table(call).find(call.id) }
      const { id: _, ...values } = call.body
      const row = table(call).change(call.id, values)
      trail(call, 'updated', subject(row), before, call.body)
      return { data: show(row, call) }
    },
    [`DELETE ${path}/{id}`]: (call) => {
      const row = table(call).find(call.id)
      table(call).remove(row.id)
      trail(call, 'deleted', subject(row))
    },
  }
}
