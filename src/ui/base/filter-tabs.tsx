import { useEffect, useRef } from 'react'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'
import { tabsListClass, tabsTriggerClass } from './tabs'

interface FilterTabsProps<Value extends string> {
  /** What the choice is about: "Order status". */
  label: string
  options: { value: Value; label: string; count?: number }[]
  /** Mostly one; an address may choose several at once. */
  chosen: string[]
  onChoose: (value: Value) => void
}

/** The strip above a list that narrows it to one of its kinds. On phones it scrolls out of the page's edge. */
export function FilterTabs<Value extends string>({ label, options, chosen, onChoose }: FilterTabsProps<Value>) {
  const strip = useRef<HTMLElement>(null)
  const isCounted = options.some(({ count }) => count !== undefined)
  const first = chosen[0]
  // A link may choose a tab that lies beyond the edge of a phone.
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows the choice, and the counts that widen the strip
  useEffect(() => {
    // The first stands in view anyway, and asking where anything lies makes the browser lay out the whole page.
    if (first === options[0]?.value) return
    strip.current?.querySelector('[aria-pressed=true]')?.scrollIntoView({ block: 'nearest' })
  }, [first, isCounted])
  return (
    <nav
      ref={strip}
      aria-label={label}
      className={cn(tabsListClass, 'max-md:-mr-3 max-md:rounded-r-none max-md:border-r-0')}
    >
      {options.map(({ value, label: text, count }) => {
        const active = chosen.includes(value)
        return (
          <button
            key={value}
            type="button"
            aria-pressed={active}
            onClick={() => onChoose(value)}
            className={tabsTriggerClass(active)}
          >
            {text}
            {count !== undefined && (
              <span
                className={cn(
                  'min-w-5 rounded-full px-1.5 text-center text-small leading-[1.125rem] tabular-nums',
                  active ? 'bg-[rgb(0_0_0/22%)]' : 'bg-secondary text-text',
                )}
              >
                {countText(count)}
              </span>
            )}
          </button>
        )
      })}
    </nav>
  )
}
