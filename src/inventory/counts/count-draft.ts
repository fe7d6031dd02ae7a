import { useState } from 'react'
import type { CycleCountItem } from '@/data/cycle-counts'
import { plainDigits } from '@/ui/input/digits'

/** The whole number that a text begins with; null where there is none. Half a unit was not counted. */
export function readCount(text: string) {
  const digits = /^\d+/.exec(plainDigits(text).trim())
  return digits && Number(digits[0])
}

/** What was typed and isn't stored yet, by line. Others count too, so that all else is left to them. */
export type CountEdits = Record<number, string>

export const countText = ({ id, counted_qty }: CycleCountItem, edits: CountEdits) =>
  edits[id] ?? (counted_qty === null ? '' : String(counted_qty))

/** A line without a count is missing as a whole. */
export const liveVariance = (item: CycleCountItem, edits: CountEdits) =>
  (readCount(countText(item, edits)) ?? 0) - item.system_qty

export const toCounts = (edits: CountEdits) =>
  Object.entries(edits).flatMap(([id, text]) => {
    const counted_qty = readCount(text)
    return counted_qty === null ? [] : [{ id: Number(id), counted_qty }]
  })

export function useCountEdits() {
  const [edits, setEdits] = useState<CountEdits>({})
  return {
    edits,
    type: (id: number, text: string) => setEdits((now) => ({ ...now, [id]: text })),
    /** Forgets what has been stored; what was typed meanwhile stays. */
    forget: (stored: CountEdits) =>
      setEdits((now) => Object.fromEntries(Object.entries(now).filter(([id, text]) => stored[Number(id)] !== text))),
  }
}
