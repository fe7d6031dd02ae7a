import { keepPreviousData, useQuery } from '@tanstack/react-query'
import type { ChartData, HealthMetric, PerformanceMetric, Period } from '@/data/insights/reports-figures'
import { type One, queryString } from '@/data/query'
import { get } from '@/lib/api'

/** Why an order waits for somebody's decision. */
export type AttentionReason = 'held' | 'dispatch_failed' | 'high_risk' | 'duplicate' | 'address_review'

interface CountAndValue {
  count: number
  value: string
}

export interface WaitingOrder {
  id: number
  order_number: string
  customer: string | null
  total: string
  reason: AttentionReason
  /** Why no courier has it, though it was to be sent. */
  dispatch_error?: string | null
  /** Whole days since it was placed. */
  age_days: number
}

export interface CourierScore {
  courier_id: number
  name: string
  assigned: number
  delivered: number
  /** In percent. */
  delivered_rate: number
  avg_delivery_hours: number
}

/** `book` and `position` describe today, whatever the period. */
export interface OrdersDashboard {
  period: Period
  health: Record<
    'delivery_success' | 'cancellation_rate' | 'return_rate' | 'collection_rate' | 'delivery_days' | 'repeat_rate',
    HealthMetric
  >
  performance: Record<'orders' | 'revenue' | 'collected' | 'average_order_value' | 'lost_value', PerformanceMetric>
  book: {
    /** An order with several reasons counts once in the total. */
    attention: Record<'total' | 'held' | 'high_risk' | 'dispatch_failed' | 'address_review' | 'duplicates', number>
    total: { count: number }
    stages: Record<'not_shipped' | 'in_transit' | 'delivered', CountAndValue>
    overdue: CountAndValue
  }
  position: {
    open_orders: number
    committed_value: string
    awaiting_dispatch: number
    in_transit: number
    overdue_value: string
  }
  charts: Record<'trend' | 'orders_trend' | 'fulfillment' | 'channels' | 'hours', ChartData>
  /** Oldest first. */
  attention: WaitingOrder[]
  /** Busiest first. */
  couriers: CourierScore[]
}

export const useOrdersDashboard = ({ from, to }: { from?: string; to?: string } = {}) =>
  useQuery({
    queryKey: ['orders-dashboard', from ?? null, to ?? null],
    queryFn: () => get<One<OrdersDashboard>>(`/v1/sales/dashboard${queryString({ from, to })}`),
    select: (answer) => answer.data,
    placeholderData: keepPreviousData,
  })
