import type { OrderStatusCounts } from '@/data/orders/orders'
import { FilterTabs } from '@/ui/base/filter-tabs'
import { STATUS_TAB_LABELS } from './filters'

interface OrderStatusTabsProps {
  /** One status, or several joined by ",": an address may select several tabs at once. */
  status: string
  counts?: OrderStatusCounts
  onChange: (status: string) => void
}

export const OrderStatusTabs = ({ status, counts, onChange }: OrderStatusTabsProps) => (
  <FilterTabs
    label="Order status"
    options={Object.entries(STATUS_TAB_LABELS).map(([value, label]) => ({
      value,
      label,
      count: counts?.[value as keyof OrderStatusCounts],
    }))}
    chosen={status.split(',')}
    onChoose={onChange}
  />
)
