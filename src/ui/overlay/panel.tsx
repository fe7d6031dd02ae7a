import { X } from 'lucide-react'
import type { Dialog as Radix } from 'radix-ui'
import { type ComponentPropsWithRef, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { cn } from '@/ui/cn'
import { GrabBar } from './grab-bar'
import './keyboard-room'
import { Opened, useLayer } from './layer'
import { standOpen } from './open-panels'
import { parts } from './parts'
import { tabBack } from './tab-back'

export interface PanelProps extends ComponentPropsWithRef<typeof Radix.Content> {
  hideClose?: boolean
}

export interface Frame {
  /** Classes of the panel itself: where it stands and how it moves. */
  panel: string
  overlay: string
  /** Classes of the column in which the children scroll. */
  column: string
  /** What lies on the panel beside the column. */
  extra?: ReactNode
  /** Where the focus goes, unless the caller says so. */
  onOpenAutoFocus?: (event: Event) => void
}

/** Gives the focus to the panel itself, not to the first thing in it. */
export function focusPanel(event: Event) {
  event.preventDefault()
  ;(event.currentTarget as HTMLElement | null)?.focus({ preventScroll: true })
}

/**
 * The one modal panel behind dialogs, sheets and drawers: an overlay, a frame that stays, and a column that scrolls
 * in it. The caller's classes reach the frame (its width) and the column (its inner spacing). A phone that is turned
 * changes the frame alone: what is in the column keeps its focus, and all that was typed.
 */
export const Panel = (props: PanelProps & { frame: Frame }) => (
  <Opened as="Dialog">
    <OpenedPanel {...props} />
  </Opened>
)

/** In another frame, what has the focus may lie elsewhere: a turned phone shows half the height. */
function useKeepInView(id: string, frame: Frame) {
  const drawn = useRef(frame.panel)
  useLayoutEffect(() => {
    if (drawn.current === frame.panel) return
    drawn.current = frame.panel
    const focused = document.activeElement
    if (document.getElementById(id)?.contains(focused)) focused?.scrollIntoView({ block: 'center' })
  }, [id, frame.panel])
}

function OpenedPanel({ frame, hideClose, className, children, ...props }: PanelProps & { frame: Frame }) {
  const { id, giveFocusBack } = useLayer()
  useKeepInView(id, frame)
  const [openedAt] = useState(() => performance.now())
  return (
    <parts.Dialog.Portal>
      <parts.Dialog.Overlay
        className={cn(
          'fixed inset-0 z-50 data-[state=closed]:animate-fade-out data-[state=open]:animate-fade-in',
          frame.overlay,
        )}
      />
      <parts.Dialog.Content
        id={id}
        data-panel=""
        onCloseAutoFocus={(event) => giveFocusBack() && event.preventDefault()}
        onKeyDown={tabBack}
        // A press so soon was meant for the page: the panel may have come by itself, as after a scan.
        onPointerDownOutside={(event) =>
          event.detail.originalEvent.timeStamp - openedAt < 500 && event.preventDefault()
        }
        {...props}
        onOpenAutoFocus={props.onOpenAutoFocus ?? frame.onOpenAutoFocus}
        className={cn(
          'fixed z-50 flex flex-col overflow-hidden bg-card p-0! shadow-float outline-none',
          frame.panel,
          className,
        )}
      >
        <div
          ref={beginColumn}
          className={cn(
            'flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain rounded-[inherit] focus-visible:-outline-offset-2',
            // A field that takes the focus comes out from behind what is pinned above and below.
            'scroll-pt-22 scroll-pb-20 flat:scroll-p-0',
            frame.column,
            className,
            'w-full! max-w-none!',
          )}
        >
          {children}
        </div>
        {!hideClose && <CloseButton />}
        {frame.extra}
      </parts.Dialog.Content>
    </parts.Dialog.Portal>
  )
}

function beginColumn(column: HTMLElement | null) {
  if (!column) return
  // One that holds nothing but text takes the focus itself: the arrow keys scroll only what has it.
  if (!column.querySelector(':is(button, input, select, textarea):enabled, a[href]')) column.tabIndex = 0
  return standOpen(column.parentElement as HTMLElement)
}

const CloseButton = () => (
  <parts.Dialog.Close className="absolute top-3 right-3 z-20 grid size-10 place-items-center rounded-full bg-brand text-brand-foreground md:top-4 md:right-4 md:size-7">
    <X aria-hidden className="size-4" strokeWidth={2.25} />
    <span className="sr-only">Close</span>
  </parts.Dialog.Close>
)

interface DrawerOptions {
  hideClose?: boolean
  height?: string
  blur?: boolean
}

/** The bottom drawer: what every overlay becomes on a phone. */
export const drawerFrame = ({ hideClose, height = 'max-h-[88dvh]', blur = true }: DrawerOptions = {}): Frame => ({
  overlay: cn('bg-overlay', blur && 'backdrop-blur-[2px]'),
  panel: cn(
    'inset-x-0 bottom-0 w-full! max-w-none! rounded-t-[1rem] pb-[max(env(safe-area-inset-bottom),var(--keyboard,0px))]!',
    'data-[state=closed]:animate-drawer-out data-[state=open]:animate-drawer-in',
    height,
  ),
  column: cn('gap-4 p-4 [--pad:1rem]', hideClose ? 'pt-4 [--top:1rem]' : 'pt-8 [--top:2rem]'),
  extra: <GrabBar />,
  // A field that takes the focus by itself would open the keyboard over half of the drawer.
  onOpenAutoFocus: focusPanel,
})
