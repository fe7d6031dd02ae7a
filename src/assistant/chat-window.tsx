import { Plus } from 'lucide-react'
import { type DragEvent, useEffect, useRef, useState } from 'react'
import { Button } from '@/ui/base/button'
import { each } from '@/ui/each'
import { SheetDescription, SheetTitle } from '@/ui/overlay/sheet'
import { Composer } from './composer'
import { AssistantLiveAnswer, Message, OpeningChat } from './messages'
import { RecentChats } from './recent-chats'
import { Spark } from './spark'
import type { Assistant } from './use-assistant'
import { Welcome } from './welcome'

/** All of the panel: head and composer stay, the messages scroll between them. Files can be dropped anywhere. */
export function ChatWindow({ assistant }: { assistant: Assistant }) {
  const [isDraggedOver, setIsDraggedOver] = useState(false)
  const follow = (event: DragEvent) => {
    if (!event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    setIsDraggedOver(true)
  }
  const leave = ({ currentTarget, relatedTarget }: DragEvent) => {
    if (!currentTarget.contains(relatedTarget as Node | null)) setIsDraggedOver(false)
  }
  const drop = (event: DragEvent) => {
    setIsDraggedOver(false)
    const files = [...event.dataTransfer.files]
    if (files.length === 0) return
    event.preventDefault()
    void assistant.chat.addAttachments(files)
  }
  return (
    <div
      role="none"
      onDragOver={follow}
      onDragLeave={leave}
      onDrop={drop}
      className="relative flex min-h-0 flex-1 flex-col"
    >
      <ChatHead assistant={assistant} />
      <div className="relative flex min-h-0 flex-1 flex-col">
        <ChatBody assistant={assistant} />
        {isDraggedOver && (
          <p className="pointer-events-none absolute inset-3 grid place-items-center rounded-card border-2 border-dashed border-primary bg-primary-soft/95 p-4 text-center font-medium text-primary-strong">
            Drop an image, PDF or spreadsheet
          </p>
        )}
      </div>
      <Composer assistant={assistant} />
    </div>
  )
}

function ChatHead({ assistant }: { assistant: Assistant }) {
  const { chat, conversationId, messages, sessions } = assistant
  const title = sessions.find((one) => one.id === conversationId)?.title
  return (
    <header className="grid shrink-0 grid-cols-[auto_minmax(0,1fr)_auto] items-center gap-x-3 border-b py-3 pr-14 pl-5 max-md:pt-5 max-md:pr-16 max-md:pl-3">
      <Spark className="row-span-2 size-9" />
      <SheetTitle className="truncate">{title ?? 'AI assistant'}</SheetTitle>
      <div className="flex">
        <RecentChats assistant={assistant} />
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label="Start a new chat"
          disabled={messages.length === 0}
          onClick={chat.startNew}
        >
          <Plus aria-hidden />
        </Button>
      </div>
      <SheetDescription className="col-span-2 text-small text-balance md:-mr-9">
        Orders, files and reports. It asks before changing anything.
      </SheetDescription>
    </header>
  )
}

function ChatBody({ assistant }: { assistant: Assistant }) {
  const { chat, messages, live, isLoadingSession } = assistant
  const body = useRef<HTMLDivElement>(null)
  const isDrawn = useRef(false)
  const scrollToEnd = (behavior: ScrollBehavior) => body.current?.scrollTo({ top: body.current.scrollHeight, behavior })

  // biome-ignore lint/correctness/useExhaustiveDependencies: what is new stands at the end
  useEffect(() => {
    if (messages.length > 0 || live) scrollToEnd(isDrawn.current ? 'smooth' : 'instant')
    isDrawn.current = true
  }, [messages.length, live !== null])
  // biome-ignore lint/correctness/useExhaustiveDependencies: with every word of the answer
  useEffect(() => {
    if (live?.text || live?.tools.length) scrollToEnd('instant')
  }, [live])

  return (
    <div ref={body} className="relative min-h-0 flex-1 overflow-y-auto overscroll-contain p-5 max-md:p-3">
      <div className="grid gap-5">
        {isLoadingSession ? (
          <OpeningChat />
        ) : messages.length === 0 ? (
          <Welcome onAsk={chat.send} />
        ) : (
          each(messages, (message) => <Message message={message} />)
        )}
        {live && <AssistantLiveAnswer live={live} />}
      </div>
    </div>
  )
}
