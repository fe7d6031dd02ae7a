import { keepPreviousData, type QueryKey, useQuery } from '@tanstack/react-query'
import type { ChartData, HealthMetric, PerformanceMetric, Period } from '@/data/insights/reports-figures'
import { CAPABILITIES, type ChangeWords, type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post } from '@/lib/api'

export const STOCK_MOVEMENT_TYPES = [
  'in',
  'out',
  'adjustment',
  'transfer',
  'waste',
  'restock',
  'sale',
  'purchase',
  'return',
] as const
export type StockMovementType = (typeof STOCK_MOVEMENT_TYPES)[number]

/** Whether movements of a type bring goods in or take them out; adjustments and transfers do either. */
export function movementDirection(type: string) {
  if (['out', 'sale', 'waste'].includes(type)) return 'out'
  return ['in', 'purchase', 'restock', 'return'].includes(type) ? 'in' : 'neutral'
}

/** One product, or variant, in one warehouse. */
export interface InventoryStock {
  product_id: number
  /** Null for a product without variants. */
  product_variant_id: number | null
  warehouse_id: number
  product: { name: string; sku: string | null; unit: string; low_stock_threshold: number | null }
  variant: { name: string } | null
  warehouse: { name: string }
  /** On hand. */
  quantity: number
  /** Promised to open orders. */
  reserved: number
  available: number
  /** Shelf or bin. */
  storage_code: string | null
  total_sold: number
}

/** One entry of the ledger, which is only ever added to. */
export interface StockMovement {
  id: number
  created_at: string
  product_id: number
  product: { name: string; sku: string | null }
  product_variant_id: number | null
  variant: { name: string } | null
  warehouse_id: number
  warehouse: { name: string }
  type: StockMovementType
  /** Below zero takes stock away. */
  quantity: number
  reference: string | null
  reason: string | null
}

/** A batch of an expiry-tracked product in one warehouse. */
export interface Lot {
  id: number
  /** Shown as "#" and the id when null. */
  lot_number: string | null
  product_id: number
  product: { name: string; sku: string | null }
  variant: { name: string } | null
  warehouse_id: number
  warehouse: { name: string }
  quantity: number
  expiry_date: string | null
  received_at: string
  /** Days until it expires, below zero when it has; null without a date. */
  days_left: number | null
  bucket: string
}

/** What stock is worth is absent for who may not see cost prices, here and in the other figures. */
export interface InventorySummary {
  total_skus: number
  low_stock_count: number
  out_of_stock_count: number
  total_quantity: number
  /** On hand, at cost. */
  total_stock_value?: string
  warehouse_count: number
  by_warehouse: { name: string; total_quantity: number; total_reserved: number; stock_value?: string }[]
  by_category: { name: string; stock_value?: string }[]
}

export interface WarehouseStockMap {
  warehouses: { id: number; name: string }[]
  /** A warehouse that is missing in `quantities` holds none. */
  rows: { product_id: number; quantities: Record<string, number>; total: number }[]
}

/** A movement of type "waste" or "restock". */
export type WasteEntry = StockMovement

export interface WasteStats {
  wasted: number
  restocked: number
  /** Units lost. */
  net: number
  net_value?: string
  count: number
}

export interface InventoryCapabilities {
  has_expiry_products: boolean
  has_serial_products: boolean
}

export interface ExpiringLots {
  expired: Lot[]
  expiring_7: Lot[]
  expiring_30: Lot[]
}

/** Which of the dashboard's figures tell what goods have cost the shop. */
export const COST_FIGURES = ['received_value', 'waste_value', 'stock_value', 'value_by_warehouse', 'value_by_category']

