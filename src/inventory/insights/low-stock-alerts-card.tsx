import { TriangleAlert } from 'lucide-react'
import { type LowStockRow, useLowStockReport } from '@/data/insights/reports'
import { InsightCard } from './insight-card'
import { GoodsRows } from './insight-rows'

export function LowStockAlertsCard() {
  const report = useLowStockReport({ limit: 5, include_out_of_stock: true })
  const list = (
    <GoodsRows<LowStockRow>
      figures={['Available', 'Threshold']}
      rows={report.data}
      keyOf={(row) => `${row.product_id}/${row.product_variant_id ?? 0}/${row.name}`}
      figuresOf={(row) => [row.available, row.threshold]}
    />
  )
  return (
    <InsightCard
      title="Low stock alerts"
      icon={TriangleAlert}
      iconClass="text-warning"
      href="/dashboard/reports/view?slug=inventory-low-stock"
      read={report}
      empty={report.data?.length === 0 && 'No low-stock items.'}
      skeleton={list}
    >
      {list}
    </InsightCard>
  )
}
