import { ArrowDown, ArrowUp, Layers, type LucideIcon, Timer, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import type { AnswerCost } from '@/data/assistant/assistant'
import { toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'

/** Most answers cost less than a poisha, so small costs have four places. */
export function formatAiCost(amount?: number | string | null) {
  const cost = toNumber(amount)
  return cost === 0 ? '৳0' : `৳${cost.toFixed(cost >= 0.01 ? 2 : 4)}`
}

export function formatTokenCount(tokens: number) {
  if (tokens >= 1_000_000) return `${(tokens / 1_000_000).toFixed(2)}M`
  return tokens >= 1000 ? `${(tokens / 1000).toFixed(1)}K` : String(tokens)
}

/** 850ms, 12.3s, 1m 05s */
export function formatElapsed(milliseconds: number) {
  if (milliseconds < 1000) return `${milliseconds}ms`
  if (milliseconds < 60_000) return `${(milliseconds / 1000).toFixed(1)}s`
  const seconds = Math.round(milliseconds / 1000)
  return `${Math.floor(seconds / 60)}m ${String(seconds % 60).padStart(2, '0')}s`
}

const USAGE_CHIP_TONES = {
  info: 'bg-info-soft text-info-strong',
  warning: 'bg-warning-soft text-warning-strong',
  muted: 'bg-muted text-muted-text',
  destructive: 'bg-destructive-soft text-destructive-strong',
}

interface UsageChipProps {
  icon: LucideIcon
  tone: keyof typeof USAGE_CHIP_TONES
  children: ReactNode
}

const UsageChip = ({ icon: Icon, tone, children }: UsageChipProps) => (
  <span
    className={cn(
      'inline-flex h-5 items-center gap-1 rounded-full px-1.5 text-small whitespace-nowrap tabular-nums',
      USAGE_CHIP_TONES[tone],
    )}
  >
    <Icon aria-hidden className="size-3" />
    {children}
  </span>
)

const Price = ({ amount }: { amount: AnswerCost['cost'] }) => <span className="opacity-85">{formatAiCost(amount)}</span>

/** What an answer took, and what it cost. */
export function AssistantUsageChips({ usage }: { usage: AnswerCost }) {
  const { prompt_tokens, completion_tokens, input_cost, output_cost, steps, elapsed_ms = 0, charged } = usage
  const cost = toNumber(usage.cost)
  const discount = toNumber(usage.discount)
  const isPriced = cost > 0 && (input_cost !== null || output_cost !== null)
  return (
    <>
      <UsageChip icon={ArrowDown} tone="info">
        {formatTokenCount(prompt_tokens)} in
        {isPriced && <Price amount={input_cost} />}
      </UsageChip>
      <UsageChip icon={ArrowUp} tone="warning">
        {formatTokenCount(completion_tokens)} out
        {isPriced && <Price amount={output_cost} />}
      </UsageChip>
      {steps > 1 && (
        <UsageChip icon={Layers} tone="muted">
          {steps} steps
        </UsageChip>
      )}
      {elapsed_ms > 0 && (
        <UsageChip icon={Timer} tone="muted">
          {formatElapsed(elapsed_ms)}
        </UsageChip>
      )}
      {cost > 0 && (
        <span className="ml-auto inline-flex h-5 items-center gap-1 rounded-full bg-brand-soft px-1.5 text-small font-semibold text-brand-strong tabular-nums">
          {discount > 0 && <s className="font-normal">৳{(cost + discount).toFixed(2)}</s>}৳{cost.toFixed(2)}
        </span>
      )}
      {!charged && cost > 0 && (
        <UsageChip icon={TriangleAlert} tone="destructive">
          not charged — low balance
        </UsageChip>
      )}
    </>
  )
}
