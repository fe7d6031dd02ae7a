import { useCustomer } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { idOrNull } from '@/ui/field-texts'
import { CustomerCombobox } from './customer-combobox'
import { CustomerDetailsCard } from './customer-details-card'
import { DeliveryAddressCard } from './delivery-address-card'
import { OrderHistory } from './order-history'
import { PasteToAttach } from './paste-to-attach'
import { RecentCustomers } from './recent-customers'

interface CustomerPanelProps {
  /** The customer's id; empty for a guest. */
  value: string
  onChange: (customerId: string) => void
  /** In place of `onChange` for a customer who comes with the address that was filled in. */
  onPasteFill?: (customerId: string) => void
  onAddressFill?: (address: string | null) => void
  onLocationFill?: (location: Location | null) => void
}

const ignore = () => {}

/** Whom the sale is for: chosen here, or seen and changed. */
export default function CustomerPanel({
  value,
  onChange,
  onPasteFill = onChange,
  onAddressFill = ignore,
  onLocationFill = ignore,
}: CustomerPanelProps) {
  const read = useCustomer(idOrNull(value))
  const customer = value ? read.data?.data : undefined
  return (
    <div className="grid grid-cols-1 gap-4">
      <CustomerCombobox aria-label="Customer" value={value} onChange={onChange} createLabel="New" />
      {value && read.isLoadingError && (
        <>
          <LoadFailed form="notice" what="The customer" read={read} />
          <Button variant="outline" onClick={() => onChange('')}>
            Clear customer
          </Button>
        </>
      )}
      {customer && read.data ? (
        // What is being edited belongs to this customer alone.
        <div key={customer.id} className="grid grid-cols-1 gap-4">
          <CustomerDetailsCard customer={customer} />
          <DeliveryAddressCard customer={customer} />
          <OrderHistory customer={customer} credit={read.data.meta} />
          <Button variant="outline" onClick={() => onChange('')}>
            Clear customer
          </Button>
        </div>
      ) : (
        <>
          <PasteToAttach onCustomerFill={onPasteFill} onAddressFill={onAddressFill} onLocationFill={onLocationFill} />
          <RecentCustomers onChoose={onChange} />
        </>
      )}
    </div>
  )
}
