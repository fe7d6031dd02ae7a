import { queryOptions, usePrefetchQuery, useQuery } from '@tanstack/react-query'
import { get, isForbidden } from '@/lib/api'

export interface RecentOrder {
  id: number
  order_number: string
  total: string
  status: string
  /** Null for a walk-in sale. */
  customer: { name: string } | null
  created_at?: string
}

/** How the shop does, for its home page. Whoever kept the counts sent them; some may be absent. */
export interface HomeDashboard {
  orders_today: number
  orders_total: number
  sales_value_today: string
  sales_value_total: string
  customers_total: number
  pending_orders: number
  processing_orders: number
  completed_orders: number
  cancelled_orders: number
  low_stock_count: number
  pending_payment_approvals: number
  /** Absent, like the expenses, for who may not see the books. */
  income_total?: string
  expense_total?: string
  /** How much of the income is VAT. */
  vat_total?: string
  store_slug: string
  storefront_url: string | null
  recent_orders: RecentOrder[]
  top_sources: { source: string; orders: number }[]
  bestsellers: { product_id: number; name: string; units_sold: number; revenue: string }[]
}

const dashboard = queryOptions({
  queryKey: ['dashboard'],
  queryFn: async () => {
    try {
      return await get<HomeDashboard>('/v1/reports/dashboard')
    } catch (error) {
      if (isForbidden(error)) return null
      throw error
    }
  },
})

/** The figures of the home page; null for who may not see them, such as cashiers. */
export function useHomeDashboard() {
  // On a slow line what is asked for first arrives first, and these are what the page is opened for.
  usePrefetchQuery(dashboard)
  return useQuery({ ...dashboard, refetchInterval: ({ state }) => state.data !== null && 60_000 })
}
