import { useEffect, useState } from 'react'
import { history } from '@/lib/navigation'
import { isForPanel, useLeaving } from '@/ui/overlay/closed-by-back'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { type AskToStay, answerForAll, holdUnsaved, type LeavingWords } from './outlast-session'

/** The question, and what shows it. */
function useQuestion({
  title = 'Discard changes?',
  description = 'You have unsaved changes. Leaving now will discard them.',
  confirmLabel = 'Discard',
}: LeavingWords) {
  const [asked, setAsked] = useState<{ answer: (stays: boolean) => void }>()
  const [ask] = useState<AskToStay>(() => () => new Promise((resolve) => setAsked({ answer: resolve })))
  const answer = (stays: boolean) => {
    asked?.answer(stays)
    setAsked(undefined)
  }
  const question = (
    <ConfirmDialog
      open={asked !== undefined}
      onOpenChange={(open) => !open && answer(true)}
      title={title}
      description={description}
      confirmLabel={confirmLabel}
      onConfirm={() => answer(false)}
    />
  )
  return { ask, question, isAsked: asked !== undefined }
}

interface UnsavedWorkProps extends LeavingWords {
  /** The page holds changes that leaving would lose. */
  when: boolean
  /** They are on their way: a success may lead elsewhere unasked. */
  sending?: boolean
}

/** Another record on the same page is another place; a tab or filter in the address is not. */
const placeOf = ({ pathname, search }: { pathname: string; search: string }) =>
  `${pathname} ${new URLSearchParams(search).get('id')}`

/** Asks before any way out drops changes: a link, Back, "Sign out", another store; the browser asks before the tab closes. */
export function UnsavedWork({ when, sending = false, ...words }: UnsavedWorkProps) {
  const { ask, question, isAsked } = useQuestion(words)
  useLeaving(isAsked)
  const asks = when && !sending
  useEffect(() => {
    if (!asks) return
    const letGo = holdUnsaved(ask)
    const here = placeOf(history.location)
    // Once the next page is on its way, this one is stored, or its user has agreed to lose it.
    const unfollow = history.subscribe(({ location }) => placeOf(location) !== here && letGo())
    const unblock = history.block({
      enableBeforeUnload: false,
      blockerFn: ({ action, currentLocation, nextLocation }) =>
        !isForPanel(action) && placeOf(currentLocation) !== placeOf(nextLocation) && ask(),
    })
    return () => {
      unfollow()
      letGo()
      unblock()
    }
  }, [asks, ask])
  return question
}

/** Asks for all pages that can be left without a question, before "Sign out" or another store drops what was typed there. */
export function QuestionForAll() {
  const [words, setWords] = useState<LeavingWords>({})
  const { ask, question } = useQuestion(words)
  useEffect(
    () =>
      answerForAll((about = {}) => {
        setWords(about)
        return ask()
      }),
    [ask],
  )
  return question
}
