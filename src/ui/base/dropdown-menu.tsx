import type { DropdownMenu as Radix } from 'radix-ui'
import type { ComponentPropsWithRef, MouseEventHandler } from 'react'
import { cn } from '@/ui/cn'
import { leaveFocus } from '@/ui/overlay/focus-return'
import { isSecondPress } from '@/ui/overlay/late-press'
import { Layer, LayerTrigger, Opened, useLayer } from '@/ui/overlay/layer'
import { parts } from '@/ui/overlay/parts'

export const DropdownMenu = Layer
export const DropdownMenuTrigger = (props: ComponentPropsWithRef<'button'>) => <LayerTrigger opens="menu" {...props} />

type ContentProps = ComponentPropsWithRef<typeof Radix.Content>

export const DropdownMenuContent = (props: ContentProps) => (
  <Opened as="DropdownMenu">
    <OpenedMenu {...props} />
  </Opened>
)

function OpenedMenu({ className, ...props }: ContentProps) {
  const { id, trigger } = useLayer()
  return (
    <>
      {/* Covers the page, where nothing can be pressed or reached while the menu is open. */}
      <parts.DropdownMenu.Portal>
        <div className="pointer-events-auto fixed inset-0 z-50" />
      </parts.DropdownMenu.Portal>
      <parts.DropdownMenu.Portal>
        <parts.DropdownMenu.Content
          id={id}
          aria-labelledby={trigger.current?.id}
          align="end"
          sideOffset={4}
          collisionPadding={8}
          onCloseAutoFocus={leaveFocus}
          onPointerDownOutside={(event) => isSecondPress() && event.preventDefault()}
          {...props}
          className={cn(
            'z-50 max-h-(--radix-dropdown-menu-content-available-height) min-w-44 overflow-y-auto rounded-card bg-card p-1 shadow-float',
            'origin-(--radix-dropdown-menu-content-transform-origin) data-[state=closed]:animate-pop-out data-[state=open]:animate-pop-in',
            className,
          )}
        />
      </parts.DropdownMenu.Portal>
    </>
  )
}

interface ItemProps extends Omit<ComponentPropsWithRef<typeof Radix.Item>, 'onClick'> {
  variant?: 'default' | 'destructive'
  onClick?: MouseEventHandler<HTMLDivElement>
}

export const menuItemClass = cn(
  'flex min-h-control w-full items-center gap-2.5 rounded-small px-2.5 py-1.5 text-start text-table outline-none select-none md:min-h-8',
  '[&_svg]:size-4 [&_svg]:shrink-0',
)

export const DropdownMenuItem = ({ variant = 'default', className, ...props }: ItemProps) => (
  <parts.DropdownMenu.Item
    {...props}
    className={cn(
      menuItemClass,
      'cursor-pointer data-disabled:cursor-not-allowed data-disabled:opacity-50 data-highlighted:bg-muted data-highlighted:text-heading',
      variant === 'destructive'
        ? 'text-destructive data-highlighted:bg-destructive-soft data-highlighted:text-destructive-strong'
        : '[&_svg]:text-muted-text',
      className,
    )}
  />
)

export const DropdownMenuLabel = ({ className, ...props }: ComponentPropsWithRef<typeof Radix.Label>) => (
  <parts.DropdownMenu.Label {...props} className={cn('px-2.5 py-1.5 text-small text-muted-text', className)} />
)

export const DropdownMenuSeparator = ({ className, ...props }: ComponentPropsWithRef<typeof Radix.Separator>) => (
  <parts.DropdownMenu.Separator {...props} className={cn('mx-1 my-1 h-px bg-border', className)} />
)
