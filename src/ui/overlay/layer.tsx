import { Slot } from 'radix-ui'
import {
  type ComponentPropsWithRef,
  createContext,
  type KeyboardEvent as ReactKeyboardEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useReducer,
  useRef,
  useState,
} from 'react'
import { useClosedByBack } from './closed-by-back'
import { useFocusReturn } from './focus-return'
import { fetchParts, parts, tellUnopened } from './parts'

interface LayerState {
  /** False until somebody has reached for it and its parts have come. */
  isReady: boolean
  open: boolean
  setOpen: (open: boolean) => void
  reach: () => void
  modal?: boolean
  trigger: RefObject<HTMLElement | null>
  /** Of the content. */
  id: string
  giveFocusBack: () => boolean
}

const LayerContext = createContext<LayerState | null>(null)

export function useLayer() {
  const layer = use(LayerContext)
  if (!layer) throw new Error('What opens stands in the dialog, menu or popover that opens it')
  return layer
}

export interface LayerProps {
  open?: boolean
  defaultOpen?: boolean
  onOpenChange?: (open: boolean) => void
  modal?: boolean
  children?: ReactNode
}

/**
 * The root of everything that opens. Its button belongs to the page and never changes; its content, with all the code
 * behind it, comes when somebody reaches for it. A press that is too early counts: it opens as soon as it can.
 */
export function Layer({ open: told, defaultOpen = false, onOpenChange, modal, children }: LayerProps) {
  const [own, setOwn] = useState(defaultOpen)
  const open = told ?? own
  const [isReached, setReached] = useState(open)
  if (open && !isReached) setReached(true)
  const setOpen = (next: boolean) => {
    setOwn(next)
    onOpenChange?.(next)
  }
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  const giveUp = useEffectEvent(() => {
    if (!open) return
    tellUnopened()
    setOpen(false)
  })
  // Each press is another attempt.
  useEffect(() => {
    if (parts || !(isReached || open)) return
    let isHere = true
    fetchParts().then(
      () => isHere && drawAgain(),
      () => isHere && giveUp(),
    )
    return () => {
      isHere = false
    }
  }, [isReached, open])
  const layer = {
    isReady: isReached && parts !== undefined,
    open,
    setOpen,
    reach: () => setReached(true),
    modal,
    trigger: useRef<HTMLElement>(null),
    id: useId(),
    giveFocusBack: useFocusReturn(told),
  }
  return <LayerContext value={layer}>{children}</LayerContext>
}

interface LayerTriggerProps extends ComponentPropsWithRef<'button'> {
  opens?: 'dialog' | 'menu'
}

/** Until what was asked for shows, Escape takes that back, and so does whoever turns to something else. */
function useSecondThoughts({ open, setOpen, trigger, id }: LayerState) {
  const think = useEffectEvent((event: Event) => {
    const isElsewhere =
      event instanceof KeyboardEvent
        ? event.key === 'Escape' || event.key === 'Tab'
        : !trigger.current?.contains(event.target as Node)
    if (isElsewhere && !isShown(id)) setOpen(false)
  })
  useEffect(() => {
    if (!open) return
    const listen = (event: Event) => think(event)
    window.addEventListener('click', listen, true)
    window.addEventListener('keydown', listen, true)
    return () => {
      window.removeEventListener('click', listen, true)
      window.removeEventListener('keydown', listen, true)
    }
  }, [open])
}

/** The content may have code of its own, which comes later than the parts. */
const isShown = (id: string) => document.getElementById(id) !== null

/** Wraps the caller's own element. */
export function LayerTrigger({ opens = 'dialog', children, ...props }: LayerTriggerProps) {
  const layer = useLayer()
  const { open, setOpen, reach, trigger, id } = layer
  useSecondThoughts(layer)
  const openWithArrow = (event: ReactKeyboardEvent) => {
    if (opens !== 'menu' || event.key !== 'ArrowDown') return
    event.preventDefault()
    setOpen(true)
  }
  return (
    <Slot.Root {...props}>
      <Slot.Root
        ref={trigger}
        id={`${id}button`}
        aria-haspopup={opens}
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        data-opens={id}
        onPointerEnter={reach}
        onFocus={reach}
        // Who presses again while it is on its way doesn't want it closed, nor does a double click.
        onClick={({ detail }) => setOpen(!open || !isShown(id) || detail > 1)}
        onKeyDown={openWithArrow}
      >
        {children}
      </Slot.Root>
    </Slot.Root>
  )
}

/** Draws what has been opened. It hangs on the page's own button, wherever that stands. */
export function Opened({ as, children }: { as: 'Dialog' | 'DropdownMenu' | 'Popover'; children: ReactNode }) {
  const { isReady, open, setOpen, modal, trigger } = useLayer()
  useClosedByBack(isReady && open)
  if (!isReady) return null
  const { Root, Trigger } = parts[as]
  return (
    <Root open={open} onOpenChange={setOpen} modal={modal}>
      <Trigger asChild>
        <Borrowed from={trigger} />
      </Trigger>
      {children}
    </Root>
  )
}

/** Draws nothing: it passes an element that stands elsewhere for its own. */
function Borrowed({ from, ref }: { from: RefObject<HTMLElement | null>; ref?: Ref<HTMLElement> }) {
  useImperativeHandle(ref, () => from.current as HTMLElement)
  return null
}
