/*
 * Edits the filters of the settlement page: courier, delivery dates, and whether to show what was
 * already paid out. It keeps no state of its own; each control hands the page a complete new set
 * of filters.
 */
import { useCouriers } from '@/data/delivery/couriers'
import { Can } from '@/ui/base/can'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import type { DateRange } from '@/ui/date/days'
import { Combobox } from '@/ui/picker/combobox'

export interface SettlementFilters {
  /**
   * Absent means all couriers.
   */
  courierId?: number
  /**
   * Either end may be missing; the page counts the filter as active once one of them is set.
   */
  delivered?: DateRange
  /** The parcels already paid out, in place of those that wait. */
  paidOut: boolean
}

interface SettlementFilterPanelProps {
  filters: SettlementFilters
  onChange: (filters: SettlementFilters) => void
}

export function SettlementFilterPanel({ filters, onChange }: SettlementFilterPanelProps) {
  // Keeps the other filters and overwrites the given ones, also with undefined. That is how a
  // courier is cleared: `change({ courierId: undefined })` replaces a 5 and leaves the dates
  // alone.
  const change = (changes: Partial<SettlementFilters>) => onChange({ ...filters, ...changes })
  return (
    <div className="grid gap-4">
      {/* Who keeps the books sees the parcels, but not always the couriers themselves. */}
      <Can ability="delivery.couriers.view">
        <CourierFilter value={filters.courierId} onChange={(courierId) => change({ courierId })} />
      </Can>
      <Field
        label="Delivered between"
        hint="Couriers pay out by delivery date — narrow to the batch a payout covered, then Settle all."
      >
        <DateRangePicker
          value={filters.delivered ?? {}}
          onChange={(delivered) => change({ delivered })}
          placeholder="Any date"
        />
      </Field>
      <SwitchField
        label="Already paid out"
        hint="Check a past payout instead of the outstanding list."
        value={filters.paidOut}
        onChange={(paidOut) => change({ paidOut })}
      />
    </div>
  )
}

/**
 * A component of its own, so that the couriers are read where `Can` renders it. The hook would run
 * for everybody if it stood in the panel.
 */
function CourierFilter({ value, onChange }: { value?: number; onChange: (id?: number) => void }) {
  // The picker holds text, the filter a number: 5 becomes "5" and back. An empty choice must turn
  // into undefined before the conversion, since `Number('')` is 0 and would ask for a courier with
  // that id.
  const couriers = useCouriers()
  return (
    <Field label="Courier">
      <Combobox
        options={(couriers.data?.data ?? []).map(({ id, name }) => ({ value: String(id), label: name }))}
        value={String(value ?? '')}
        onChange={(id) => onChange(id ? Number(id) : undefined)}
        read={couriers}
        placeholder={couriers.isPending ? 'Loading couriers…' : 'All couriers'}
      />
    </Field>
  )
}
