import { Check, Dumbbell } from 'lucide-react'
import { useSettings } from '@/data/settings/settings'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { setReasoningLevel, useReasoningLevel } from './stores'

/** How long the assistant thinks before it answers. */
const REASONING_LEVELS = [
  { value: 'none', label: 'Off', hint: 'Fastest. Orders, lookups, quick questions.' },
  { value: 'low', label: 'Low', hint: 'A moment of thought. Summaries and comparisons.' },
  { value: 'medium', label: 'Medium', hint: 'Slower, costs more. Analysis across reports.' },
  { value: 'high', label: 'High', hint: 'Slowest, costs most. Hard multi-step planning.' },
] as const

/** How much the assistant thinks: as chosen on this device, else as the shop has it. */
export function EffortMenu() {
  const fallback = useSettings().data?.data.assistant_reasoning_default
  const level = useReasoningLevel() ?? fallback ?? 'low'
  const title = `Effort: ${REASONING_LEVELS.find((one) => one.value === level)?.label ?? 'Low'}`
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label={title}
          className={level === 'none' ? 'text-muted-text' : 'text-brand-strong enabled:hover:text-brand-strong'}
        >
          <Dumbbell aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="start" side="top" className="w-84 max-w-[calc(100vw-1rem)]">
        <DropdownMenuLabel>Effort</DropdownMenuLabel>
        {REASONING_LEVELS.map(({ value, label, hint }) => (
          <DropdownMenuItem
            key={value}
            role="menuitemradio"
            aria-checked={value === level}
            onSelect={() => setReasoningLevel(value)}
            className="items-start"
          >
            <span className="mt-0.5 size-4 shrink-0 [&>svg]:text-primary!">
              {value === level && <Check aria-hidden />}
            </span>
            <span className="grid">
              <span className="text-body font-medium text-heading">{label}</span>
              <span className="text-small text-muted-text">{hint}</span>
            </span>
          </DropdownMenuItem>
        ))}
        <DropdownMenuSeparator />
        <DropdownMenuLabel>Switched to the nearest level the current model supports.</DropdownMenuLabel>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
