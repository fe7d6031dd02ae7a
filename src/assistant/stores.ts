import { useSyncExternalStore } from 'react'
import type { ReasoningLevel } from '@/data/assistant/assistant'
import { createListeners } from '@/lib/listeners'
import { remember } from '@/lib/storage'

// What any screen may use before the assistant's own code has arrived.

function createStore<Value>(read: () => Value, write: (value: Value) => void) {
  const { subscribe, tell } = createListeners()
  const set = (value: Value) => {
    if (value === read()) return
    write(value)
    tell()
  }
  return [() => useSyncExternalStore(subscribe, read, read), set] as const
}

let isOpen = false
export const [useAssistantOpen, setAssistantOpen] = createStore(
  () => isOpen,
  (open: boolean) => {
    isOpen = open
  },
)

let draft = ''
/** A sentence for the assistant's input. The panel takes it out, so the same one can be set again. */
export const [useAssistantDraft, setAssistantDraft] = createStore(
  () => draft,
  (text: string) => {
    draft = text
  },
)

const LEVEL_KEY = 'assistant.reasoning'

export function readReasoningLevel() {
  const level = localStorage.getItem(LEVEL_KEY)
  return level && /^(none|low|medium|high)$/.test(level) ? (level as ReasoningLevel) : undefined
}

/** How much the assistant thinks, as chosen on this device. */
export const [useReasoningLevel, setReasoningLevel] = createStore(readReasoningLevel, (level) =>
  remember(LEVEL_KEY, level ?? null),
)
