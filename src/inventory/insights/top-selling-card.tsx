import { TrendingUp } from 'lucide-react'
import { type FastMovingRow, useFastMoving } from '@/data/insights/reports'
import { InsightCard } from './insight-card'
import { GoodsRows } from './insight-rows'

export function TopSellingCard() {
  const report = useFastMoving({ limit: 5 })
  const list = (
    <GoodsRows<FastMovingRow>
      figures={['Sold', 'Units / day']}
      rows={report.data}
      keyOf={(row) => String(row.product_id)}
      figuresOf={(row) => [row.units_out, row.daily_velocity]}
    />
  )
  return (
    <InsightCard
      title="Top selling"
      icon={TrendingUp}
      read={report}
      empty={report.data?.length === 0 && 'No sales in the window yet.'}
      skeleton={list}
    >
      {list}
    </InsightCard>
  )
}
