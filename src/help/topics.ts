import type { HelpText, HelpTopic } from '@/data/help/help'
import { searchable, searchFor } from '@/lib/search-match'
import { isBengali } from '@/ui/bilingual'

const MOST_FOUND = 20

/** The text in the language of the screen. Who shows it follows `useFormatConfig`. */
export const pick = (text: HelpText) => (isBengali() && text.bn) || text.en

export const topicHref = (topic: HelpTopic) => `/dashboard/help?topic=${topic.id}`

/** The topics that hold the words: first those with them in the title, then in the summary, then in the keywords. */
export function searchTopics(query: string, topics: HelpTopic[]) {
  if (!query.trim()) return []
  const isWanted = searchFor(query)
  const holds = (text: string) => isWanted(searchable(text))
  const rank = ({ title, summary, keywords }: HelpTopic) =>
    [holds(pick(title)), holds(pick(summary)), keywords.some(holds)].indexOf(true)
  return topics
    .map((topic) => ({ topic, rank: rank(topic) }))
    .filter((found) => found.rank >= 0)
    .sort((a, b) => a.rank - b.rank)
    .slice(0, MOST_FOUND)
    .map(({ topic }) => topic)
}

/** The topics that explain a page, the one written for exactly this page first. */
export function topicsForRoute(path: string, topics: HelpTopic[]) {
  const covers = (route: string) => path === route || path.startsWith(`${route}/`)
  const closeness = ({ routes }: HelpTopic) => Math.max(0, ...routes.filter(covers).map((route) => route.length))
  return topics.filter((topic) => closeness(topic) > 0).sort((a, b) => closeness(b) - closeness(a))
}