export interface InventoryDashboard {
  period: Period
  health: Record<
    'turnover' | 'days_of_stock' | 'availability' | 'sell_through' | 'waste_rate' | 'dead_stock_share',
    HealthMetric
  >
  performance: Record<'units_in' | 'units_out' | 'movements', PerformanceMetric> &
    Partial<Record<'received_value' | 'waste_value', PerformanceMetric>>
  supply: {
    cover_days: number | null
    committed: { available_units: number; units: number }
    incoming: {
      value?: string
      units: number
      purchase_orders: number
      overdue: { value?: string; purchase_orders: number }
    }
    at_risk: { expired_lots: number; expiring_30_lots: number; dead_stock_value?: string }
  }
  position: {
    stock_value?: string
    units_on_hand: number
    total_skus: number
    low_stock_count: number
    out_of_stock_count: number
  }
  charts: Record<'trend' | 'stock_age' | 'top_movers', ChartData> &
    Partial<Record<'value_by_warehouse' | 'value_by_category', ChartData>>
  /** The shortest cover first. */
  reorder: {
    product_id: number
    /** Absent where the server reckons by product. */
    product_variant_id?: number | null
    name: string
    on_hand: number
    daily_velocity: number
    days_of_cover: number | null
    reorder_suggested: number
  }[]
  /** The largest holding first. */
  dead_stock: { product_id: number; name: string; on_hand: number; last_out_at: string | null; value?: string }[]
}

interface PlaceFilters {
  product_id?: number
  product_variant_id?: number
  warehouse_id?: number
}

interface Paging {
  page?: number
  per_page?: number
}

export interface StockFilters extends PlaceFilters, Paging {
  search?: string
  low_stock?: boolean
}

export interface MovementFilters extends PlaceFilters, Paging {
  type?: StockMovementType | ''
  date_from?: string
  date_to?: string
}

export interface LotFilters extends PlaceFilters, Paging {
  /** This day counts. */
  expiring_after?: string
  /** This day doesn't. */
  expiring_before?: string
}

export type WasteFilters = Omit<MovementFilters, 'type'>

export interface WasteStatsFilters extends PlaceFilters {
  from?: string
  to?: string
}

const INVENTORY = '/v1/inventory'
const read = <T>(path: string) => get<T>(`${INVENTORY}/${path}`)
const send = <T = unknown>(path: string, body: object) => post<T>(`${INVENTORY}/${path}`, body)

export const useInventoryStocks = (filters: StockFilters = {}, enabled = true) =>
  useQuery({
    queryKey: ['inventory-stocks', filters],
    queryFn: () => read<Paged<InventoryStock>>(`stocks${queryString(filters)}`),
    enabled,
  })

export const useInventorySummary = () =>
  useQuery({ queryKey: ['inventory-summary'], queryFn: () => read<One<InventorySummary>>('summary') })

export const useSkuMap = () =>
  useQuery({ queryKey: ['inventory-sku-map'], queryFn: () => read<One<WarehouseStockMap>>('warehouse-map') })

export const useStockMovements = (filters: MovementFilters = {}) =>
  useQuery({
    queryKey: ['inventory-movements', filters],
    queryFn: () => read<Paged<StockMovement>>(`movements${queryString(filters)}`),
  })

export const useLots = (filters: LotFilters = {}) =>
  useQuery({ queryKey: ['inventory-lots', filters], queryFn: () => read<Paged<Lot>>(`lots${queryString(filters)}`) })

export const useExpiringLots = (filters: LotFilters = {}) =>
  useQuery({
    queryKey: ['inventory-expiry', filters],
    queryFn: () => read<One<ExpiringLots>>(`expiry${queryString(filters)}`),
  })

export const useWaste = (filters: WasteFilters = {}) =>
  useQuery({
    queryKey: ['inventory-waste', filters],
    queryFn: () => read<Paged<WasteEntry>>(`waste${queryString(filters)}`),
  })

export const useWasteStats = (filters: WasteStatsFilters = {}) =>
  useQuery({
    queryKey: ['inventory-waste', 'stats', filters],
    queryFn: () => read<One<WasteStats>>(`waste/stats${queryString(filters)}`),
  })

/** Keeps showing the figures of the period before while a new one loads. */
export const useInventoryDashboard = ({ from, to }: { from?: string; to?: string } = {}) =>
  useQuery({
    queryKey: ['inventory-dashboard', from ?? null, to ?? null],
    queryFn: () => read<One<InventoryDashboard>>(`dashboard${queryString({ from, to })}`),
    select: (answer) => answer.data,
    placeholderData: keepPreviousData,
  })

/** Which inventory screens and actions the store needs. */
export const useStoreInventoryCapabilities = () =>
  useQuery({
    queryKey: CAPABILITIES,
    queryFn: () => get<One<InventoryCapabilities>>('/v1/catalog/inventory-capabilities'),
    staleTime: 300_000,
  })

