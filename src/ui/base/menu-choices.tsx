import { Check } from 'lucide-react'
import type { DropdownMenu as Radix } from 'radix-ui'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { parts } from '@/ui/overlay/parts'
import { menuItemClass } from './dropdown-menu'

const choiceClass = cn(
  menuItemClass,
  'cursor-pointer justify-between data-highlighted:bg-muted data-highlighted:text-heading',
)

const Choice = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <parts.DropdownMenu.ItemIndicator>
      <Check aria-hidden className="text-primary" />
    </parts.DropdownMenu.ItemIndicator>
  </>
)

export const MenuChoices = (props: ComponentPropsWithRef<typeof Radix.RadioGroup>) => (
  <parts.DropdownMenu.RadioGroup {...props} />
)

/** One of several; the chosen one is ticked. */
export const MenuChoice = ({ children, ...props }: ComponentPropsWithRef<typeof Radix.RadioItem>) => (
  <parts.DropdownMenu.RadioItem {...props} className={choiceClass}>
    <Choice>{children}</Choice>
  </parts.DropdownMenu.RadioItem>
)

/** Switched on and off while the menu stays open. */
export const MenuSwitch = ({ children, ...props }: ComponentPropsWithRef<typeof Radix.CheckboxItem>) => (
  <parts.DropdownMenu.CheckboxItem onSelect={(event) => event.preventDefault()} {...props} className={choiceClass}>
    <Choice>{children}</Choice>
  </parts.DropdownMenu.CheckboxItem>
)
