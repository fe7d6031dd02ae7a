import { useEffect, useRef } from 'react'
import type { OrderStatusCounts } from '@/data/orders'
import { tabsListClass, tabsTriggerClass } from '@/ui/base/tabs'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'
import { STATUS_TAB_LABELS } from './filters'

interface OrderStatusTabsProps {
  /** One status, or several joined by ",": an address may select several tabs at once. */
  status: string
  counts?: OrderStatusCounts
  onChange: (status: string) => void
}

export function OrderStatusTabs({ status, counts, onChange }: OrderStatusTabsProps) {
  const strip = useRef<HTMLElement>(null)
  const chosen = status.split(',')
  const isCounted = counts !== undefined
  // A link may choose a tab that lies beyond the edge of a phone.
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows the choice, and the counts that widen the strip
  useEffect(() => {
    strip.current?.querySelector('[aria-pressed=true]')?.scrollIntoView({ block: 'nearest' })
  }, [status, isCounted])
  return (
    <nav
      ref={strip}
      aria-label="Order status"
      className={cn(tabsListClass, 'max-md:-mr-3 max-md:rounded-r-none max-md:border-r-0')}
    >
      {Object.entries(STATUS_TAB_LABELS).map(([key, label]) => {
        const active = chosen.includes(key)
        const count = counts?.[key as keyof OrderStatusCounts]
        return (
          <button
            key={key}
            type="button"
            aria-pressed={active}
            onClick={() => onChange(key)}
            className={tabsTriggerClass(active)}
          >
            {label}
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
