import { type ComponentType, type ReactElement, useEffect, useState } from 'react'
import { Attempts } from '@/data/query'
import { sayThatItTakesLong } from '@/lib/waiting'
import { Layer, LayerTrigger } from './layer'
import { fetchParts, tellUnopened } from './parts'

export interface OverlayProps {
  open: boolean
  onOpenChange: (open: boolean) => void
}

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

type OnDemandProps<Props extends OverlayProps> = Props & { load: Load<Props> }

/** A menu, panel or dialog whose code is fetched when it first opens. It then stays, so that it can close with its motion. */
export function OnDemand<Props extends OverlayProps>({ load, ...rest }: OnDemandProps<Props>) {
  const props = rest as unknown as Props
  const { open, onOpenChange } = props
  const [Overlay, setOverlay] = useState<ComponentType<Props>>()
  const [attempts] = useState(() => ({ count: 0 }))
  useEffect(() => {
    if (!open || Overlay) return
    let wanted = true
    const end = sayThatItTakesLong()
    // Side by side: most of what comes draws itself with these.
    Promise.all([load(), fetchParts()]).then(
      ([module]) => wanted && setOverlay(() => module.default),
      () => {
        if (!wanted) return
        tellUnopened()
        onOpenChange(false)
      },
    )
    return () => {
      wanted = false
      end()
    }
  }, [load, open, Overlay, onOpenChange])
  return (
    Overlay && (
      <Attempts value={attempts}>
        <Overlay {...props} />
      </Attempts>
    )
  )
}

type MenuButtonProps<Props extends OverlayProps> = Omit<Props, keyof OverlayProps> & {
  load: Load<Props>
  children: ReactElement
}

/** A button whose menu, or other content, is fetched when somebody reaches for it. */
export function MenuButton<Props extends OverlayProps>({ load, children, ...rest }: MenuButtonProps<Props>) {
  const [open, setOpen] = useState(false)
  const content = { ...rest, open, onOpenChange: setOpen } as unknown as Props
  return (
    <Layer open={open} onOpenChange={setOpen}>
      <LayerTrigger opens="menu" onPointerEnter={() => load().catch(() => {})}>
        {children}
      </LayerTrigger>
      <OnDemand {...content} load={load} />
    </Layer>
  )
}
