import { Plus } from 'lucide-react'
import { useState } from 'react'
import { customerMark } from '@/customers/customer-mark'
import { type Customer, useCustomer, useCustomers } from '@/data/customers/customers'
import { joinKnown } from '@/data/orders/recipient'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { cn } from '@/ui/cn'
import { idOrNull } from '@/ui/field-texts'
import { OnDemand } from '@/ui/overlay/on-demand'
import { RecordPicker } from '@/ui/picker/record-picker'

interface CustomerComboboxProps {
  /** The customer's id; empty for a guest. */
  value: string
  onChange: (customerId: string) => void
  /** Stands beside the plus sign where there is room. */
  createLabel?: string
  className?: string
  id?: string
  'aria-label'?: string
}

const loadDialog = () => import('./new-customer-dialog')
const useFound = (search: string) => useCustomers(undefined, 20, search)

/** Finds the customer of a sale, or creates one. */
export function CustomerCombobox({ value, onChange, createLabel, className, ...field }: CustomerComboboxProps) {
  const [creating, setCreating] = useState(false)
  const read = useCustomer(idOrNull(value))
  const customer = read.data?.data ?? null
  const unread = read.isLoadingError ? `Customer #${value}` : 'Loading…'
  return (
    <div className={cn('flex gap-2', className)}>
      <div className="min-w-0 flex-1">
        <RecordPicker<Customer>
          {...field}
          useFound={useFound}
          labelOf={(one) => joinKnown([one.name, customerMark(one)], ' · ')}
          namesOf={({ name, phone }) => [name, phone]}
          value={value ? customer : null}
          onChange={(chosen) => onChange(chosen ? String(chosen.id) : '')}
          placeholder={value ? unread : 'Guest customer'}
          onCreateNew={() => setCreating(true)}
          createLabel="New customer"
          createRight="customers.create"
        />
      </div>
      <Can ability="customers.create">
        <Button
          variant="outline"
          size={createLabel ? 'default' : 'icon'}
          title="Create new customer"
          aria-label={createLabel ? undefined : 'Create new customer'}
          onClick={() => setCreating(true)}
        >
          <Plus aria-hidden />
          {createLabel}
        </Button>
      </Can>
      <OnDemand
        load={loadDialog}
        open={creating}
        onOpenChange={setCreating}
        onCreated={(created: Customer) => onChange(String(created.id))}
      />
    </div>
  )
}