/** Every read that a change of stock makes stale. */
export const STOCK: QueryKey[] = [
  ['inventory-stocks'],
  ['inventory-summary'],
  ['inventory-sku-map'],
  ['inventory-movements'],
  ['inventory-waste'],
  ['inventory-lots'],
  ['inventory-expiry'],
  ['products'],
  ['warehouses'],
  ['report', 'inventory-low-stock'],
  ['nav-counts'],
]

/** A product, or one of its variants, in one warehouse. */
interface Place {
  product_id: number
  product_variant_id?: number | null
  warehouse_id?: number | null
}

export interface StockAdjustmentBody extends Place {
  /** An "adjustment" carries a signed quantity, the others one above zero. */
  type: 'adjustment' | 'in' | 'out'
  quantity: number
  unit_cost?: number
  reason?: string
  reference_type?: 'product'
  /** Records the change in the accounts too, with the types "in" and "out". */
  sync_to_accounts?: boolean
}

export const adjustStock = (body: StockAdjustmentBody, request_key: string) =>
  send('stocks/adjust', { ...body, request_key })

export const useAdjustStock = () =>
  useChange(adjustStock, STOCK, {
    done: 'Stock adjusted',
    failed: 'Failed to adjust stock',
  })

export interface StockReceipt extends Place {
  quantity: number
  /** For expiry-tracked products, as is the date. */
  lot_number?: string
  expiry_date?: string
  /** For serial-tracked products. */
  serials?: string[]
}

export const useReceiveStock = (words?: ChangeWords<StockReceipt, unknown>) =>
  useChange((body: StockReceipt, request_key) => send('stocks/receive', { ...body, request_key }), STOCK, words)

export interface StockTransfer {
  product_id: number
  product_variant_id?: number | null
  from_warehouse_id: number
  to_warehouse_id: number
  quantity: number
  reason?: string
}

/** Moves one product; several are several changes, whose screen tells when all have ended. */
export const useTransferStock = () =>
  useChange((body: StockTransfer, request_key) => send('stocks/transfer', { ...body, request_key }), STOCK, {
    failed: 'Could not transfer stock',
  })

export const useSetStorageCode = () =>
  useChange(
    (body: Place & { storage_code: string | null }) => send('stocks/storage-code', body),
    [['inventory-stocks']],
    { done: 'Storage code updated', failed: 'Could not update storage code' },
  )

export const useSetWarehouseThreshold = () =>
  useChange(
    (body: Place & { threshold: number }) => send('thresholds', body),
    [['inventory-stocks'], ['inventory-summary'], ['report', 'inventory-low-stock']],
    { done: 'Warehouse threshold updated', failed: 'Could not update threshold' },
  )

export interface WasteInput extends Place {
  quantity: number
  reason?: string
}

export const useRecordWaste = () =>
  useChange((body: WasteInput, request_key) => send('waste', { ...body, request_key }), STOCK, {
    done: 'Waste recorded',
    failed: 'Failed to record waste',
  })

/** Takes back one entry of the waste log, or waste of a product in a warehouse. */
export type RestockInput = (Place | { waste_movement_id: number }) & { quantity: number; reason?: string }

export const useRestockWaste = () =>
  useChange((body: RestockInput, request_key) => send('waste/restock', { ...body, request_key }), STOCK, {
    done: 'Stock restocked',
    failed: 'Failed to restock',
  })

/** Without a quantity the whole lot is meant. */
interface LotAction {
  lotId: number
  quantity?: number
}

export const useTransferLot = () =>
  useChange(
    ({ lotId, ...body }: LotAction & { to_warehouse_id: number }, request_key) =>
      send(`lots/${lotId}/transfer`, { ...body, request_key }),
    STOCK,
    { done: 'Lot transferred', failed: 'Could not transfer the lot' },
  )

export const useWriteOffLot = () =>
  useChange(
    ({ lotId, ...body }: LotAction, request_key) => send(`lots/${lotId}/write-off`, { ...body, request_key }),
    STOCK,
    {
      done: 'Lot written off',
      failed: 'Could not write off the lot',
    },
  )

export const useReturnLotToSupplier = () =>
  useChange(
    ({ lotId, ...body }: LotAction, request_key) => send(`lots/${lotId}/return-supplier`, { ...body, request_key }),
    STOCK,
    {
      done: 'Lot returned to supplier',
      failed: 'Could not return the lot',
    },
  )
