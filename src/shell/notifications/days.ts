import { daysBack, today } from '@/ui/date/days'
import { shopDay } from '@/ui/format'

function dayOf(created: string | null | undefined) {
  const day = shopDay(created) ?? ''
  if (day >= today()) return 'Today'
  return day === daysBack(1) ? 'Yesterday' : 'Earlier'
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
