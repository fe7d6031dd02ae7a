import type { HelpTopic } from '@/data/help/help'
import { Markdown } from '@/ui/base/markdown'
import { HelpVideo } from './help-video'
import { pick } from './topics'

/** What stands below a topic's title. */
export const HelpArticle = ({ topic }: { topic: HelpTopic }) => (
  <>
    {topic.video && <HelpVideo video={topic.video} />}
    <Markdown text={pick(topic.body)} />
  </>
)
