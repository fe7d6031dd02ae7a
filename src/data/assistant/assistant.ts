import { useQuery } from '@tanstack/react-query'
import { type List, type One, useChange } from '@/data/query'
import { ApiError, apiUrl, get, post, remove, sessionHeaders } from '@/lib/api'
import { readServerEvents } from '@/lib/server-events'
import { endWhenSilent, patienceFor } from '@/lib/silence'

export type ReasoningLevel = 'none' | 'low' | 'medium' | 'high'

/** A part of a question: text, a picture or a PDF, the last two as data addresses. */
export type AssistantContentPart =
  | { type: 'text'; text: string }
  | { type: 'image_url'; image_url: { url: string } }
  | { type: 'file'; file: { filename: string; file_data: string } }

export type AssistantContent = string | AssistantContentPart[]

/** A tool that the assistant used; null while it is still at work. */
export interface AssistantToolCall {
  tool: string
  ok: boolean | null
}

/** A table that came with an answer. */
export interface AssistantArtifact {
  title: string
  columns: string[]
  rows: Record<string, unknown>[]
  summary?: Record<string, unknown>
}

type Price = number | string | null

/** What an answer cost, in taka. */
export interface AnswerCost {
  prompt_tokens: number
  completion_tokens: number
  input_cost: Price
  output_cost: Price
  cost: Price
  discount?: Price
  /** False when the wallet was too short to pay for it. */
  charged: boolean
  steps: number
  elapsed_ms?: number
}

export interface AssistantMessage {
  role: 'user' | 'assistant'
  content: AssistantContent
  actions?: AssistantToolCall[]
  artifacts?: AssistantArtifact[]
  usage?: AnswerCost | null
}

export interface ActionTable {
  columns: string[]
  rows: Record<string, unknown>[]
  /** Columns that can be corrected, with the field under which a correction is sent. */
  editable?: Record<string, string>
  /** The server's number of each row. */
  indexes?: number[]
}

/** A change that the assistant has prepared. Nothing happens before the user confirms it. */
export interface AssistantAction {
  id: string
  tool: string
  preview: {
    title: string
    summary?: string
    warnings?: string[]
    fields?: { label: string; value: string }[]
    table?: ActionTable
  }
}

/** The rows that are carried out, each with what was corrected in it. */
export interface ConfirmedRow {
  index: number
  cells: Record<string, string>
}

export interface AssistantReply {
  reply: string
  actions: AssistantToolCall[]
  artifacts: AssistantArtifact[]
  usage: AnswerCost | null
  pending: AssistantAction[]
  conversation_id: number
}

export interface AssistantConversation {
  id: number
  title: string
  message_count: number
  last_message_at: string | null
}

/** What an answer under way tells of itself. */
export type AssistantProgress =
  | { type: 'step' }
  | { type: 'delta'; text: string }
  | { type: 'tool'; tool: string }
  | { type: 'tool_done'; ok: boolean }

export type AssistantStreamEvent =
  AssistantProgress | { type: 'error'; message: string } | { type: 'done'; data: AssistantReply }

export interface AssistantQuestion {
  conversation_id: number | null
  content: AssistantContent
  /** Without one the server decides. */
  reasoning?: ReasoningLevel
  /** Asked again with the same one, since the answer got lost, a question is answered and paid once. */
  request_key?: string
}

export const NO_ANSWER = 'The assistant could not respond.'

/** Asks, tells the answer's progress while it comes, and answers the whole. A refusal here never ends the session. */
export async function streamAssistantChat(question: AssistantQuestion, onProgress: (event: AssistantProgress) => void) {
  const body = JSON.stringify(question)
  return endWhenSilent(patienceFor(body.length), async (signal, heard) => {
    const response = await fetch(apiUrl('/v1/ai/chat/stream'), {
      method: 'POST',
      headers: { Accept: 'text/event-stream', 'Content-Type': 'application/json', ...sessionHeaders() },
      body,
      signal,
    })
    const refuse = (message?: string) => new ApiError(response.status, message || NO_ANSWER)
    if (!response.ok) throw refuse((await response.json().catch(() => null))?.message)

    let reply: AssistantReply | undefined
    for await (const event of readServerEvents<AssistantStreamEvent>(response, heard)) {
      if (event.type === 'error') throw refuse(event.message)
      if (event.type === 'done') reply = event.data
      else onProgress(event)
    }
    if (!reply) throw refuse('The assistant did not finish that answer.')
    return reply
  })
}

const CONVERSATIONS = ['assistant', 'conversations']

export const useConversations = () =>
  useQuery({
    queryKey: CONVERSATIONS,
    queryFn: () => get<List<AssistantConversation>>('/v1/ai/conversations'),
    staleTime: 300_000,
  })

/** The chat waits for these calls, and the whole dashboard for a decision: one that hangs counts as lost. */
const soon = () => AbortSignal.timeout(60_000)

export const readConversation = (id: number) =>
  get<One<{ id: number; messages: AssistantMessage[] }>>(`/v1/ai/conversations/${id}`, soon())

export const useDeleteConversation = () =>
  useChange((id: number) => remove(`/v1/ai/conversations/${id}`), [CONVERSATIONS])

interface Decision {
  id: string
  conversation_id: number | null
}

const actionPath = (id: string) => `/v1/ai/actions/${encodeURIComponent(id)}`

export const useConfirmAction = () =>
  useChange(({ id, ...body }: Decision & { rows?: ConfirmedRow[] }, key) =>
    post<One<{ ok: boolean; error?: string }>>(`${actionPath(id)}/confirm`, { ...body, request_key: key }, soon()),
  )

export const useDiscardAction = () =>
  useChange(({ id, conversation_id }: Decision) => remove(actionPath(id), { conversation_id }, soon()))
