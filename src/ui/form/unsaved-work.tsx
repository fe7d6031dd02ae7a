import { useEffect, useState } from 'react'
import { history } from '@/lib/navigation'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'

interface UnsavedWorkProps {
  /** The page holds changes that leaving would lose. */
  when: boolean
  /** They are on their way: a success may lead elsewhere unasked. */
  sending?: boolean
  title?: string
  description?: string
  confirmLabel?: string
}

/** Another record on the same page is another place; a tab or filter in the address is not. */
const placeOf = ({ pathname, search }: { pathname: string; search: string }) =>
  `${pathname} ${new URLSearchParams(search).get('id')}`

/** Asks before a link or Back drops changes, and lets the browser ask before the tab closes or loads another shop. */
export function UnsavedWork({
  when,
  sending = false,
  title = 'Discard changes?',
  description = 'You have unsaved changes. Leaving now will discard them.',
  confirmLabel = 'Discard',
}: UnsavedWorkProps) {
  const [asked, setAsked] = useState<{ answer: (stays: boolean) => void }>()
  useEffect(() => {
    if (!when) return
    return history.block({
      enableBeforeUnload: !sending,
      blockerFn: ({ currentLocation, nextLocation }) =>
        !sending &&
        placeOf(currentLocation) !== placeOf(nextLocation) &&
        new Promise<boolean>((resolve) => setAsked({ answer: resolve })),
    })
  }, [when, sending])
  const answer = (stays: boolean) => {
    asked?.answer(stays)
    setAsked(undefined)
  }
  return (
    <ConfirmDialog
      open={asked !== undefined}
      onOpenChange={(open) => !open && answer(true)}
      title={title}
      description={description}
      confirmLabel={confirmLabel}
      onConfirm={() => answer(false)}
    />
  )
}
