import type { Amount } from '@/lib/money'
import { formatTaka } from '@/ui/format'

/** What the platform has taken out of the wallet. */
export const TakaDebit = ({ value }: { value: Amount }) => (
  <span className="font-semibold whitespace-nowrap text-destructive-strong tabular-nums">(-{formatTaka(value)})</span>
)
