import { type ComponentPropsWithRef, createContext, useContext, useId, useState } from 'react'
import { cn } from '@/ui/cn'

interface TabsState {
  value: string
  choose: (value: string) => void
  id: string
}

const TabsContext = createContext<TabsState | null>(null)

function useTabs() {
  const state = useContext(TabsContext)
  if (!state) throw new Error('Tabs components must be used within <Tabs>')
  return state
}

interface TabsProps extends ComponentPropsWithRef<'div'> {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
}

export function Tabs({ value, defaultValue = '', onValueChange, ...props }: TabsProps) {
  const [own, setOwn] = useState(defaultValue)
  const id = useId()
  const choose = (next: string) => {
    if (value === undefined) setOwn(next)
    onValueChange?.(next)
  }
  return (
    <TabsContext value={{ value: value ?? own, choose, id }}>
      <div {...props} />
    </TabsContext>
  )
}

/** The strip and its buttons, for controls outside `Tabs` that look the same. */
export const tabsListClass =
  'inline-flex max-w-full gap-0.5 overflow-x-auto rounded-[0.625rem] border bg-muted p-[3px] [scrollbar-width:none]'

export const tabsTriggerClass = (active: boolean) =>
  cn(
    'relative touch-target inline-flex h-[calc(var(--control)-6px)] shrink-0 items-center justify-center gap-2 rounded-[0.4375rem] px-3',
    'text-table font-medium whitespace-nowrap [&_svg]:size-4',
    active ? 'bg-brand-gradient text-brand-foreground' : 'text-text hover:bg-hover',
  )

export const TabsList = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div role="tablist" {...props} className={cn(tabsListClass, className)} />
)

export function TabsTrigger({ value, className, ...props }: ComponentPropsWithRef<'button'> & { value: string }) {
  const tabs = useTabs()
  const active = tabs.value === value
  return (
    <button
      type="button"
      role="tab"
      id={`${tabs.id}-tab-${value}`}
      aria-selected={active}
      aria-controls={active ? `${tabs.id}-panel-${value}` : undefined}
      data-state={active ? 'active' : 'inactive'}
      {...props}
      onClick={(event) => {
        props.onClick?.(event)
        tabs.choose(value)
      }}
      className={cn(tabsTriggerClass(active), className)}
    />
  )
}

/** Its content exists only while its tab is active. */
export function TabsContent({ value, ...props }: ComponentPropsWithRef<'div'> & { value: string }) {
  const tabs = useTabs()
  if (tabs.value !== value) return null
  return <div role="tabpanel" id={`${tabs.id}-panel-${value}`} aria-labelledby={`${tabs.id}-tab-${value}`} {...props} />
}
