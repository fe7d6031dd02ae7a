import type { AssistantProgress, AssistantToolCall } from '@/data/assistant/assistant'

/** The answer under way. */
export interface AssistantLiveState {
  text: string
  tools: AssistantToolCall[]
}

export const NOTHING_YET: AssistantLiveState = { text: '', tools: [] }

/** What an event adds to the answer under way. */
export function advance(live: AssistantLiveState, event: AssistantProgress): AssistantLiveState {
  if (event.type === 'step') return { ...live, text: '' }
  if (event.type === 'delta') return { ...live, text: live.text + event.text }
  if (event.type === 'tool') return { ...live, tools: [...live.tools, { tool: event.tool, ok: null }] }
  const last = live.tools.at(-1)
  if (event.type !== 'tool_done' || !last) return live
  return { ...live, tools: [...live.tools.slice(0, -1), { ...last, ok: event.ok }] }
}
