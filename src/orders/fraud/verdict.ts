import type { OrderRow } from '@/data/orders/orders'
import { countOf } from '@/lib/count-of'

/** What the courier history of a phone number says about an order, in words. */

export type VerdictKey = 'low' | 'medium' | 'high' | 'insufficient_data' | 'failed'

export interface FraudFacts {
  /** Past parcels to the number. */
  total: number
  /** Those that came back. */
  cancel: number
  /** Warnings that other merchants filed. */
  reports: number
}

const KEYS: readonly string[] = ['low', 'medium', 'high', 'insufficient_data', 'failed']

export const toVerdictKey = (key: string | null | undefined) =>
  (KEYS.includes(key ?? '') ? key : 'insufficient_data') as VerdictKey

export const verdictOf = (order: Pick<OrderRow, 'fraud_status' | 'fraud_risk_level'>) =>
  order.fraud_status === 'failed' ? 'failed' : toVerdictKey(order.fraud_risk_level)

export const factsOf = (
  order: Pick<OrderRow, 'fraud_total_count' | 'fraud_cancel_count' | 'fraud_reports'>,
): FraudFacts => ({
  total: order.fraud_total_count ?? 0,
  cancel: order.fraud_cancel_count ?? 0,
  reports: order.fraud_reports?.length ?? 0,
})

export const reportsFiled = ({ reports }: FraudFacts) =>
  `${countOf(reports, 'merchant fraud report')} filed against this number`

const ratio = ({ total, cancel }: FraudFacts) => `1 in ${Math.round(total / cancel)}`

const history = (facts: FraudFacts) =>
  facts.cancel > 0
    ? `${ratio(facts)} past parcels came back (${facts.cancel} of ${facts.total})`
    : `all ${facts.total} past parcels delivered`

/** Why the verdict is what it is, as a sentence without its full stop. */
export function verdictReason(key: VerdictKey, facts: FraudFacts) {
  switch (key) {
    case 'low':
      return `${history(facts)}, no reports filed`
    case 'medium':
      return facts.reports > 0 ? reportsFiled(facts) : history(facts)
    case 'high':
      return facts.reports > 0 ? `${reportsFiled(facts)} · ${history(facts)}` : history(facts)
    case 'insufficient_data':
      return 'Fewer than 3 historical deliveries across couriers'
    case 'failed':
      return 'The fraud check could not be completed'
  }
}

/** The one figure beside the verdict in a list, or null. */
export function verdictFact(key: VerdictKey, facts: FraudFacts) {
  const { total, cancel, reports } = facts
  if (key === 'low') return total > 0 ? `${total} delivered` : null
  if (key === 'insufficient_data') return total > 0 ? `only ${total}` : null
  if (key === 'failed') return null
  if (reports > 0) return countOf(reports, 'report')
  return cancel > 0 && total > 0 ? `${ratio(facts)} back` : null
}

/** The share of parcels that arrived, in percent with at most one decimal. */
export const successRate = (success: number, total: number) =>
  total > 0 ? Math.round((success / total) * 1000) / 10 : 0
