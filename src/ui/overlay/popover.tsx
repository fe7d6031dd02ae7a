import { Dialog, Popover as Primitive } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { dropLatePress } from './late-press'
import { DrawerPanel, ResponsiveRoot, useDrawerForm } from './panel'

const Root = (props: ComponentPropsWithRef<typeof Primitive.Root>) =>
  useDrawerForm() ? <Dialog.Root {...props} modal /> : <Primitive.Root {...props} />

export const Popover = (props: ComponentPropsWithRef<typeof Primitive.Root>) => (
  <ResponsiveRoot>
    <Root {...props} />
  </ResponsiveRoot>
)

/** Wraps the caller's own element. */
export const PopoverTrigger = (props: ComponentPropsWithRef<typeof Primitive.Trigger>) =>
  useDrawerForm() ? <Dialog.Trigger asChild {...props} /> : <Primitive.Trigger asChild {...props} />

export function PopoverContent({
  className,
  align = 'center',
  sideOffset = 4,
  children,
  ...props
}: ComponentPropsWithRef<typeof Primitive.Content>) {
  if (useDrawerForm()) {
    return (
      <DrawerPanel hideClose height="max-h-[75dvh]" className={className}>
        <Dialog.Title className="sr-only">Options</Dialog.Title>
        {children}
      </DrawerPanel>
    )
  }
  return (
    <Primitive.Portal>
      <Primitive.Content
        align={align}
        sideOffset={sideOffset}
        collisionPadding={8}
        aria-label="Options"
        onClickCapture={dropLatePress}
        // An open dialog locks scrolling everywhere else, and this list lies outside of it.
        onWheel={(event) => event.stopPropagation()}
        onTouchMove={(event) => event.stopPropagation()}
        // A form that was opened from this list has the focus by now, and keeps it.
        onCloseAutoFocus={(event) => document.activeElement !== document.body && event.preventDefault()}
        {...props}
        className={cn(
          'z-50 w-72 rounded-card bg-card p-4 shadow-float outline-none',
          'origin-(--radix-popover-content-transform-origin) data-[state=closed]:animate-pop-out data-[state=open]:animate-pop-in',
          className,
        )}
      >
        {children}
      </Primitive.Content>
    </Primitive.Portal>
  )
}
