import { ArrowRight, Warehouse } from 'lucide-react'
import type { ReactNode } from 'react'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { Field } from '@/ui/base/field'
import type { ShiftForm } from './transfers'

interface WarehouseRouteProps {
  form: ShiftForm
  /** What each end holds. */
  fromNote?: ReactNode
  toNote?: ReactNode
}

/** From where to where. */
export const WarehouseRoute = ({ form, fromNote, toNote }: WarehouseRouteProps) => (
  <div className="grid grid-cols-[minmax(0,1fr)_1rem_minmax(0,1fr)] items-start gap-x-2">
    <Field
      label={
        <span className="flex items-center gap-1.5">
          <Warehouse aria-hidden className="size-3.5 text-muted-text" />
          From
        </span>
      }
      hint={fromNote}
    >
      <WarehousePicker short clearable={false} placeholder="Source…" {...form.value('from')} />
    </Field>
    <ArrowRight aria-hidden className="mt-9 size-4 text-muted-text" />
    <Field label="To" hint={toNote}>
      <WarehousePicker
        short
        clearable={false}
        placeholder="Destination…"
        except={form.watch('from')}
        {...form.value('to')}
      />
    </Field>
  </div>
)
