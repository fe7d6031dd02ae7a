import { useState } from 'react'
import { type Customer, useCustomers } from '@/data/customers'
import type { OrderCustomer } from '@/data/orders'
import { useDebouncedValue } from '@/ui/debounced-value'
import { formatPhone } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

type Named = Pick<Customer, 'id' | 'name' | 'phone'>

interface CustomerPickerProps {
  /** Null is a walk-in. */
  value: number | null
  /** The order's own customer, who may not be among those found. */
  known: OrderCustomer | null
  onChange: (id: number | null) => void
  id?: string
}

const loadSheet = () => import('./new-customer-sheet')

export function CustomerPicker({ value, known, onChange, ...field }: CustomerPickerProps) {
  const [search, setSearch] = useState('')
  const [creating, setCreating] = useState(false)
  const [chosen, setChosen] = useState<Named | null>(known)
  const customers = useCustomers(undefined, undefined, useDebouncedValue(search))
  const found: Named[] = customers.data?.data ?? []
  const listed = chosen && !found.some((one) => one.id === chosen.id) ? [chosen, ...found] : found

  const choose = (customer: Named | null) => {
    setChosen(customer)
    setSearch('')
    onChange(customer?.id ?? null)
  }
  return (
    <>
      <Combobox
        {...field}
        options={listed.map(({ id, name, phone }) => ({
          value: String(id),
          label: phone ? `${name} (${formatPhone(phone)})` : name,
        }))}
        value={value === null ? '' : String(value)}
        onChange={(id) => choose(listed.find((one) => String(one.id) === id) ?? null)}
        onSearch={setSearch}
        loading={customers.isFetching}
        placeholder={customers.isLoading && !search ? 'Loading…' : 'Walk-in (no customer)'}
        onCreateNew={() => setCreating(true)}
        createLabel="Create new customer"
      />
      <OnDemand load={loadSheet} open={creating} onOpenChange={setCreating} onCreated={choose} />
    </>
  )
}
