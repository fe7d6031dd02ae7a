import type { ReturnedLine } from '@/data/delivery/consignments'
import { isBarcode } from '@/ui/scan/barcode'

/** How many units of a line came back in each state, as it was typed. */
type LineUnits = Record<'restocked' | 'damaged', string>

/** What came back of an order's lines, by their ids; a line of which nothing did may be missing. */
export type ReturnedUnits = Record<string, LineUnits | undefined>

export const NOTHING: LineUnits = { restocked: '0', damaged: '0' }

/** How many units can have come back in one state: with those in the other they are never more than are left. */
export const mostOf = (units: LineUnits, left: number, state: keyof LineUnits) =>
  Math.max(0, left - Number(units[state === 'restocked' ? 'damaged' : 'restocked']))

export const holdsBarcode = (units: ReturnedUnits) =>
  Object.values(units).some((line = NOTHING) => isBarcode(line.restocked) || isBarcode(line.damaged))

/** The lines of which something came back, as the server takes them. */
export const returnedLines = (units: ReturnedUnits): ReturnedLine[] =>
  Object.entries(units).flatMap(([id, { restocked, damaged } = NOTHING]) =>
    Number(restocked) + Number(damaged) > 0
      ? { order_item_id: Number(id), restock_quantity: Number(restocked), damaged_quantity: Number(damaged) }
      : [],
  )
