/*
 * Puts the bulk order page together: the shared sheet gets the order columns, the examples and the
 * functions that remark on rows and send them. Rows go to the server in batches, and what was
 * created and what failed goes back to the sheet, which leaves for the order list once all are
 * created. The remark joins what the rows show with what the shop's settings add to an order.
 */
import { useQueryClient } from '@tanstack/react-query'
import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { type BulkCells, createInBatches, onLocation, useBulkDraftKey } from '@/data/bulk/bulk-entry'
import { useProducts } from '@/data/catalogue/products'
import { exampleSkus } from '@/data/catalogue/sku-options'
import { useCustomerLabels } from '@/data/customers/customer-labels'
import { SALES } from '@/data/orders/orders'
import { joinKnown } from '@/data/orders/recipient'
import { reload } from '@/data/query'
import { useIsTold } from '@/data/settings/notification-templates'
import { useSettings } from '@/data/settings/settings'
import { useTaxRates } from '@/data/settings/tax'
import { orderTaxClasses, taxRateName } from '@/data/settings/tax-classes'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { freeDeliveries, ORDER_COLUMNS } from './order-columns'
import { orderExamples } from './order-examples'

/**
 * The most rows that one request carries, so 60 rows make three requests. One failed request
 * leaves up to this many rows in the grid, a number that the page's test counts on.
 */
const BATCH = 25

/** What happens besides what was typed. */
function useAddedByItself() {
  const settings = useSettings().data?.data
  const rates = useTaxRates().data?.data ?? []
  const labels = useCustomerLabels().data?.data ?? []
  const isTold = useIsTold('order.placed')
  const isByProduct = settings?.tax_mode === 'product'
  // An order tax that prices already include adds nothing and goes unmentioned. Until the settings
  // are loaded this is undefined, and no tax is named.
  const isAdded = settings?.tax_enabled && (isByProduct || !settings.order_tax_inclusive)
  // With tax by product the order's own rates don't apply, so none are passed.
  const taxes = isAdded ? orderTaxClasses(rates, isByProduct ? [] : settings.order_tax_rate_ids) : []
  return [
    taxes.length > 0 && `${taxes.map(taxRateName).join(' and ')} is added`,
    labels.some((label) => label.is_active && label.discount_type) && 'discounts of customer labels come off',
    isTold && 'each customer gets a message',
  ]
}

export default function BulkCreateOrdersPage() {
  const cache = useQueryClient()
  const draftKey = useBulkDraftKey('orders')
  // Serves the examples only. Until it is loaded, `exampleSkus` falls back on its placeholders.
  const products = useProducts({ status: 'active', per_page: 20 })

  const added = useAddedByItself()
  const remark = (rows: BulkCells[]) =>
    rows.length > 0 ? joinKnown([freeDeliveries(rows), ...added], ' · ') : undefined

  const create = async (rows: BulkCells[]) => {
    const { created, errors } = await createInBatches('/v1/sales/orders/bulk', rows, BATCH)
    // Also runs when only some rows got through, and isn't awaited, so the sheet has its result at
    // once. Customers are included because an order can create one.
    if (created.length > 0) void reload(cache, [...SALES, ['customers']])
    return { created, errors: errors.map(onLocation) }
  }
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Bulk create' }]}
        title="Bulk create orders"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Customers are matched on phone (or created), and prices come from the catalog unless a row overrides them."
      />
      <BulkCreateSheet
        {...orderExamples(exampleSkus(products.data?.data))}
        entityLabel="Order"
        columns={ORDER_COLUMNS}
        draftKey={draftKey}
        remark={remark}
        leftOutNote="An advance is not imported: record it with “Add payment” on the order afterwards."
        bulkCreate={create}
        onAllCreated={() => navigate('/dashboard/orders')}
      />
    </>
  )
}
