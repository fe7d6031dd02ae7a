import { Check, Copy, FileText } from 'lucide-react'
import { memo, type ReactNode, useEffect, useState } from 'react'
import type { AssistantContent, AssistantContentPart, AssistantMessage } from '@/data/assistant/assistant'
import { Button } from '@/ui/base/button'
import { Markdown } from '@/ui/base/markdown'
import { copyText } from '@/ui/copy-text'
import { each } from '@/ui/each'
import { AssistantArtifactCard } from './artifact-card'
import type { AssistantLiveState } from './live-state'
import { HoppingDots, Spark } from './spark'
import { AssistantToolChips, humanizeToolName, toolGroups, toolRuns } from './tool-chips'
import { AssistantUsageChips } from './usage-chips'

/** Drawn once: words of the answer under way come many times a second. */
export const Message = memo(({ message }: { message: AssistantMessage }) =>
  message.role === 'user' ? (
    <div className="ml-auto grid max-w-[85%] gap-1.5 rounded-card bg-secondary px-3 py-2 wrap-anywhere text-heading">
      <AssistantMessageContent content={message.content} />
    </div>
  ) : (
    <Answer message={message} />
  ),
)

function Answer({ message }: { message: AssistantMessage }) {
  const { content, actions = [], artifacts = [], usage } = message
  return (
    <FromAssistant>
      <div className="group flex items-start gap-1">
        <div className="min-w-0 flex-1">
          {typeof content === 'string' ? <Markdown text={content} /> : <AssistantMessageContent content={content} />}
        </div>
        {typeof content === 'string' && <CopyReplyButton text={content} />}
      </div>
      {(actions.length > 0 || usage) && (
        <p className="flex flex-wrap gap-1">
          <AssistantToolChips runs={toolGroups(actions)} />
          {usage && <AssistantUsageChips usage={usage} />}
        </p>
      )}
      {each(artifacts, (artifact) => (
        <AssistantArtifactCard artifact={artifact} />
      ))}
    </FromAssistant>
  )
}

const FromAssistant = ({ children }: { children: ReactNode }) => (
  <article className="flex gap-2.5">
    <Spark />
    <div className="grid min-w-0 flex-1 gap-2.5 pt-1">{children}</div>
  </article>
)

const AssistantMessageContent = ({ content }: { content: AssistantContent }) =>
  typeof content === 'string' ? (
    <p className="whitespace-pre-wrap">{content}</p>
  ) : (
    each(content, (part) => <ContentPart part={part} />)
  )

function ContentPart({ part }: { part: AssistantContentPart }) {
  // What was typed comes first in the question, but is read below its pictures.
  if (part.type === 'text') return <p className="whitespace-pre-wrap first:order-last">{part.text}</p>
  if (part.type === 'image_url') {
    return <img src={part.image_url.url} alt="Attachment" className="max-h-52 rounded-control" />
  }
  return (
    <p className="flex items-center gap-2 font-medium">
      <FileText aria-hidden className="size-4 shrink-0" />
      {part.file.filename}
    </p>
  )
}

const MARK_TIME = 1500

function CopyReplyButton({ text }: { text: string }) {
  const [isCopied, setIsCopied] = useState(false)
  useEffect(() => {
    if (!isCopied) return
    const timer = setTimeout(() => setIsCopied(false), MARK_TIME)
    return () => clearTimeout(timer)
  }, [isCopied])
  const Icon = isCopied ? Check : Copy
  return (
    <Button
      variant="ghost"
      size="icon-sm"
      aria-label="Copy reply"
      onClick={async () => setIsCopied(await copyText(text))}
      className="-mt-1.5 -mr-2 text-muted-text mouse:opacity-0 mouse:group-hover:opacity-100 mouse:focus-visible:opacity-100"
    >
      <Icon aria-hidden />
    </Button>
  )
}

/** The answer while it comes. */
export function AssistantLiveAnswer({ live: { text, tools } }: { live: AssistantLiveState }) {
  const runs = toolRuns(tools)
  const last = runs.at(-1)
  return (
    <FromAssistant>
      {text ? (
        <Markdown text={`${text}▍`} />
      ) : (
        <Waiting>{last?.ok === null ? `${humanizeToolName(last.tool)}…` : 'Thinking…'}</Waiting>
      )}
      {runs.length > 0 && (
        <p className="flex flex-wrap gap-1">
          <AssistantToolChips runs={runs} />
        </p>
      )}
    </FromAssistant>
  )
}

const Waiting = ({ children }: { children: ReactNode }) => (
  <p role="status" className="flex items-center gap-2 text-muted-text">
    <HoppingDots />
    {children}
  </p>
)

export const OpeningChat = () => (
  <FromAssistant>
    <Waiting>Opening…</Waiting>
  </FromAssistant>
)
