import type { Popover as Radix } from 'radix-ui'
import { type ComponentPropsWithRef, useState } from 'react'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { DialogTitle } from './dialog'
import { leaveFocus } from './focus-return'
import { isSecondPress } from './late-press'
import { Layer, LayerTrigger, Opened, useLayer } from './layer'
import { drawerFrame, Panel } from './panel'
import { parts } from './parts'

export const Popover = Layer
export const PopoverTrigger = LayerTrigger

type PopoverContentProps = ComponentPropsWithRef<typeof Radix.Content>

/**
 * Phones get a drawer instead. What is open stays as it is while the phone is turned, since the two have nothing in
 * common that could keep what was typed or begun in it.
 */
export function useIsDrawer() {
  const isMobile = useIsMobile()
  const { open } = useLayer()
  const [isDrawer, setDrawer] = useState(isMobile)
  if (!open && isDrawer !== isMobile) setDrawer(isMobile)
  return isDrawer
}

const drawer = drawerFrame({ hideClose: true, height: 'max-h-[75dvh]' })

export function PopoverContent(props: PopoverContentProps) {
  if (useIsDrawer()) {
    return (
      <Panel hideClose className={props.className} frame={drawer}>
        <DialogTitle className="sr-only">Options</DialogTitle>
        {props.children}
      </Panel>
    )
  }
  return (
    <Opened as="Popover">
      <OpenedPopover {...props} />
    </Opened>
  )
}

function OpenedPopover({ className, align = 'center', sideOffset = 4, children, ...props }: PopoverContentProps) {
  const { id } = useLayer()
  return (
    <parts.Popover.Portal>
      <parts.Popover.Content
        id={id}
        align={align}
        sideOffset={sideOffset}
        collisionPadding={8}
        aria-label="Options"
        onPointerDownOutside={(event) => isSecondPress() && event.preventDefault()}
        // An open dialog locks scrolling everywhere else, and this list lies outside of it.
        onWheel={(event) => event.stopPropagation()}
        onTouchMove={(event) => event.stopPropagation()}
        onCloseAutoFocus={leaveFocus}
        {...props}
        className={cn(
          'z-50 w-72 rounded-card bg-card p-4 shadow-float outline-none',
          'origin-(--radix-popover-content-transform-origin) data-[state=closed]:animate-pop-out data-[state=open]:animate-pop-in',
          className,
        )}
      >
        {children}
      </parts.Popover.Content>
    </parts.Popover.Portal>
  )
}
