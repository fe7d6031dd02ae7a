import type { HelpTopic } from '@/data/help/help'
import { Link } from '@/lib/navigation'
import { pick, topicHref } from './topics'

interface TopicListProps {
  topics: HelpTopic[]
  /** Without it, each topic is a link to its page. */
  onChoose?: (topic: HelpTopic) => void
}

export const TopicList = ({ topics, onChoose }: TopicListProps) => (
  <ul className="divide-y">
    {topics.map((topic) => (
      <li key={topic.id}>
        <TopicEntry topic={topic} onChoose={onChoose && (() => onChoose(topic))} />
      </li>
    ))}
  </ul>
)

const entryClass = 'grid w-full gap-0.5 py-2.5 text-left group'

function TopicEntry({ topic, onChoose }: { topic: HelpTopic; onChoose?: () => void }) {
  const text = (
    <>
      <span className="font-medium text-primary underline-offset-[3px] group-hover:underline">{pick(topic.title)}</span>
      <span className="line-clamp-2 text-table text-muted-text">{pick(topic.summary)}</span>
    </>
  )
  if (onChoose) {
    return (
      <button type="button" onClick={onChoose} className={entryClass}>
        {text}
      </button>
    )
  }
  return (
    <Link href={topicHref(topic)} className={entryClass}>
      {text}
    </Link>
  )
}
