import { useState } from 'react'
import { customerMark } from '@/customers/customer-mark'
import { type Customer, useCustomers } from '@/data/customers/customers'
import type { OrderCustomer } from '@/data/orders/orders'
import { OnDemand } from '@/ui/overlay/on-demand'
import { RecordPicker } from '@/ui/picker/record-picker'

type Named = Pick<Customer, 'id' | 'name' | 'phone'> & Partial<Customer>

interface CustomerPickerProps {
  /** Null is a walk-in. */
  value: number | null
  /** The order's own customer, who may not be among those found. */
  known: OrderCustomer | null
  onChange: (id: number | null) => void
  id?: string
}

const loadSheet = () => import('./new-customer-sheet')
const useFound = (search: string) => useCustomers(undefined, undefined, search)

export function CustomerPicker({ value, known, onChange, ...field }: CustomerPickerProps) {
  const [creating, setCreating] = useState(false)
  const [chosen, setChosen] = useState<Named | null>(known)
  const choose = (customer: Named | null) => {
    setChosen(customer)
    onChange(customer?.id ?? null)
  }
  return (
    <>
      <RecordPicker<Named>
        {...field}
        useFound={useFound}
        labelOf={(one) => {
          const mark = customerMark(one)
          return mark ? `${one.name} (${mark})` : one.name
        }}
        namesOf={({ name, phone }) => [name, phone]}
        value={value === null ? null : chosen}
        onChange={choose}
        placeholder="Walk-in (no customer)"
        onCreateNew={() => setCreating(true)}
        createLabel="Create new customer"
        createRight="customers.create"
      />
      <OnDemand load={loadSheet} open={creating} onOpenChange={setCreating} onCreated={choose} />
    </>
  )
}
