import { useState } from 'react'
import type { HelpTopic } from '@/data/help/help'
import { Card, CardTitle } from '@/ui/base/card'
import { PageHeader } from '@/ui/base/page-header'
import { TopicList } from './topic-list'
import { NoTopics, TopicSearch } from './topic-search'
import { searchTopics } from './topics'

export function HelpIndex({ topics }: { topics: HelpTopic[] }) {
  const [search, setSearch] = useState('')
  const shown = search.trim() ? searchTopics(search, topics) : topics
  const groups = new Set(shown.map(({ nav }) => nav))
  return (
    <>
      <PageHeader title="Help Center" description="Guides for running your shop." />
      <TopicSearch value={search} onChange={setSearch} className="mb-5 max-w-104" />
      {shown.length === 0 && (
        <NoTopics search={search} title="No help articles yet" description="Nothing is available to your role yet." />
      )}
      <div className="gap-4 md:columns-2 lg:columns-3">
        {[...groups].map((group) => (
          <Card key={group} className="mb-4 break-inside-avoid px-4 pt-3 pb-1">
            <CardTitle>{group}</CardTitle>
            <TopicList topics={shown.filter(({ nav }) => nav === group)} />
          </Card>
        ))}
      </div>
    </>
  )
}
