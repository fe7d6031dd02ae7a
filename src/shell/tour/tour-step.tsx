import { Slot } from 'radix-ui'
import { type ReactElement, useEffect, useState } from 'react'
import { OnDemand } from '@/ui/overlay/on-demand'
import { type TourStepId, useTour } from './tour'

const loadHighlight = () => import('./tour-highlight')
/** Only a step of the tour takes it away. */
const stay = () => {}

/** Marks its one child as the anchor of a step, and points at it when its turn has come. */
export function TourStep({ id, children }: { id: TourStepId; children: ReactElement }) {
  const { isCurrent, registerAnchor } = useTour()
  const current = isCurrent(id)
  const [element, setElement] = useState<HTMLElement | null>(null)
  const [visible, setVisible] = useState(false)

  // The same entry stands in the sidebar and in the phone's bar: only the one that is displayed counts.
  useEffect(() => {
    if (!current || !element) return
    const look = () => setVisible(element.getClientRects().length > 0)
    const observer = new ResizeObserver(look)
    observer.observe(element)
    look()
    return () => {
      observer.disconnect()
      setVisible(false)
    }
  }, [current, element])
  useEffect(() => {
    if (visible) return registerAnchor(id)
  }, [visible, id, registerAnchor])

  return (
    <>
      <Slot.Root ref={setElement}>{children}</Slot.Root>
      {visible && element && <OnDemand load={loadHighlight} open onOpenChange={stay} anchor={element} />}
    </>
  )
}
