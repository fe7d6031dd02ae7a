import { Warehouse } from 'lucide-react'
import { useAllowedWarehouses } from '@/data/counter/counter'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { Combobox } from './combobox'

interface WarehouseSelectProps {
  /** The id as text; empty while none is chosen. */
  value: string
  onChange: (id: string) => void
  className?: string
}

/** The compact warehouse picker. Where there is nothing to choose from, there is no picker. */
export function WarehouseSelect({ value, onChange, className }: WarehouseSelectProps) {
  const { data: warehouses = [] } = useAllowedWarehouses()
  if (warehouses.length === 0) return null
  return (
    <div
      className={cn(
        fieldClass,
        'grid h-9 grid-cols-[auto_minmax(0,1fr)] items-center pr-0 focus-within:border-primary focus-within:ring-[3px] focus-within:ring-primary/22',
        className,
      )}
    >
      <Warehouse aria-hidden className="size-4 text-muted-text" />
      <Combobox
        aria-label="Warehouse"
        placeholder="Warehouse"
        options={warehouses.map(({ id, name, code }) => ({
          value: String(id),
          label: code ? `${name} · ${code}` : name,
        }))}
        value={value}
        onChange={onChange}
        className="h-full border-0 bg-transparent pl-2 shadow-none focus:ring-0"
      />
    </div>
  )
}
