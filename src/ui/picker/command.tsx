import { Command as Primitive } from 'cmdk'
import { Search } from 'lucide-react'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { menuItemClass } from '@/ui/base/dropdown-menu'
import { cn } from '@/ui/cn'

/** A searchable list: typed text filters and ranks the entries, the arrow keys move, Enter chooses. */
export const Command = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive>) => (
  <Primitive {...props} className={cn('flex min-h-0 flex-col overflow-hidden outline-none', className)} />
)

interface CommandInputProps extends ComponentPropsWithRef<typeof Primitive.Input> {
  icon?: ReactNode
  trailing?: ReactNode
}

export const CommandInput = ({ icon, trailing, className, ...props }: CommandInputProps) => (
  <div className="flex h-10 shrink-0 items-center gap-2 border-b px-3 text-muted-text [&_svg]:size-4 [&_svg]:shrink-0">
    {icon ?? <Search aria-hidden />}
    <Primitive.Input
      {...props}
      className={cn(
        'h-full min-w-0 flex-1 bg-transparent text-heading outline-none focus-visible:outline-none',
        className,
      )}
    />
    {trailing}
  </div>
)

export const CommandList = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive.List>) => (
  <Primitive.List {...props} className={cn('max-h-64 scroll-py-1 overflow-y-auto overscroll-contain p-1', className)} />
)

export const CommandEmpty = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive.Empty>) => (
  <Primitive.Empty {...props} className={cn('px-3 py-6 text-center text-table text-muted-text', className)} />
)

export const CommandGroup = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive.Group>) => (
  <Primitive.Group
    {...props}
    className={cn(
      '**:[[cmdk-group-heading]]:px-2.5 **:[[cmdk-group-heading]]:py-1.5 **:[[cmdk-group-heading]]:text-small **:[[cmdk-group-heading]]:text-muted-text',
      className,
    )}
  />
)

export const CommandItem = ({ className, ...props }: ComponentPropsWithRef<typeof Primitive.Item>) => (
  <Primitive.Item
    {...props}
    className={cn(
      menuItemClass,
      'cursor-pointer md:min-h-9',
      'data-[disabled=true]:cursor-not-allowed data-[disabled=true]:opacity-50 data-[selected=true]:bg-muted data-[selected=true]:text-heading',
      className,
    )}
  />
)
