import { ClipboardList } from 'lucide-react'
import { useSuppliers } from '@/data/inventory/suppliers'
import { useWarehouses, type Warehouse } from '@/data/inventory/warehouses'
import { supplierNames } from '@/inventory/suppliers/supplier-names'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { DatePicker } from '@/ui/date/date-picker'
import { today } from '@/ui/date/days'
import type { useRecordForm } from '@/ui/form/record-form'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ListField } from '@/ui/picker/list-field'
import type { PurchaseOrderValues } from './purchase-order-values'

const loadSupplierForm = () => import('@/inventory/suppliers/supplier-form')
const loadWarehouseForm = () => import('@/inventory/warehouses/warehouse-form')

const nameWithCode = ({ name, code }: Warehouse) => (code ? `${name} (${code})` : name)

interface OrderDetailsCardProps {
  form: ReturnType<typeof useRecordForm<PurchaseOrderValues>>
}

/** Whom the goods come from, where they go, and when. */
export function OrderDetailsCard({ form }: OrderDetailsCardProps) {
  const { show, panel } = useOpenRecord<never, 'supplier' | 'warehouse'>()
  const suppliers = useSuppliers()
  const orderDate = form.value('order_date')
  const choose = (field: 'supplier_id' | 'warehouse_id', id: string) =>
    form.setValue(field, id, { shouldDirty: true, shouldValidate: field === 'supplier_id' })
  return (
    <Card>
      <CardHeader>
        <CardTitle>
          <IconTitle icon={ClipboardList}>Order details</IconTitle>
        </CardTitle>
      </CardHeader>
      <CardContent className="grid items-start gap-4 sm:grid-cols-2">
        <ListField
          label="Supplier"
          what="Suppliers"
          read={suppliers}
          labelOf={supplierNames(suppliers.data?.data)}
          onlyActive
          placeholder="Select supplier…"
          createLabel="Create new supplier"
          onCreateNew={() => show('supplier')}
          createRight="purchasing.suppliers.create"
          value={form.watch('supplier_id')}
          onChange={(id) => choose('supplier_id', id)}
          {...form.error('supplier_id')}
        />
        <ListField
          label="Warehouse"
          what="Warehouses"
          read={useWarehouses()}
          onlyActive
          labelOf={nameWithCode}
          placeholder="Select warehouse…"
          createLabel="Create new warehouse"
          onCreateNew={() => show('warehouse')}
          createRight="inventory.warehouses.create"
          value={form.watch('warehouse_id')}
          onChange={(id) => choose('warehouse_id', id)}
          {...form.error('warehouse_id')}
        />
        <Field label="Order date">
          <DatePicker {...orderDate} value={orderDate.value ?? today()} />
        </Field>
        <Field label="Expected date">
          <DatePicker {...form.value('expected_date')} />
        </Field>
      </CardContent>
      <OnDemand
        load={loadSupplierForm}
        {...panel('supplier')}
        onSaved={({ id }) => choose('supplier_id', String(id))}
      />
      <OnDemand
        load={loadWarehouseForm}
        {...panel('warehouse')}
        onSaved={({ id }) => choose('warehouse_id', String(id))}
      />
    </Card>
  )
}
