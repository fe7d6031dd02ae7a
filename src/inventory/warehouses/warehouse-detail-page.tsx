import { useWarehouse, type Warehouse } from '@/data/inventory/warehouses'
import { StockTable } from '@/inventory/stock-table/stock-table'
import { navigate, useRouteId } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Card } from '@/ui/base/card'
import { PageHeader } from '@/ui/base/page-header'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { StatRow } from '@/ui/figures/stat-row'
import { formatPhone } from '@/ui/format'
import { ActiveBadge } from '@/ui/table/column-kinds'
import { countText } from '@/ui/table/labels'
import { WarehouseActions } from './warehouse-actions'

const LIST = '/dashboard/inventory/warehouses'

/** One warehouse, and what lies in it. */
export default function WarehouseDetailPage() {
  const id = useRouteId()
  const read = useWarehouse(id)
  const warehouse = read.data?.data
  const name = warehouse?.name ?? 'Warehouse'
  return (
    <>
      <PageHeader
        title={name}
        description={warehouse?.code && `Code ${warehouse.code}`}
        breadcrumbs={[
          { label: 'Inventory', href: '/dashboard/inventory' },
          { label: 'Warehouses', href: LIST },
          { label: name },
        ]}
        shortActions
        actions={
          warehouse && (
            <WarehouseActions
              warehouse={warehouse}
              showView={false}
              onDeleted={() => navigate(LIST, { replace: true })}
            />
          )
        }
      />
      <RecordPage
        id={id}
        read={read}
        what="The warehouse"
        missing={{
          title: 'Warehouse not found',
          description: 'This warehouse may have been deleted or you do not have access to it.',
          list: { label: 'Warehouses', href: '/dashboard/inventory/warehouses' },
        }}
        skeleton={<Skeleton className="h-64" />}
      >
        {({ data }) => <WarehouseFacts warehouse={data} />}
      </RecordPage>
    </>
  )
}

const WarehouseFacts = ({ warehouse }: { warehouse: Warehouse }) => (
  <div className="grid grid-cols-1 gap-4">
    <Card className="flex flex-wrap items-center gap-x-5 gap-y-2 px-4 py-3 text-table">
      <span className="flex gap-2">
        <ActiveBadge active={warehouse.is_active} />
        {warehouse.is_default && <Badge variant="success">Default</Badge>}
      </span>
      <Fact label="Manager" value={warehouse.manager_name} />
      <Fact label="Phone" value={warehouse.phone && formatPhone(warehouse.phone)} />
      {warehouse.address && <span className="text-muted-text">{warehouse.address}</span>}
    </Card>
    <StatRow
      className="mb-0"
      stats={[
        { label: 'SKUs', value: countText(warehouse.stock_totals?.sku_count ?? 0) },
        { label: 'On hand', value: countText(warehouse.stock_totals?.total_quantity ?? 0) },
        { label: 'Reserved', value: countText(warehouse.stock_totals?.total_reserved ?? 0) },
      ]}
    />
    <StockTable warehouseId={warehouse.id} hideWarehouseColumn />
  </div>
)

const Fact = ({ label, value }: { label: string; value: string | null }) => (
  <span>
    <span className="text-muted-text">{label}:</span> <span className="font-medium text-heading">{value || '—'}</span>
  </span>
)
