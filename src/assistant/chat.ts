import type { QueryClient } from '@tanstack/react-query'
import {
  type AssistantAction,
  type AssistantContent,
  type AssistantConversation,
  type AssistantProgress,
  type AssistantReply,
  NO_ANSWER,
  readConversation,
  streamAssistantChat,
} from '@/data/assistant/assistant'
import { reload, WALLET } from '@/data/query'
import { errorText, isRefused } from '@/lib/api'
import { createListeners } from '@/lib/listeners'
import { keyOfStore, onSessionChange } from '@/lib/session'
import { remember } from '@/lib/storage'
import { toast } from '@/lib/toast'
import { type AssistantAttachment, readAttachment } from './attachments'
import { type AssistantLiveState, advance, NOTHING_YET } from './live-state'
import { type AssistantQueuedMessage, type Chat, contentOf, newChat, type Written } from './questions'
import { readReasoningLevel, setAssistantDraft, setAssistantOpen } from './stores'

const MOST_FILES = 4
const CONVERSATION_KEY = 'assistant.conversation'
/** The list of chats, and what the wallet paid. */
const CHANGED_BY_ANSWERS = [['assistant', 'conversations'], ['ai', 'usage'], WALLET]

interface Proposal {
  chat: Chat
  /** The place of the answer that proposes it. */
  at: number
  action: AssistantAction
}

interface ChatState {
  /** On screen. */
  chat: Chat
  /** Takes its place as soon as it is read. */
  opening: Chat | null
  asked: AssistantQueuedMessage | null
  live: AssistantLiveState
  /** What goes when the answer under way has come. */
  queue: AssistantQueuedMessage[]
  proposals: Proposal[]
  written: Written
}

/** Two texts in one field, the second on a line of its own. */
const below = (above: string, text: string) => [above, text].filter(Boolean).join('\n')

/**
 * The user's chat with the assistant. It lives outside React, as long as the page: answers come though the panel, or
 * the dashboard's frame, is gone meanwhile. One question is under way at a time.
 */
