import type { Command as Cmdk } from 'cmdk'
import { Search } from 'lucide-react'
import { type ComponentPropsWithRef, type ReactNode, useEffect, useRef, useState } from 'react'
import { holds } from '@/lib/search-match'
import { menuItemClass } from '@/ui/base/dropdown-menu'
import { cn } from '@/ui/cn'
import { parts } from '@/ui/overlay/parts'

const look = 'flex min-h-0 flex-col overflow-hidden outline-none'

type CommandProps = ComponentPropsWithRef<typeof Cmdk>

/** A searchable list: typed text filters the entries, the arrow keys move, Enter chooses. */
export const Command = ({ className, ...props }: CommandProps) => (
  <parts.Command
    filter={(value, typed, keywords) => Number(holds(keywords?.length ? keywords.join(' ') : value, typed))}
    {...props}
    className={cn(look, className)}
  />
)

interface GuidedCommandProps extends CommandProps {
  value: string
  onValueChange: (value: string) => void
}

/**
 * A list whose owner finds the entries, and says which is highlighted. It is told where the user moves, and only that:
 * by itself the list would go to its first entry whenever the others change.
 */
export function GuidedCommand({ value, onValueChange, onKeyDown, className, ...props }: GuidedCommandProps) {
  const isMoving = useRef(false)
  const [strayed, setStrayed] = useState(false)
  const list = useRef<HTMLDivElement>(null)
  // The list tells a screen reader only of entries to which its user has moved himself.
  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const current = list.current?.querySelector('[cmdk-item][aria-selected=true]')
      list.current?.querySelector('[cmdk-input]')?.setAttribute('aria-activedescendant', current?.id ?? '')
    })
    return () => cancelAnimationFrame(frame)
  })
  const setMoving = (moving: boolean) => {
    isMoving.current = moving
  }
  return (
    <parts.Command
      {...props}
      ref={list}
      shouldFilter={false}
      // Blanks don't count, but the list only looks at a value that has changed.
      value={strayed ? `${value} ` : value}
      onValueChange={(next) => {
        if (isMoving.current) onValueChange(next)
        else setStrayed(!strayed)
      }}
      onPointerMoveCapture={() => setMoving(true)}
      onPointerMove={() => setMoving(false)}
      onKeyDown={(event) => {
        onKeyDown?.(event)
        // The list follows the key as soon as this has returned.
        setMoving(true)
        queueMicrotask(() => setMoving(false))
      }}
      className={cn(look, className)}
    />
  )
}

interface CommandInputProps extends ComponentPropsWithRef<typeof Cmdk.Input> {
  icon?: ReactNode
  trailing?: ReactNode
}

export const CommandInput = ({ icon, trailing, className, ...props }: CommandInputProps) => (
  <div className="flex h-10 shrink-0 items-center gap-2 border-b px-3 text-muted-text [&_svg]:size-4 [&_svg]:shrink-0">
    {icon ?? <Search aria-hidden />}
    <parts.Command.Input
      {...props}
      className={cn(
        'h-full min-w-0 flex-1 bg-transparent text-heading outline-none focus-visible:outline-none',
        className,
      )}
    />
    {trailing}
  </div>
)

export const CommandList = ({ className, ...props }: ComponentPropsWithRef<typeof Cmdk.List>) => (
  <parts.Command.List
    {...props}
    className={cn('max-h-64 scroll-py-1 overflow-y-auto overscroll-contain p-1', className)}
  />
)

export const CommandEmpty = ({ className, ...props }: ComponentPropsWithRef<typeof Cmdk.Empty>) => (
  <parts.Command.Empty {...props} className={cn('px-3 py-6 text-center text-table text-muted-text', className)} />
)

export const CommandGroup = ({ className, ...props }: ComponentPropsWithRef<typeof Cmdk.Group>) => (
  <parts.Command.Group
    {...props}
    className={cn(
      '**:[[cmdk-group-heading]]:px-2.5 **:[[cmdk-group-heading]]:py-1.5 **:[[cmdk-group-heading]]:text-small **:[[cmdk-group-heading]]:text-muted-text',
      className,
    )}
  />
)

export const CommandItem = ({ className, ...props }: ComponentPropsWithRef<typeof Cmdk.Item>) => (
  <parts.Command.Item
    {...props}
    className={cn(
      menuItemClass,
      'cursor-pointer md:min-h-9',
      'data-[disabled=true]:cursor-not-allowed data-[disabled=true]:opacity-50 data-[selected=true]:bg-muted data-[selected=true]:text-heading',
      className,
    )}
  />
)
