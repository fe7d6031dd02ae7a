import type { Lot } from '@/data/inventory/inventory'
import { DAY } from '@/lib/time'
import { today } from '@/ui/date/days'

export const lotName = ({ lot_number, id }: Pick<Lot, 'lot_number' | 'id'>) => lot_number || `#${id}`

/** Whole days from today until a calendar day, below zero once it has passed; NaN for what is none. */
export const daysUntil = (day: string) => (Date.parse(day.slice(0, 10)) - Date.parse(today())) / DAY
