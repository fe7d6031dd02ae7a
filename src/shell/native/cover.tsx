import type { LucideIcon } from 'lucide-react'
import { type ComponentPropsWithRef, type ReactNode, useLayoutEffect, useRef } from 'react'
import { createPortal } from 'react-dom'

/** Covers the whole screen, open dialogs included, and can't be left. What lies under it stays as it is. */
export function Cover({ children }: { children: ReactNode }) {
  const ref = useRef<HTMLDialogElement>(null)
  useLayoutEffect(() => {
    const cover = ref.current
    cover?.showModal()
    // Else its button would begin with the ring of a keyboard's focus.
    cover?.focus()
    return () => cover?.close()
  }, [])
  return createPortal(
    <dialog
      ref={ref}
      tabIndex={-1}
      closedby="none"
      // Older web views let a second Escape through.
      onClose={() => ref.current?.showModal()}
      // A dialog below would take this press for one beside it, and close.
      onPointerDown={(event) => event.stopPropagation()}
      className="pointer-events-auto fixed inset-0 size-full max-h-none max-w-none bg-background text-text outline-none"
    >
      {children}
    </dialog>,
    document.body,
  )
}

interface NoticeProps extends ComponentPropsWithRef<'section'> {
  icon: LucideIcon
  title: string
  text: string
}

/** Fills the cover with one thing to read and one to do. */
export const Notice = ({ icon: Icon, title, text, children, ...props }: NoticeProps) => (
  <section
    {...props}
    aria-label={title}
    className="absolute inset-0 isolate grid place-content-center justify-items-center gap-6 overflow-y-auto bg-background p-6"
  >
    <div className="grid size-16 place-items-center rounded-full bg-primary-soft text-primary-strong">
      <Icon aria-hidden className="size-7" />
    </div>
    <div className="grid max-w-80 gap-1.5 text-center">
      <h1 className="text-title-large font-semibold text-heading">{title}</h1>
      <p className="text-muted-text">{text}</p>
    </div>
    {children}
  </section>
)
