import type { AssistantContent, AssistantMessage, ReasoningLevel } from '@/data/assistant/assistant'
import type { AssistantAttachment } from './attachments'

/** One conversation. It is compared by itself, since a new one has no id before its first answer. */
export interface Chat {
  id: number | null
  messages: AssistantMessage[]
  isLoading?: boolean
}

/** What stands in the input field. */
export interface Written {
  text: string
  attachments: AssistantAttachment[]
  /** How many chosen files are still being read. */
  reading: number
}

export interface AssistantQueuedMessage extends Omit<Written, 'reading'> {
  id: string
  /** The chat in which it was asked, whatever is on screen by the time it goes. */
  chat: Chat
  content: AssistantContent
  reasoning?: ReasoningLevel
}

export const newChat = (): Chat => ({ id: null, messages: [] })

export function contentOf(text: string, attachments: AssistantAttachment[]): AssistantContent {
  if (attachments.length === 0) return text
  return [...(text ? [{ type: 'text' as const, text }] : []), ...attachments.map((one) => one.part)]
}

/** How a waiting question is listed. */
export function labelOf({ content }: AssistantQueuedMessage) {
  if (typeof content === 'string') return content
  return content.find((part) => part.type === 'text')?.text ?? 'Attachment'
}
