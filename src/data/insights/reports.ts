import { queryOptions, useQuery } from '@tanstack/react-query'
import { fullQueryString, type List, type One } from '@/data/query'
import { get } from '@/lib/api'
import type { ChartData } from './reports-figures'

export type ReportColumnType = 'entity' | 'badge' | 'currency' | 'percent' | 'date' | 'number' | 'text'

export interface ReportColumn {
  key: string
  label: string
  type: ReportColumnType
  /** What a badge shows for each value. */
  map?: Record<string, { label: string; variant: string }>
  suffix?: string
}

export interface ReportDefinition {
  slug: string
  label: string
  description?: string
  /** Reports are grouped by it. */
  category: string
  columns: ReportColumn[]
  summary: (string | { key: string; label: string; type: ReportColumnType })[]
  chart?: { type: 'donut' | 'bar' | 'line'; x: string; series: string[] }
  filters?: ('window_days' | 'group_by' | 'date_range' | 'warehouse_id')[]
}

export type ReportRow = Record<string, unknown>

export interface ReportData<Row = ReportRow, Summary = Record<string, unknown>> {
  rows: Row[]
  summary: Summary
  chart: ChartData
}

export interface ReportParams {
  window_days?: number
  group_by?: 'day' | 'month' | 'year'
  from?: string
  to?: string
  warehouse_id?: number
  limit?: number
  include_out_of_stock?: boolean
}

export interface LowStockRow {
  product_id: number
  product_variant_id: number | null
  sku: string
  name: string
  status: string
  available: number
  threshold: number
}

export interface FastMovingRow {
  product_id: number
  sku: string
  name: string
  units_out: number
  daily_velocity: number
}

export interface OrderStatusRow {
  status: string
  orders: number
}

export interface SalesTrendRow {
  /** YYYY-MM-DD or YYYY-MM. Periods without a sale may be missing. */
  period: string
  orders: number
  revenue: string
  merchandise: string
  paid: string
  /** Absent, like the profit, for who may not see cost prices. */
  cost?: string
  profit?: string
}

export interface SalesTrendTotals {
  orders: number
  revenue: string
  average_order_value: string
  cost?: string
  profit?: string
}

/** What waits for the user, as badges of the navigation. */
export interface NavCounts {
  orders: number
  shipments: number
  manual_claims: number
  products: number
}

const MINUTE = 60_000

/** An odd entry must not take the others away, nor the menu in which they stand. */
const isReport = (entry: Partial<ReportDefinition> | null) =>
  [entry?.slug, entry?.label, entry?.category].every((text) => text && typeof text === 'string')

export const useReportDefinitions = () =>
  useQuery({
    queryKey: ['report-definitions'],
    queryFn: async () => (await get<List<ReportDefinition>>('/v1/reports')).data.filter(isReport),
    staleTime: 5 * MINUTE,
  })

const report = <Row = ReportRow, Summary = Record<string, unknown>>(slug: string, params: ReportParams) =>
  queryOptions({
    queryKey: ['report', slug, params],
    queryFn: async () => {
      const path = `/v1/reports/${encodeURIComponent(slug)}${fullQueryString(params)}`
      return (await get<One<ReportData<Row, Summary>>>(path)).data
    },
    enabled: slug !== '',
  })

export const useReport = (slug: string, params: ReportParams = {}) => useQuery(report(slug, params))

export const useLowStockReport = (params: ReportParams = {}) =>
  useQuery({ ...report<LowStockRow>('inventory-low-stock', params), select: ({ rows }) => rows })

export const useFastMoving = (params: ReportParams = {}) =>
  useQuery({ ...report<FastMovingRow>('inventory-fast-moving', params), select: ({ rows }) => rows })

export const useOrderStatusDistribution = (params: ReportParams = {}) =>
  useQuery({ ...report<OrderStatusRow>('order-status', params), select: ({ rows }) => rows })

export const useOrderTrends = (params: ReportParams = {}) =>
  useQuery({
    ...report<SalesTrendRow, SalesTrendTotals>('sales-trends', params),
    select: ({ rows, summary }) => ({ group_by: params.group_by ?? 'day', buckets: rows, totals: summary }),
  })

export const useSalesSummary = () =>
  useQuery({
    queryKey: ['report', 'sales'],
    queryFn: () => get<{ orders_count: number; sales_value: string }>('/v1/reports/sales-summary'),
  })

export const useInventorySummary = () =>
  useQuery({
    queryKey: ['report', 'inventory'],
    queryFn: () => get<{ total_on_hand: number }>('/v1/reports/inventory-summary'),
  })

export const useFinancialSummary = () =>
  useQuery({
    queryKey: ['report', 'financial'],
    queryFn: () => get<{ net: string }>('/v1/reports/financial-summary'),
  })

export const useNavCounts = () =>
  useQuery({
    queryKey: ['nav-counts'],
    queryFn: () => get<NavCounts>('/v1/reports/nav-counts'),
    refetchInterval: MINUTE,
    staleTime: MINUTE / 2,
  })
