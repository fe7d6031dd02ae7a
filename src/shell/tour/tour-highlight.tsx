import { Popover } from 'radix-ui'
import { useEffect } from 'react'
import { createPortal } from 'react-dom'
import { useFormatConfig } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useTour } from './tour'
import { TourSpotlight } from './tour-spotlight'
import { TourStepCard } from './tour-step-card'
import { tc } from './tour-texts'

/** Points at the anchor of the current step, and explains it beside it. */
export default function TourHighlight({ anchor }: OverlayProps & { anchor: HTMLElement }) {
  useFormatConfig()
  const isMobile = useIsMobile()
  const id = useTour().step?.id ?? ''
  useEffect(() => {
    const behavior = matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth'
    anchor.scrollIntoView({ block: 'center', behavior })
  }, [anchor])
  return (
    <>
      {createPortal(<TourSpotlight anchor={anchor} />, document.body)}
      {isMobile ? (
        createPortal(<PhoneCard />, document.body)
      ) : (
        <Popover.Root open>
          <Popover.Anchor virtualRef={{ current: anchor }} />
          <Popover.Portal>
            <Popover.Content
              side={id.startsWith('nav.') ? 'right' : 'bottom'}
              sideOffset={14}
              aria-label={tc('ui.title')}
              collisionPadding={16}
              onOpenAutoFocus={(event) => event.preventDefault()}
              onInteractOutside={(event) => event.preventDefault()}
              onEscapeKeyDown={(event) => event.preventDefault()}
              className="z-50 w-80 rounded-card bg-card shadow-float data-[state=open]:animate-pop-in"
            >
              <TourStepCard />
              <Popover.Arrow className="fill-card" width={14} height={7} />
            </Popover.Content>
          </Popover.Portal>
        </Popover.Root>
      )}
    </>
  )
}

/** Stands above the phone's bar, whatever it explains. */
const PhoneCard = () => (
  <div className="fixed inset-x-3 bottom-[calc(5.75rem+env(safe-area-inset-bottom))] z-50 animate-drawer-in rounded-card bg-card shadow-float">
    <TourStepCard />
  </div>
)
