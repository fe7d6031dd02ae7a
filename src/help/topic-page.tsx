import { ArrowLeft, FileQuestionMark } from 'lucide-react'
import { useEffect, useRef } from 'react'
import type { HelpTopic } from '@/data/help/help'
import { Link } from '@/lib/navigation'
import { tourStartHref } from '@/shell/tour/tour'
import { Button } from '@/ui/base/button'
import { Card, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { HelpArticle } from './help-article'
import { pick, topicHref } from './topics'

interface TopicPageProps {
  id: string
  /** Those that the user may see. */
  topics: HelpTopic[]
}

export function TopicPage({ id, topics }: TopicPageProps) {
  const topic = topics.find((one) => one.id === id)
  const top = useRef<HTMLDivElement>(null)
  // The page keeps its place while only the end of its address changes, but an article begins at its top.
  useEffect(() => void top.current?.scrollIntoView({ block: 'end' }), [])
  return (
    <>
      <div ref={top} className="mb-2">
        <Button asChild variant="ghost" size="sm" className="-ml-3">
          <Link href="/dashboard/help">
            <ArrowLeft aria-hidden />
            Back to Help Center
          </Link>
        </Button>
      </div>
      {topic ? (
        <div className="grid items-start justify-between gap-x-8 gap-y-6 lg:grid-cols-[minmax(0,37rem)_17rem]">
          <article className="grid max-w-148 gap-4">
            <PageHeader title={pick(topic.title)} description={pick(topic.summary)} className="mb-0" />
            <HelpArticle topic={topic} />
            {topic.tour && (
              <Button asChild className="justify-self-start">
                <Link href={tourStartHref()}>Start the guided tour</Link>
              </Button>
            )}
          </article>
          <HelpRelatedList topic={topic} topics={topics} />
        </div>
      ) : (
        <EmptyState
          isPage
          icon={FileQuestionMark}
          title="Article not found"
          description="This help article may have moved, or you may not have access to it."
        />
      )}
    </>
  )
}

function HelpRelatedList({ topic, topics }: { topic: HelpTopic; topics: HelpTopic[] }) {
  const related = topic.related.flatMap((id) => topics.filter((one) => one.id === id))
  if (related.length === 0) return null
  return (
    <Card className="px-4 pt-3 pb-1">
      <CardTitle className="mb-2">Related</CardTitle>
      <ul className="-mx-4 divide-y border-t">
        {related.map((one) => (
          <li key={one.id}>
            <Link href={topicHref(one)} className="block px-4 py-2 text-primary underline-offset-[3px] hover:underline">
              {pick(one.title)}
            </Link>
          </li>
        ))}
      </ul>
    </Card>
  )
}
