import { Check } from 'lucide-react'
import { DropdownMenu as Menu } from 'radix-ui'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { menuItemClass } from './dropdown-menu'

const choiceClass = cn(
  menuItemClass,
  'cursor-pointer justify-between data-highlighted:bg-muted data-highlighted:text-heading',
)

const Choice = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <Menu.ItemIndicator>
      <Check aria-hidden className="text-primary" />
    </Menu.ItemIndicator>
  </>
)

export const MenuChoices = Menu.RadioGroup

/** One of several; the chosen one is ticked. */
export const MenuChoice = ({ children, ...props }: ComponentPropsWithRef<typeof Menu.RadioItem>) => (
  <Menu.RadioItem {...props} className={choiceClass}>
    <Choice>{children}</Choice>
  </Menu.RadioItem>
)

/** Switched on and off while the menu stays open. */
export const MenuSwitch = ({ children, ...props }: ComponentPropsWithRef<typeof Menu.CheckboxItem>) => (
  <Menu.CheckboxItem onSelect={(event) => event.preventDefault()} {...props} className={choiceClass}>
    <Choice>{children}</Choice>
  </Menu.CheckboxItem>
)
