import type { SerialNumber } from '@/data/inventory/serials'
import { define } from '../core/module'
import { matches, paged } from '../core/query'
import { wrongField } from '../core/refusal'
import { storedRoutes } from '../core/stored'
import type { Shop } from '../core/world'
import { refuseKnownSerial } from '../engines/inventory/stock-receipts'
import { namesOf, products, type SerialRecord, serials, warehouseName } from '../records/stock'

const show = (shop: Shop, record: SerialRecord): SerialNumber => ({
  ...record,
  ...namesOf(shop, record),
  warehouse: record.warehouse_id ? warehouseName(shop, record.warehouse_id) : null,
})

const SERIALS = '/v1/inventory/serial-numbers'

const stored = storedRoutes<SerialRecord>({
  path: SERIALS,
  table: 'serials',
  label: 'This serial number',
  defaults: () => ({
    product_variant_id: null,
    warehouse_id: null,
    status: 'in_stock',
    warranty_until: null,
    notes: null,
  }),
  show: (record, { shop }) => show(shop, record),
})

export default define({
  routes: {
    ...stored,
    [`GET ${SERIALS}`]: ({ shop, query }) => {
      const all = serials(shop).newest()
      const count = (status: SerialRecord['status']) => all.filter((one) => one.status === status).length
      const found = all
        .filter((one) => !query.text('status') || one.status === query.text('status'))
        .map((one) => show(shop, one))
        .filter(({ serial, product }) => matches(query.text('search'), serial, product.name, product.sku))
      return paged(found, query, { kpi: { total: all.length, in_stock: count('in_stock'), sold: count('sold') } })
    },
    [`POST ${SERIALS}`]: (call) => {
      const { shop, body } = call
      if (!body.serial?.trim()) throw wrongField('serial', 'Type a serial number.')
      products(shop).find(body.product_id)
      refuseKnownSerial(shop, body.serial)
      return stored[`POST ${SERIALS}`](call)
    },
    [`PUT ${SERIALS}/{id}`]: (call) => {
      refuseKnownSerial(call.shop, call.body.serial, call.id)
      return stored[`PUT ${SERIALS}/{id}`](call)
    },
  },
})
