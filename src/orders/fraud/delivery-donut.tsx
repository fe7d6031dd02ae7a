import type { CSSProperties } from 'react'
import { Chart } from '@/ui/figures/chart'

/** Here colours are states: green arrived, crimson came back. */
const COLORS = { '--chart-1': 'var(--success)', '--chart-2': 'var(--destructive)' } as CSSProperties

export const DeliveryDonut = ({ success, cancel }: { success: number; cancel: number }) => (
  <div style={COLORS}>
    <Chart
      type="donut"
      height={220}
      data={{ labels: ['Successful', 'Cancelled'], series: { parcels: [success, cancel] } }}
      series={['parcels']}
    />
  </div>
)
