import { ChevronLeft } from 'lucide-react'
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Button } from '@/ui/base/button'
import { isClosedByBack, useClosedByBack } from '@/ui/overlay/closed-by-back'

interface EditorPanelProps {
  title: string
  hint?: string
  /** Where the panel was opened from another one. */
  back?: { label: string; onClick: () => void }
  children: ReactNode
}

/** On a phone the opener may have stood far down the page. */
const bringIntoView = (button: HTMLButtonElement | null) => {
  button?.scrollIntoView({ block: 'nearest' })
  button?.focus({ preventScroll: true })
}

/** The browser's "Back" leads to the panel before, as the button does. */
function BackOut({ onBack }: { onBack: () => void }) {
  useClosedByBack(true)
  const close = useEffectEvent((event: KeyboardEvent) => {
    // Whatever lies above this panel, such as a picker, has taken the key before.
    if (isClosedByBack() && !event.defaultPrevented) onBack()
  })
  useEffect(() => {
    const hear = (event: KeyboardEvent) => close(event)
    document.addEventListener('keydown', hear)
    return () => document.removeEventListener('keydown', hear)
  }, [])
  return null
}

/** The editing side of an `EditorFrame`. Its head stays, what it holds scrolls. Give each panel a key of its own. */
export const EditorPanel = ({ title, hint, back, children }: EditorPanelProps) => (
  <section
    aria-label={title}
    {...(back && { 'data-panel': true, 'data-state': 'open' })}
    className="flex min-h-0 min-w-0 flex-col"
  >
    {back && <BackOut onBack={back.onClick} />}
    <header className="flex items-center gap-3 pb-3">
      {back && (
        <Button
          ref={bringIntoView}
          variant="outline"
          size="icon"
          aria-label={back.label}
          onClick={back.onClick}
          className="scroll-mt-4"
        >
          <ChevronLeft aria-hidden />
        </Button>
      )}
      <div className="min-w-0">
        <h2 className="text-title-small font-semibold text-heading">{title}</h2>
        {hint && <p className="text-table text-pretty text-muted-text">{hint}</p>}
      </div>
    </header>
    {/* The room at the sides is for the focus rings. Whatever lies unseen in a form must not make the page longer. */}
    <div className="relative grid min-h-0 auto-rows-max grid-cols-1 content-start gap-2 pb-4 lg:-mx-1 lg:overflow-y-auto lg:px-1">
      {children}
    </div>
  </section>
)
