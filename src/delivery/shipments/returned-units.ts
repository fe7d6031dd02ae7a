import type { ReturnedLine } from '@/data/delivery'

/** What came back of an order's lines, by their ids; a line of which nothing did may be missing. */
export type ReturnedUnits = Record<string, { restocked: number; damaged: number } | undefined>

export const NOTHING = { restocked: 0, damaged: 0 }

/** Notes how many units of a line came back in one state. With those in the other state they are never more than ordered. */
export function countUnits(
  units: ReturnedUnits,
  line: { id: number; quantity: number },
  state: keyof typeof NOTHING,
  typed: string,
): ReturnedUnits {
  const before = units[line.id] ?? NOTHING
  const others = before.restocked + before.damaged - before[state]
  const count = Math.max(0, Math.min(Number(typed) || 0, line.quantity - others))
  return { ...units, [line.id]: { ...before, [state]: count } }
}

/** The lines of which something came back, as the server takes them. */
export const returnedLines = (units: ReturnedUnits): ReturnedLine[] =>
  Object.entries(units).flatMap(([id, line]) =>
    line && line.restocked + line.damaged > 0
      ? { order_item_id: Number(id), restock_quantity: line.restocked, damaged_quantity: line.damaged }
      : [],
  )
