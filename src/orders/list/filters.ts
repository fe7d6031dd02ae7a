import { FULFILLMENT_STATUSES, ORDER_SOURCES, ORDER_STATUSES } from '@/data/orders/order-status'
import { fulfillmentStatusLabel, orderSourceLabel, titleize } from '@/data/orders/order-wording'
import type { OrderFilters } from '@/data/orders/orders'

export const STATUS_TAB_LABELS = Object.fromEntries(
  ['all' as const, ...ORDER_STATUSES].map((status) => [status, titleize(status)]),
)

export const ORDER_SOURCE_LABELS = Object.fromEntries(ORDER_SOURCES.map((source) => [source, orderSourceLabel(source)]))

export const FULFILLMENT_FILTER_OPTIONS = [
  { value: 'unfulfilled,processing', label: 'Awaiting dispatch' },
  { value: 'unfulfilled,dispatch_failed', label: 'Not with a courier' },
  ...FULFILLMENT_STATUSES.map((status) => ({ value: status, label: fulfillmentStatusLabel(status) })),
]

/** What the filter panel sets; the tab and the search stand beside it. */
const PANEL_FILTERS = [
  'source',
  'fulfillment_status',
  'from',
  'to',
  'possible_duplicate',
  'archived',
] as const satisfies (keyof OrderFilters)[]

export const isFiltered = (filters: OrderFilters) => PANEL_FILTERS.some((name) => filters[name])

export const withoutPanelFilters = (filters: OrderFilters): OrderFilters => ({
  ...filters,
  ...Object.fromEntries(PANEL_FILTERS.map((name) => [name, undefined])),
})

const areAll = (list: string | null, known: readonly string[]) =>
  Boolean(list) && (list as string).split(',').every((part) => known.includes(part))

/** The filters that a link into the list carries. What it does not know is left out. */
export function readFilters(parameters: URLSearchParams): OrderFilters {
  const status = parameters.get('status')
  const fulfillment = parameters.get('fulfillment_status')
  return {
    status: areAll(status, ORDER_STATUSES) ? (status as string) : 'all',
    ...(areAll(fulfillment, FULFILLMENT_STATUSES) && { fulfillment_status: fulfillment as string }),
    ...(parameters.get('possible_duplicate') === '1' && { possible_duplicate: true }),
  }
}
