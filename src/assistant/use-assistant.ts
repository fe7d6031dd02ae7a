import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef, useSyncExternalStore } from 'react'
import {
  type ConfirmedRow,
  useConfirmAction,
  useConversations,
  useDeleteConversation,
  useDiscardAction,
} from '@/data/assistant/assistant'
import { isUnsent, tellFailure } from '@/data/lost-answer'
import { errorText, isRefused } from '@/lib/api'
import { toast } from '@/lib/toast'
import { chatOf } from './chat'
import { useAssistantOpen } from './stores'

/** What the user has decided about a proposed action; rows only where they can be left out or corrected. */
export interface Confirmation {
  id: string
  rows?: ConfirmedRow[]
}

/** The page's chat, as its panel shows and steers it. */
export function useAssistant() {
  const cache = useQueryClient()
  const chat = chatOf(cache)
  const state = useSyncExternalStore(chat.subscribe, chat.read)
  const conversations = useConversations()
  const deletion = useDeleteConversation()
  const confirmation = useConfirmAction()
  const discarding = useDiscardAction()

  const isOpen = useAssistantOpen()
  const saved = conversations.data?.data
  useEffect(() => {
    if (isOpen && saved) chat.restore(saved)
  }, [isOpen, saved, chat])

  const { asked, opening, proposals } = state
  const current = opening ?? state.chat
  const chatOfAction = (id: string) => proposals.find((one) => one.action.id === id)?.chat.id ?? null

  /** The proposal whose confirmation got no answer: whoever then gives it up may have it all the same. */
  const unheard = useRef<string>(undefined)

  const confirm = async ({ id, rows }: Confirmation) => {
    const failed = 'That action could not be confirmed.'
    try {
      const { data } = await confirmation.mutateAsync({ id, conversation_id: chatOfAction(id), rows })
      const outcome = data.ok ? 'Done.' : data.error || 'That did not work.'
      toast[data.ok ? 'success' : 'error'](outcome)
      if (data.ok) void cache.invalidateQueries()
      chat.settle(id, outcome)
    } catch (error) {
      tellFailure(error, failed)
      if (isRefused(error)) return chat.settle(id, errorText(error, failed))
      if (!isUnsent(error)) unheard.current = id
      void cache.invalidateQueries()
    }
  }

  const discard = async (id: string) => {
    await discarding.mutateAsync({ id, conversation_id: chatOfAction(id) }).catch(() => {})
    const isUnheard = unheard.current === id
    chat.settle(
      id,
      isUnheard ? 'This may have been done. Check before you ask again.' : 'Cancelled. Nothing was changed.',
    )
  }

  return {
    chat,
    conversationId: state.chat.id,
    messages: state.chat.messages,
    live: asked?.chat === current ? state.live : null,
    sessions: saved ?? [],
    // Read here, so that the panel learns when it changes.
    sessionsState: saved ? 'read' : conversations.isError ? 'failed' : 'loading',
    readSessions: conversations.refetch,
    pending: proposals[0]?.action ?? null,
    queued: state.queue.filter((one) => one.chat === current),
    written: state.written,
    deleteSession: (id: number) => deletion.mutate(id, { onSuccess: () => chat.forget(id) }),
    /** The next chat has just come under the pointer. */
    isDeletionResting: deletion.isResting,
    confirm,
    discard,
    isPending: asked !== null,
    isLoadingSession: opening !== null,
    isSettling: confirmation.isPending || discarding.isPending,
  }
}

export type Assistant = ReturnType<typeof useAssistant>
