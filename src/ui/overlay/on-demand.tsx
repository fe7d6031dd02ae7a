import { Slot } from 'radix-ui'
import { type ComponentType, type ReactElement, type ReactNode, useEffect, useState } from 'react'
import { toast } from 'sonner'
import { Attempts } from '@/data/query'
import { browser } from '@/lib/browser'

export interface OverlayProps {
  open: boolean
  onOpenChange: (open: boolean) => void
}

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

type OnDemandProps<Props extends OverlayProps> = Props & { load: Load<Props>; meanwhile?: ReactNode }

/** A menu, panel or dialog whose code is fetched when it first opens. It then stays, so that it can close with its motion. */
export function OnDemand<Props extends OverlayProps>({ load, meanwhile = null, ...rest }: OnDemandProps<Props>) {
  const props = rest as unknown as Props
  const { open, onOpenChange } = props
  const [Overlay, setOverlay] = useState<ComponentType<Props>>()
  const [attempts] = useState(() => ({ count: 0 }))
  useEffect(() => {
    if (!open || Overlay) return
    let wanted = true
    load().then(
      (module) => wanted && setOverlay(() => module.default),
      () => {
        if (!wanted) return
        toast.error('This could not be opened', {
          description: 'Check your connection and try again. If Marquelo has just been updated, reload the page.',
          action: { label: 'Reload', onClick: () => browser.reload() },
        })
        onOpenChange(false)
      },
    )
    return () => {
      wanted = false
    }
  }, [load, open, Overlay, onOpenChange])
  return Overlay ? (
    <Attempts value={attempts}>
      <Overlay {...props} />
    </Attempts>
  ) : (
    meanwhile
  )
}

export interface MenuProps extends OverlayProps {
  /** The button that the menu hangs on. */
  trigger: ReactElement
}

type MenuButtonProps<Props extends MenuProps> = Omit<Props, keyof MenuProps> & {
  load: Load<Props>
  children: ReactElement
}

/** A button whose menu is fetched when somebody reaches for it. */
export function MenuButton<Props extends MenuProps>({ load, children, ...rest }: MenuButtonProps<Props>) {
  const [open, setOpen] = useState(false)
  const waiting = (
    <Slot.Root
      aria-haspopup="menu"
      aria-expanded={open}
      onPointerEnter={() => load().catch(() => {})}
      onClick={() => setOpen(true)}
    >
      {children}
    </Slot.Root>
  )
  const menu = { ...rest, open, onOpenChange: setOpen, trigger: children } as unknown as Props
  return <OnDemand {...menu} load={load} meanwhile={waiting} />
}
