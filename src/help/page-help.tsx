import { ArrowLeft, Sparkles } from 'lucide-react'
import { useState } from 'react'
import { setAssistantDraft, setAssistantOpen } from '@/assistant/stores'
import type { HelpTopic } from '@/data/help/help'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { isBengali } from '@/ui/bilingual'
import { cn } from '@/ui/cn'
import { each } from '@/ui/each'
import { useFormatConfig } from '@/ui/format'
import { HelpArticle } from './help-article'
import { HelpErrorState } from './help-error-state'
import { TopicList } from './topic-list'
import { NoTopics, TopicSearch } from './topic-search'
import { pick, searchTopics, topicsForRoute } from './topics'
import { useHelp } from './use-help'

const FEW = 5

interface PageHelpProps {
  path: string
  close: () => void
}

/** What explains one page: its only topic at once, a choice of several, or the search where there is none. */
export function PageHelp({ path, close }: PageHelpProps) {
  useFormatConfig()
  const { topics, isLoading, isError, isRetrying, retry } = useHelp()
  const [chosen, setChosen] = useState<string>()
  const [search, setSearch] = useState('')

  const ofPage = topicsForRoute(path, topics)
  const topic = topics.find(({ id }) => id === chosen) ?? (ofPage.length === 1 ? ofPage[0] : undefined)
  const choose = ({ id }: HelpTopic) => setChosen(id)
  return (
    <>
      {chosen && (
        <div className="shrink-0 border-b px-1.5 py-1.5 max-md:px-0.5">
          <Button variant="ghost" size="sm" onClick={() => setChosen(undefined)}>
            <ArrowLeft aria-hidden />
            Back
          </Button>
        </div>
      )}
      {/* Each topic begins at its top. */}
      <div key={topic?.id} className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-5 max-md:p-4">
        {isError ? (
          <HelpErrorState onRetry={retry} retrying={isRetrying} />
        ) : isLoading ? (
          <LoadingTopic />
        ) : topic ? (
          <TopicView topic={topic} close={close} />
        ) : ofPage.length > 0 ? (
          <TopicList topics={ofPage} onChoose={choose} />
        ) : (
          <SearchView topics={topics} search={search} onSearch={setSearch} onChoose={choose} close={close} />
        )}
      </div>
    </>
  )
}

const LoadingTopic = () => (
  <div role="status" aria-label="Loading help" className="grid gap-3">
    {each(['w-1/2', 'w-full', 'w-full', 'w-2/3'], (width) => (
      <Skeleton className={cn('h-4', width)} />
    ))}
  </div>
)

function TopicView({ topic, close }: { topic: HelpTopic; close: () => void }) {
  const title = pick(topic.title)
  const askAssistant = () => {
    setAssistantDraft(isBengali() ? `আমি "${title}" নিয়ে সাহায্য চাই।` : `I need help with "${title}".`)
    setAssistantOpen(true)
    close()
  }
  return (
    <article className="grid gap-4">
      <header className="grid gap-1">
        <h3 className="text-title font-semibold text-heading">{title}</h3>
        <p className="text-muted-text">{pick(topic.summary)}</p>
      </header>
      <HelpArticle topic={topic} />
      <Button variant="outline" onClick={askAssistant}>
        <Sparkles aria-hidden />
        Ask the assistant
      </Button>
    </article>
  )
}

interface SearchViewProps {
  topics: HelpTopic[]
  search: string
  onSearch: (search: string) => void
  onChoose: (topic: HelpTopic) => void
  close: () => void
}

function SearchView({ topics, search, onSearch, onChoose, close }: SearchViewProps) {
  const shown = search.trim() ? searchTopics(search, topics) : topics.slice(0, FEW)
  return (
    <div className="grid gap-3">
      <TopicSearch value={search} onChange={onSearch} />
      {shown.length > 0 ? (
        <TopicList topics={shown} onChoose={onChoose} />
      ) : (
        <NoTopics
          search={search}
          title="Nothing here yet"
          description="No help articles are available to your role yet."
        />
      )}
      <Button asChild variant="outline" size="sm" className="justify-self-start">
        {/* The panel would cover the page that it leads to. */}
        <Link href="/dashboard/help" onClick={close}>
          Browse all help articles
        </Link>
      </Button>
    </div>
  )
}
