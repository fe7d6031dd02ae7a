import {
  ChartColumn,
  FileSpreadsheet,
  ListPlus,
  type LucideIcon,
  PackagePlus,
  ShoppingCart,
  TrendingDown,
} from 'lucide-react'
import type { ReactNode } from 'react'
import { toNumber } from '@/lib/money'
import type { Hue } from '@/shell/navigation/nav-entry'
import { Checkbox } from '@/ui/base/checkbox'
import { cn } from '@/ui/cn'

/** What an empty conversation offers; choosing one sends its text. */
export const STARTER_PROMPTS: { icon: LucideIcon; hue: Hue; label: string; text: string }[] = [
  {
    icon: ShoppingCart,
    hue: 'selling',
    label: 'Take an order',
    text: 'Karim 01711223344, Mirpur 10, Dhaka — 2x RICE-5KG',
  },
  {
    icon: ListPlus,
    hue: 'selling',
    label: 'Several orders at once',
    text: '3 orders: Karim 01711223344, Mirpur 10, Dhaka, 2x RICE-5KG; Salma 01812345678, Zindabazar, Sylhet, 1x OIL-1L; Jamal 01912345678, Agrabad, Chattogram, 3x SUGAR-1KG',
  },
  {
    icon: FileSpreadsheet,
    hue: 'goods',
    label: 'Add products from a list',
    text: '3 products: Rice 5kg 550 taka, Soybean oil 1L 190, Sugar 1kg 140',
  },
  { icon: TrendingDown, hue: 'goods', label: "What's running out", text: "What's low on stock right now?" },
  {
    icon: PackagePlus,
    hue: 'goods',
    label: 'Stock just arrived',
    text: '20 pcs of RICE-5KG came in today — add it to stock',
  },
  { icon: ChartColumn, hue: 'money', label: 'Last month’s sales', text: 'Sales report for last month' },
]

/** How long the assistant thinks before it answers. */
export const REASONING_LEVELS = [
  { value: 'none', label: 'Off', hint: 'Fastest. Orders, lookups, quick questions.' },
  { value: 'low', label: 'Low', hint: 'A moment of thought. Summaries and comparisons.' },
  { value: 'medium', label: 'Medium', hint: 'Slower, costs more. Analysis across reports.' },
  { value: 'high', label: 'High', hint: 'Slowest, costs most. Hard multi-step planning.' },
] as const

/** Where this device keeps the launcher's place and the panel's width. */
export const ASSISTANT_HEAD_KEY = 'assistant.head'
export const ASSISTANT_WIDTH_KEY = 'assistant.panel-width'

const NARROWEST = 360
const WIDEST = 1100
const MARGIN = 120

export const clampPanelWidth = (width: number) =>
  Math.min(Math.max(width, NARROWEST), WIDEST, window.innerWidth - MARGIN)

export function applyPanelWidth(panel: HTMLElement, width: number) {
  panel.style.width = `${width}px`
  panel.style.maxWidth = `calc(100vw - ${MARGIN}px)`
}

/** Most answers cost less than a poisha, so small costs have four places. */
export function formatAiCost(amount?: number | string | null) {
  const cost = toNumber(amount)
  return cost === 0 ? '৳0' : `৳${cost.toFixed(cost >= 0.01 ? 2 : 4)}`
}

export function formatTokenCount(tokens: number) {
  if (tokens >= 1_000_000) return `${(tokens / 1_000_000).toFixed(2)}M`
  return tokens >= 1000 ? `${(tokens / 1000).toFixed(1)}K` : String(tokens)
}

/** Tools whose work can't be taken back. */
export const DESTRUCTIVE_TOOL_PATTERN = /^(cancel|forget|delete)_/

/** "update_stock" reads "Update stock". */
export const humanizeToolName = (name: string) =>
  name.replaceAll('_', ' ').replace(/^./, (first) => first.toUpperCase())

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

export const UsageChip = ({ icon: Icon, tone, children }: UsageChipProps) => (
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

interface RowCheckboxProps {
  checked: boolean
  /** Some of what it stands for, but not all. */
  mixed?: boolean
  label: string
  disabled?: boolean
  onChange: (checked: boolean) => void
}

export const RowCheckbox = ({ checked, mixed = false, label, disabled, onChange }: RowCheckboxProps) => (
  <Checkbox
    aria-label={label}
    disabled={disabled}
    checked={mixed ? 'indeterminate' : checked}
    onCheckedChange={(next) => onChange(next === true)}
  />
)
