import { RISK_DECISIONS, type RiskDecision } from '@/data/fraud/fraud'
import { Badge, type BadgeVariant } from '@/ui/base/badge'

const RISK_DECISION_META: Record<RiskDecision, { label: string; variant: BadgeVariant }> = {
  accepted: { label: 'Accepted', variant: 'success' },
  otp_required: { label: 'OTP required', variant: 'info' },
  otp_verified: { label: 'OTP verified', variant: 'success' },
  otp_failed: { label: 'OTP failed', variant: 'destructive' },
  held_fallback: { label: 'Held for review', variant: 'warning' },
  scored_only: { label: 'Scored only', variant: 'secondary' },
}

/** A newer server may know more decisions; each then shows its own text. */
const metaOf = (decision: string) =>
  (RISK_DECISION_META as Partial<Record<string, { label: string; variant: BadgeVariant }>>)[decision]

export const decisionLabel = (decision: string) => metaOf(decision)?.label ?? decision

export const DECISION_OPTIONS = RISK_DECISIONS.map((value) => ({ value, label: decisionLabel(value) }))

export const RiskDecisionBadge = ({ decision }: { decision: string }) => (
  <Badge variant={metaOf(decision)?.variant ?? 'outline'}>{decisionLabel(decision)}</Badge>
)
