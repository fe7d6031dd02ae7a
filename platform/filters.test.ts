import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { CashbookFilters } from '@/data/books/cashbook'
import type { AccountingLogFilters } from '@/data/books/entries'
import type { TransactionFilters } from '@/data/books/transactions'
import type { MediaFilters } from '@/data/catalogue/media'
import type { ProductFilters } from '@/data/catalogue/products'
import type { AssessmentFilters } from '@/data/fraud/fraud'
import type { ActivityFilters } from '@/data/insights/activity'
import type { CycleCountFilters } from '@/data/inventory/cycle-counts'
import type { LotFilters, MovementFilters, StockFilters, WasteStatsFilters } from '@/data/inventory/inventory'
import type { PurchaseOrderFilters } from '@/data/inventory/purchase-orders'
import type { SerialNumberFilters } from '@/data/inventory/serials'
import type { SupplierFilters } from '@/data/inventory/suppliers'
import type { OrderFilters } from '@/data/orders/orders'
import type { PaymentLinkFilters } from '@/data/payments/payment-links'
import type { PaymentFilters } from '@/data/payments/payments'
import { fullQueryString } from '@/data/query'
import type { NotificationLogFilters } from '@/data/settings/notification-log'

/** Each filter of a list with a value that changes what the demo shop's list holds. */
const list = <Filters extends object>(path: string, filters: Required<Omit<Filters, 'page' | 'per_page'>>) =>
  Object.entries(filters).map(([name, value]) => ({ path, name, value }))

const NOTHING = 'nothing is called so'
const NEVER = { from: '2099-01-01', to: '2001-01-01' }
const NEVER_DATED = { date_from: NEVER.from, date_to: NEVER.to }
const NOWHERE = { product_id: 99999, product_variant_id: 99999, warehouse_id: 99999 }

test.each(
  [
    list<SupplierFilters>('/v1/purchasing/suppliers', { search: NOTHING, status: false }),
    list<PurchaseOrderFilters>('/v1/purchasing/purchase-orders', {
      search: NOTHING,
      status: 'cancelled',
      supplier_id: 99999,
      warehouse_id: 99999,
      ...NEVER_DATED,
    }),
    list<ProductFilters>('/v1/catalog/products', {
      q: NOTHING,
      status: 'archived',
      category_id: 99999,
      stock: 'out',
      sort: 'name:asc',
    }),
    list<Omit<OrderFilters, 'has_link'>>('/v1/sales/orders', {
      status: 'cancelled',
      source: 'none',
      fulfillment_type: 'pickup',
      fulfillment_status: 'returned',
      q: NOTHING,
      ...NEVER,
      possible_duplicate: true,
      archived: true,
      with_items: true,
    }),
    list<Pick<OrderFilters, 'has_link'>>('/v1/sales/orders?status=draft', { has_link: true }),
    list<PaymentFilters>('/v1/accounting/payments', {
      search: NOTHING,
      direction: 'out',
      payment_method_id: 99999,
      ...NEVER_DATED,
    }),
    list<PaymentLinkFilters>('/v1/accounting/payment-links', {
      search: NOTHING,
      status: 'cancelled',
      gateway: 'sslcommerz',
      payable_type: 'income',
      payable_id: 99999,
    }),
    list<CashbookFilters>('/v1/accounting/cashbook', {
      direction: 'out',
      category_id: 99999,
      party_id: 99999,
      method: 'none',
      ...NEVER_DATED,
      search: NOTHING,
    }),
    list<TransactionFilters>('/v1/accounting/transactions', {
      search: NOTHING,
      type: 'none',
      category_id: 99999,
      party_id: 99999,
      ...NEVER_DATED,
    }),
    list<AccountingLogFilters>('/v1/accounting/log', {
      search: NOTHING,
      category_id: 99999,
      party_id: 99999,
      ...NEVER_DATED,
      status: 'partial',
      type: 'expense',
    }),
    list<StockFilters>('/v1/inventory/stocks', { ...NOWHERE, search: NOTHING, low_stock: true }),
    list<MovementFilters>('/v1/inventory/movements', { ...NOWHERE, type: 'waste', ...NEVER_DATED }),
    list<LotFilters>('/v1/inventory/lots', { ...NOWHERE, expiring_after: NEVER.from, expiring_before: NEVER.to }),
    list<WasteStatsFilters>('/v1/inventory/waste/stats', { ...NOWHERE, ...NEVER }),
    list<CycleCountFilters>('/v1/inventory/cycle-counts', NEVER_DATED),
    list<SerialNumberFilters>('/v1/inventory/serial-numbers', { search: NOTHING, status: 'returned' }),
    list<AssessmentFilters>('/v1/fraud/assessments', {
      search: NOTHING,
      decision: 'none',
      min_score: 101,
      max_score: -1,
      ...NEVER,
    }),
    list<MediaFilters>('/v1/media', { search: NOTHING, type: 'video', collection: 'none' }),
    list<ActivityFilters>('/v1/activity', {
      search: NOTHING,
      user_id: '99999',
      event: 'none',
      subject_type: 'none',
      subject_id: '99999',
      ...NEVER,
    }),
    list<NotificationLogFilters>('/v1/notifications/logs', {
      search: NOTHING,
      channel: 'email',
      status: 'failed',
      ...NEVER,
    }),
  ].map((filters) => ({ path: filters[0].path, filters })),
)('the platform knows every filter of $path', async ({ filters }) => {
  const { send } = platformClient()
  const read = async (path: string) => JSON.stringify(await send(`GET ${path}`))
  const ignored = []
  for (const { path, name, value } of filters) {
    const query = fullQueryString({ [name]: value })
    const filtered = path.includes('?') ? `${path}&${query.slice(1)}` : `${path}${query}`
    if ((await read(path)) === (await read(filtered))) ignored.push(filtered)
  }
  expect(ignored).toEqual([])
})
