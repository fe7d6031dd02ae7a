import { useEffect } from 'react'
import { isLeft } from '@/lib/session'

export interface LeavingWords {
  title?: string
  description?: string
  confirmLabel?: string
}

/** Asks whether the page may be left. Answers true when its user stays. */
export type AskToStay = () => Promise<boolean>

/** What was typed on this page and isn't stored yet, each with its own question if it has one. */
const unsaved = new Set<{ ask?: AskToStay }>()

/** Counts something as unsaved until the answer is called. The browser asks before it is lost with the page. */
export function holdUnsaved(ask?: AskToStay) {
  const work = { ask }
  const stay = (event: BeforeUnloadEvent) => {
    // A reload that its user wants is asked about only where every way out is.
    if (unsaved.has(work) && (ask || isLeft())) event.preventDefault()
  }
  unsaved.add(work)
  window.addEventListener('beforeunload', stay)
  return () => {
    unsaved.delete(work)
    window.removeEventListener('beforeunload', stay)
  }
}

/**
 * For what is typed on a page that people leave without a question. When its session or store ends, they are asked all the
 * same: whoever stays can sign in in another tab and save here.
 */
export function useOutlastSession(isChanged: boolean) {
  useEffect(() => (isChanged ? holdUnsaved() : undefined), [isChanged])
}

/** The question for what has none of its own. */
let askInGeneral: ((words?: LeavingWords) => Promise<boolean>) | undefined

/** Holds what goes on though its page is left, until the answer is called: it would end with the session or the store. */
export const holdRunning = (words: LeavingWords) => holdUnsaved(async () => Boolean(await askInGeneral?.(words)))

export function answerForAll(ask: typeof askInGeneral) {
  askInGeneral = ask
  return () => {
    askInGeneral = undefined
  }
}

/** Asks once about all unsaved work before the session or the store is left. Answers whether the user goes. */
export async function mayLeave() {
  // The last one is on screen; what runs behind it is not lost.
  const works = [...unsaved].reverse()
  const ask = works.find((work) => work.ask)?.ask ?? askInGeneral
  if (works.length > 0 && (await ask?.())) return false
  unsaved.clear()
  return true
}
