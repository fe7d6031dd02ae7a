import { useRef } from 'react'

export interface WorkResult {
  /** How many were tried this time. */
  count: number
  failed: number
  /** Of the first that failed. */
  error?: unknown
}

/**
 * Does the same work for each selected record, one request per record and all at once. After a partial failure the
 * same work, tried again, goes only to those that are left.
 */
export function useSelectionWork<Id>() {
  const last = useRef({ name: '', done: new Set<Id>() })
  return async (name: string, ids: Id[], work: (id: Id) => Promise<unknown>): Promise<WorkResult> => {
    if (last.current.name !== name) last.current = { name, done: new Set() }
    const { done } = last.current
    const left = ids.filter((id) => !done.has(id))
    const results = await Promise.allSettled(left.map(work))
    const failures = results.filter((result) => result.status === 'rejected')
    results.forEach((result, index) => {
      if (result.status === 'fulfilled') done.add(left[index])
    })
    if (failures.length === 0) last.current = { name: '', done: new Set() }
    return { count: left.length, failed: failures.length, error: failures[0]?.reason }
  }
}
