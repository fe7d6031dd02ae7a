import { DAY } from '@/lib/time'
import { readDate } from '@/ui/format'

const midnight = (date: Date) => new Date(date).setHours(0, 0, 0, 0)

function dayOf(created: string | null | undefined) {
  const date = readDate(created)
  if (!date) return 'Earlier'
  const days = Math.round((midnight(new Date()) - midnight(date)) / DAY)
  if (days <= 0) return 'Today'
  return days === 1 ? 'Yesterday' : 'Earlier'
}

/** Puts entries that follow each other on one day under one heading. */
export function groupByDay<Entry extends { created_at: string }>(entries: Entry[]) {
  const groups: { label: string; entries: Entry[] }[] = []
  for (const entry of entries) {
    const label = dayOf(entry.created_at)
    const last = groups.at(-1)
    if (last?.label === label) last.entries.push(entry)
    else groups.push({ label, entries: [entry] })
  }
  return groups
}
