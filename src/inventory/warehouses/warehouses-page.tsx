import { CircleCheck, Plus, Star, Warehouse as WarehouseIcon } from 'lucide-react'
import { useState } from 'react'
import { useWarehouses, type Warehouse } from '@/data/inventory/warehouses'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { type Kpi, KpiStrip } from '@/ui/figures/kpi-strip'
import { formatPhone } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Absent, actionsColumn, activeColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { WarehouseActions, warehouseAddress } from './warehouse-actions'

const loadForm = () => import('./warehouse-form')

const KPIS: Kpi<'total' | 'active' | 'default'>[] = [
  { key: 'total', label: 'Warehouses', icon: WarehouseIcon },
  { key: 'active', label: 'Active', icon: CircleCheck },
  { key: 'default', label: 'Default', icon: Star },
]

/** The places where stock lies. */
export default function WarehousesPage() {
  const list = useWarehouses()
  const [isCreating, setCreating] = useState(false)
  const kpi = list.data?.meta.kpi
  const defaultName = kpi?.default && (list.data?.data.find(({ id }) => id === kpi.default)?.name ?? `#${kpi.default}`)
  return (
    <>
      <PageHeader
        title="Warehouses"
        description="Stocking locations you transfer, sell and fulfil from."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Warehouses' }]}
        actions={
          <Can ability="inventory.warehouses.create">
            <Button onClick={() => setCreating(true)}>
              <Plus aria-hidden />
              New warehouse
            </Button>
          </Can>
        }
      />
      <KpiStrip kpis={KPIS} values={kpi && { ...kpi, default: defaultName ?? '—' }} />
      <DataTable
        data={list.data?.data}
        read={list}
        columns={columns}
        what="Warehouses"
        searchPlaceholder="Search warehouses…"
        exportName="warehouses"
        selectable={false}
      />
      <OnDemand load={loadForm} open={isCreating} onOpenChange={setCreating} />
    </>
  )
}

const totalColumn = (key: keyof Warehouse['stock_totals'], header: string): Column<Warehouse> => ({
  id: key,
  accessorFn: (row) => row.stock_totals?.[key] ?? 0,
  header,
  align: 'right',
  cell: (row) => countText(row.stock_totals?.[key] ?? 0),
})

const columns: Column<Warehouse>[] = [
  {
    id: 'warehouse',
    accessorFn: ({ name, code }) => [name, code].filter(Boolean).join(' '),
    header: 'Warehouse',
    cell: ({ id, name, code, is_default }) => (
      <span className="flex items-start gap-2">
        <RowLink href={warehouseAddress(id)}>
          {name}
          <span className="block text-small font-normal text-muted-text">{code}</span>
        </RowLink>
        {is_default && <Badge variant="success">Default</Badge>}
      </span>
    ),
  },
  textColumn('manager_name', 'Manager'),
  textColumn('phone', 'Phone', { cell: ({ phone }) => (phone ? formatPhone(phone) : <Absent />) }),
  totalColumn('sku_count', 'SKUs'),
  totalColumn('total_quantity', 'On hand'),
  activeColumn(),
  actionsColumn((warehouse) => <WarehouseActions warehouse={warehouse} />),
]
