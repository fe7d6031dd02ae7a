import { History, Trash2 } from 'lucide-react'
import type { AssistantConversation } from '@/data/assistant/assistant'
import { countOf } from '@/lib/count-of'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { formatRelativeTime } from '@/ui/format'
import type { Assistant } from './use-assistant'

const usedLast = ({ message_count, last_message_at }: AssistantConversation) =>
  [countOf(message_count, 'message'), last_message_at && formatRelativeTime(last_message_at)]
    .filter(Boolean)
    .join(' · ')

export const RecentChats = ({ assistant }: { assistant: Assistant }) => (
  <DropdownMenu>
    <DropdownMenuTrigger>
      <Button variant="ghost" size="icon-sm" aria-label="Recent chats">
        <History aria-hidden />
      </Button>
    </DropdownMenuTrigger>
    <DropdownMenuContent className="w-84 max-w-[calc(100vw-1rem)]">
      <DropdownMenuLabel>Recent chats</DropdownMenuLabel>
      <SavedChats assistant={assistant} />
      <DropdownMenuSeparator />
      <DropdownMenuLabel>Your last 15 chats are kept.</DropdownMenuLabel>
    </DropdownMenuContent>
  </DropdownMenu>
)

/** For entries that act while the menu stays open. */
const staying = (act: () => unknown) => (event: Event) => {
  event.preventDefault()
  void act()
}

function SavedChats({ assistant }: { assistant: Assistant }) {
  const { chat, sessions, sessionsState, readSessions, deleteSession, isDeletionResting } = assistant
  if (sessionsState === 'loading') return <DropdownMenuItem disabled>Loading…</DropdownMenuItem>
  if (sessionsState === 'failed') {
    return (
      <>
        <p role="alert" className="px-2.5 py-1.5 text-table text-destructive-strong">
          Your chats could not be read.
        </p>
        <DropdownMenuItem onSelect={staying(readSessions)}>Try again</DropdownMenuItem>
      </>
    )
  }
  if (sessions.length === 0) return <DropdownMenuItem disabled>No saved chats yet</DropdownMenuItem>
  return sessions.map((one) => (
    <div key={one.id} role="none" className="flex items-center">
      <DropdownMenuItem onSelect={() => chat.openSession(one.id)} className="min-w-0 flex-1">
        <span className="grid min-w-0">
          <span className="truncate text-body font-medium text-heading">{one.title}</span>
          <span className="text-small text-muted-text">{usedLast(one)}</span>
        </span>
      </DropdownMenuItem>
      <DropdownMenuItem
        aria-label={`Delete ${one.title}`}
        title={`Delete ${one.title}`}
        disabled={isDeletionResting}
        onSelect={staying(() => deleteSession(one.id))}
        className="w-auto shrink-0"
      >
        <Trash2 aria-hidden />
      </DropdownMenuItem>
    </div>
  ))
}
