import { daysBack, today } from '@/ui/date/days'
import { shopDay } from '@/ui/format'

/** Puts entries that follow each other on one day under one heading. */
export function groupByDay<Entry extends { created_at: string }>(entries: Entry[]) {
  const groups: { label: string; entries: Entry[] }[] = []
  const [now, before] = [today(), daysBack(1)]
  for (const entry of entries) {
    const day = shopDay(entry.created_at) ?? ''
    const label = day >= now ? 'Today' : day === before ? 'Yesterday' : 'Earlier'
    const last = groups.at(-1)
    if (last?.label === label) last.entries.push(entry)
    else groups.push({ label, entries: [entry] })
  }
  return groups
}
