import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { type FraudFacts, toVerdictKey, verdictFact, verdictReason } from './verdict'
import { VERDICT_LOOKS } from './verdict-look'

interface FraudRiskChipProps {
  verdictKey: string
  facts: FraudFacts
  /** Opens the full report; the row around the chip does not notice. */
  onClick?: () => void
  className?: string
}

/** The verdict in a list cell. */
export function FraudRiskChip({ verdictKey, facts, onClick, className }: FraudRiskChipProps) {
  const key = toVerdictKey(verdictKey)
  const { icon: Icon, label, badge } = VERDICT_LOOKS[key]
  const fact = verdictFact(key, facts)
  const reason = verdictReason(key, facts)
  const content = (
    <>
      <Icon aria-hidden />
      <span className="truncate">
        {label}
        {fact && <span className="font-normal"> · {fact}</span>}
      </span>
    </>
  )
  if (!onClick) {
    return (
      <Badge variant={badge} title={reason} className={className}>
        {content}
      </Badge>
    )
  }
  return (
    <Badge
      asChild
      variant={badge}
      title={`${reason} — open the full report`}
      className={cn(key === 'high' && 'border-destructive/45', className)}
    >
      <button
        type="button"
        onClick={(event) => {
          event.preventDefault()
          event.stopPropagation()
          onClick()
        }}
      >
        {content}
      </button>
    </Badge>
  )
}
