import { useState } from 'react'
import type { Counted, CycleCount, CycleCountItem } from '@/data/inventory/cycle-counts'
import { now } from '@/lib/clock'
import { plainDigits } from '@/lib/digits'
import { isBarcode } from '@/ui/scan/barcode'

/** The whole number that a text begins with; null where there is none, or a barcode. Half a unit was not counted. */
function readCount(text: string) {
  if (isBarcode(text)) return null
  const digits = /^\d+/.exec(plainDigits(text).trim())
  return digits && Number(digits[0])
}

interface CountEdit {
  text: string
  /** When it was typed, in milliseconds. */
  at: number
}

/** What was typed and isn't stored yet, by line. Others count too, so that all else is left to them. */
export type CountEdits = Record<number, CountEdit>

export const countText = ({ id, counted_qty }: CycleCountItem, edits: CountEdits) =>
  edits[id]?.text ?? (counted_qty === null ? '' : String(counted_qty))

/** What a line differs by; nothing while it isn't counted, since it then stays as it is. */
export function liveVariance(item: CycleCountItem, edits: CountEdits) {
  const counted = readCount(countText(item, edits))
  return counted === null ? null : counted - item.system_qty
}

export const toCounts = (edits: CountEdits): Counted[] =>
  Object.entries(edits).flatMap(([id, { text, at }]) => {
    const counted_qty = readCount(text)
    const seconds_ago = Math.max(0, now().getTime() - at) / 1000
    return counted_qty === null ? [] : [{ id: Number(id), counted_qty, seconds_ago }]
  })

/** The lines with what was typed for a count that a colleague has completed meanwhile. */
export const missedBy = ({ status, items = [] }: CycleCount, edits: CountEdits) =>
  items.flatMap((item) => {
    const counted_qty = readCount(edits[item.id]?.text ?? '')
    if (status === 'counting' || counted_qty === null || counted_qty === item.counted_qty) return []
    return { ...item, counted_qty, variance: counted_qty - item.system_qty }
  })

export function useCountEdits() {
  const [edits, setEdits] = useState<CountEdits>({})
  return {
    edits,
    type: (id: number, text: string) => setEdits((edits) => ({ ...edits, [id]: { text, at: now().getTime() } })),
    /** Forgets what has been stored; what was typed meanwhile stays. */
    forget: (stored: CountEdits) =>
      setEdits((now) => Object.fromEntries(Object.entries(now).filter(([id, edit]) => stored[Number(id)] !== edit))),
  }
}
