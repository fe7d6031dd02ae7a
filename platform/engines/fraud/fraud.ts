import { COURIER_PROVIDERS } from '@/data/delivery/delivery-couriers'
import type { CourierHistory, FraudReport, Order } from '@/data/orders/orders'

type Verdict = Pick<
  Order,
  | 'fraud_status'
  | 'fraud_risk_level'
  | 'fraud_report_count'
  | 'fraud_cancel_count'
  | 'fraud_total_count'
  | 'fraud_success_count'
  | 'fraud_reports'
  | 'fraud_breakdown'
>

interface Past {
  risk: Order['fraud_risk_level']
  total: number
  cancelled: number
  reports?: number
}

const SAFE: Past = { risk: 'low', total: 12, cancelled: 0 }

/** What the couriers remember about a number, by its last digit. */
const PASTS: Record<string, Past | undefined> = {
  3: { risk: 'medium', total: 14, cancelled: 2, reports: 1 },
  4: { risk: 'low', total: 23, cancelled: 1 },
  5: { risk: 'insufficient_data', total: 2, cancelled: 0 },
  6: { risk: 'medium', total: 10, cancelled: 3 },
  7: { risk: 'high', total: 9, cancelled: 6 },
  9: { risk: 'high', total: 11, cancelled: 7, reports: 2 },
}

const REPORTS: Omit<FraudReport, 'id' | 'courier_logo'>[] = [
  {
    courier_name: 'Pathao',
    name: 'Rupa Fashion',
    created_at: '2025-02-11T09:30:00.000Z',
    details: 'Ordered three times and never took a parcel.\nThe phone was switched off at delivery.',
  },
  { courier_name: 'Steadfast', name: 'GadgetHub BD', created_at: '2025-04-02T14:05:00.000Z', details: null },
]

/** Shares a count out among the couriers, the first of them carrying most. */
const share = (count: number) => [Math.ceil(count / 2), Math.floor(count / 2)]

function breakdown({ total, cancelled }: Past): Record<string, CourierHistory> {
  const totals = share(total)
  const cancels = share(cancelled)
  return Object.fromEntries(
    COURIER_PROVIDERS.slice(0, 2).map(({ value, label }, index) => [
      value,
      {
        name: label,
        logo: null,
        total: totals[index],
        success: totals[index] - cancels[index],
        cancel: cancels[index],
      },
    ]),
  )
}

/**
 * What the screening says about a phone number. The last digit decides, so that every verdict can be had: 9 is high
 * with reports, 7 high, 6 medium, 3 medium with a report, 5 has too little history, and all others are safe. A number
 * that ends in 00 cannot be screened, like a missing one.
 */
export function fraudVerdict(phone: string | null): Verdict {
  const failed = !phone || phone.endsWith('00')
  const past = failed ? { risk: null, total: 0, cancelled: 0 } : (PASTS[phone.slice(-1)] ?? SAFE)
  const reports = REPORTS.slice(0, past.reports ?? 0)
  return {
    fraud_status: failed ? 'failed' : 'completed',
    fraud_risk_level: past.risk,
    fraud_report_count: reports.length,
    fraud_cancel_count: past.cancelled,
    fraud_total_count: past.total,
    fraud_success_count: past.total - past.cancelled,
    fraud_reports: reports.map((report, index) => ({ id: index + 1, courier_logo: null, ...report })),
    fraud_breakdown: failed ? null : breakdown(past),
  }
}
