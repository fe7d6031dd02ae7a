import { useRouteParameter } from '@/lib/navigation'
import { Card, CardContent, CardHeader } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { useFormatConfig } from '@/ui/format'
import { HelpErrorState } from './help-error-state'
import { HelpIndex } from './help-index'
import { TopicPage } from './topic-page'
import { useHelp } from './use-help'

/** All articles, or the one that the address names. */
export default function HelpCenter() {
  useFormatConfig()
  const { topics, isLoading, isError, isRetrying, retry } = useHelp()
  const id = useRouteParameter('topic')
  if (isError) return <HelpErrorState onRetry={retry} retrying={isRetrying} />
  if (isLoading) return <LoadingCards />
  return id ? <TopicPage key={id} id={id} topics={topics} /> : <HelpIndex topics={topics} />
}

const LoadingCards = () => (
  <div role="status" aria-label="Loading help" className="grid items-start gap-4 md:grid-cols-2 lg:grid-cols-3">
    {[1, 2, 3].map((card) => (
      <Card key={card}>
        <CardHeader>
          <Skeleton className="h-4 w-1/3" />
        </CardHeader>
        <CardContent className="grid gap-2">
          <Skeleton className="h-3.5" />
          <Skeleton className="h-3.5 w-2/3" />
        </CardContent>
      </Card>
    ))}
  </div>
)