class AssistantChat {
  #state: ChatState = {
    chat: newChat(),
    opening: null,
    asked: null,
    live: NOTHING_YET,
    queue: [],
    proposals: [],
    written: { text: '', attachments: [], reading: 0 },
  }
  #listeners = createListeners()
  #hasRestored = false
  /** The last sentence that another screen wrote into the input, and what stood above it. */
  #suggested = { above: '', text: '' }
  /** The last question whose answer got lost on the way. */
  #unheard: AssistantQueuedMessage | undefined
  /** Another user has taken over the page: what comes back now is nobody's business. */
  hasEnded = false

  constructor(readonly cache: QueryClient) {}

  read = () => this.#state

  subscribe = this.#listeners.subscribe

  #set(changes: Partial<ChatState>) {
    this.#state = { ...this.#state, ...changes }
    this.#listeners.tell()
  }

  write = (changes: Partial<Written>) => this.#set({ written: { ...this.#state.written, ...changes } })

  /** Adds a sentence to the input. One that was added before and left untouched gives way to it. */
  suggest(text: string) {
    const { written } = this.#state
    const { above, text: before } = this.#suggested
    this.#suggested = { above: written.text === below(above, before) ? above : written.text, text }
    this.write({ text: below(this.#suggested.above, text) })
  }

  /** Asks in the chat on screen, or in the one that is being opened. */
  send = (text: string, attachments: AssistantAttachment[] = []) => {
    const trimmed = text.trim()
    if (!trimmed && attachments.length === 0) return
    const { queue } = this.#state
    const chat = this.#state.opening ?? this.#state.chat
    const content = contentOf(trimmed, attachments)
    const question: AssistantQueuedMessage = {
      id: this.#takeKey(chat, content),
      chat,
      content,
      reasoning: readReasoningLevel(),
      text: trimmed,
      attachments,
    }
    this.#set({ queue: [...queue, question] })
    void this.#askNext()
  }

  /** The key of a question: the old one where it is asked again, unchanged, since its answer got lost. */
  #takeKey(chat: Chat, content: AssistantContent) {
    const before = this.#unheard
    const isSame = before?.chat === chat && JSON.stringify(before.content) === JSON.stringify(content)
    if (isSame) this.#unheard = undefined
    return isSame ? before.id : crypto.randomUUID()
  }

  /** Takes files into the tray, as many as there is room for. */
  addAttachments = async (files: File[]) => {
    const { attachments, reading } = this.#state.written
    const room = MOST_FILES - attachments.length - reading
    if (room <= 0) return toast.error(`You can attach ${MOST_FILES} files at a time.`)
    const taken = files.slice(0, room)
    this.write({ reading: reading + taken.length })
    for (const file of taken) {
      const attachment = await readAttachment(file).catch((error) => {
        toast.error(error?.message || 'That file could not be read.')
      })
      const { written } = this.#state
      this.write({
        attachments: attachment ? [...written.attachments, attachment] : written.attachments,
        reading: written.reading - 1,
      })
    }
  }

  /** Sends what stands in the input. It stays there while files for it are still being read. */
  sendWritten = () => {
    const { text, attachments, reading } = this.#state.written
    if (reading > 0) return
    this.write({ text: '', attachments: [] })
    this.send(text, attachments)
  }

  cancelQueued = (question: AssistantQueuedMessage) =>
    this.#set({ queue: this.#state.queue.filter((one) => one !== question) })

  async #askNext() {
    const { asked, queue } = this.#state
    const question = queue.find((one) => !one.chat.isLoading)
    if (asked || !question) return
    const { id, chat, content, reasoning } = question
    chat.messages = [...chat.messages, { role: 'user', content }]
    this.#set({ asked: question, live: NOTHING_YET, queue: queue.filter((one) => one !== question) })
    const start = performance.now()
    try {
      const answer = await streamAssistantChat(
        { conversation_id: chat.id, content, reasoning, request_key: id },
        this.#follow,
      )
      if (this.hasEnded) return
      if (answer.usage) answer.usage.elapsed_ms ??= Math.round(performance.now() - start)
      this.#take(chat, answer)
    } catch (error) {
      if (this.hasEnded) return
      chat.messages = chat.messages.slice(0, -1)
      if (!isRefused(error)) this.#unheard = question
      // Deleted elsewhere: the next question begins the chat anew.
      else if (error.status === 404) chat.id = null
      this.#giveBack([question])
      toast.error(errorText(error, NO_ANSWER))
    }
    this.#set({ asked: null })
    this.#reload()
    void this.#askNext()
  }

  /** Also after a failure: what nobody heard may have been answered, and a chat be gone that was still listed. */
  #reload() {
    void reload(this.cache, CHANGED_BY_ANSWERS)
  }

  /** Files an answer in the chat in which it was asked for, and shows at once what it proposes. */
  #take(chat: Chat, { reply, actions, artifacts, usage, pending, conversation_id }: AssistantReply) {
    chat.id = conversation_id
    const at = chat.messages.length
    chat.messages = [...chat.messages, { role: 'assistant', content: reply, actions, artifacts, usage }]
    this.#set({ proposals: [...this.#state.proposals, ...pending.map((action) => ({ chat, at, action }))] })
    // The server may have listed it already, and it may have been opened from there.
    if (this.#state.chat.id === conversation_id) {
      this.#set({ chat })
      this.#remember(conversation_id)
    }
  }

  #frame = 0
  /** Words come faster than a slow phone can draw them: it draws once for each frame. */
  #follow = (event: AssistantProgress) => {
    this.#state.live = advance(this.#state.live, event)
    this.#frame ||= requestAnimationFrame(() => {
      this.#frame = 0
      this.#set({})
    })
  }

  /** Questions that could not be asked return to the input, below what was typed there meanwhile. */
  #giveBack(questions: AssistantQueuedMessage[]) {
    const { written } = this.#state
    this.write({
      text: questions.reduce((above, one) => below(above, one.text), written.text),
      attachments: [...written.attachments, ...questions.flatMap((one) => one.attachments)],
    })
  }

  #remember = (id: number | null) => remember(keyOfStore(CONVERSATION_KEY), id)

  #show(chat: Chat) {
    this.#set({ chat, opening: null })
    this.#remember(chat.id)
  }

  /** Leaves the chat on screen for an empty one, with all that still waited to be asked in it. */
  startNew = () => {
    const { chat, opening, queue } = this.#state
    this.#set({ queue: queue.filter((one) => one.chat !== (opening ?? chat)) })
    this.#show(newChat())
  }

  /** Opens a saved conversation. Of several that are opened quickly, the last one counts. */
  openSession = async (id: number) => {
    const { asked, queue } = this.#state
    // The server doesn't know yet what is being asked in it.
    const busy = [asked, ...queue].find((one) => one?.chat.id === id)?.chat
    if (busy && !busy.isLoading) return this.#show(busy)

    const chat: Chat = busy ?? { id, messages: [], isLoading: true }
    this.#set({ opening: chat })
    if (busy) return
    try {
      chat.messages = (await readConversation(id)).data.messages
      if (this.hasEnded) return
      chat.isLoading = false
      if (this.#state.opening === chat) this.#show(chat)
    } catch {
      if (this.hasEnded) return
      const waiting = this.#state.queue.filter((one) => one.chat === chat)
      this.#giveBack(waiting)
      this.#set({ queue: this.#state.queue.filter((one) => one.chat !== chat) })
      if (this.#state.opening === chat) {
        this.#set({ opening: null })
        this.#remember(null)
        toast.error('That chat could not be opened.')
      }
      this.#reload()
    }
    void this.#askNext()
  }

  /** Opens the chat of the last visit, unless somebody has begun to ask already. */
  restore(saved: AssistantConversation[]) {
    if (this.#hasRestored) return
    this.#hasRestored = true
    const { chat, opening, asked } = this.#state
    const id = Number(localStorage.getItem(keyOfStore(CONVERSATION_KEY)))
    if (chat.messages.length > 0 || opening || asked) return
    if (saved.some((one) => one.id === id)) void this.openSession(id)
  }

  /** A conversation was deleted. What still waited to be asked in it begins a new one. */
  forget(id: number) {
    const { chat, opening, queue, proposals } = this.#state
    const fresh = newChat()
    this.#set({
      queue: queue.map((one) => (one.chat.id === id ? { ...one, chat: fresh } : one)),
      proposals: proposals.filter((one) => one.chat.id !== id),
      opening: opening?.id === id ? null : opening,
    })
    if (chat.id === id) this.#show(fresh)
  }

  /** A proposed action was confirmed or discarded. The chat says so below it, as the server keeps it. */
  settle = (id: string, outcome: string) => {
    const settled = this.#state.proposals.find((one) => one.action.id === id)
    if (!settled) return
    const { chat, at } = settled
    chat.messages = chat.messages.map((message, place) =>
      place === at ? { ...message, content: `${message.content}\n\n${outcome}` } : message,
    )
    this.#set({ proposals: this.#state.proposals.filter((one) => one !== settled) })
  }
}

let current: AssistantChat | undefined

/** The one chat of this page. It ends when another user signs in; another shop loads the page anew. */
export function chatOf(cache: QueryClient) {
  if (current?.cache !== cache) current = new AssistantChat(cache)
  return current
}

onSessionChange(() => {
  if (current) current.hasEnded = true
  current = undefined
  setAssistantOpen(false)
  setAssistantDraft('')
})
