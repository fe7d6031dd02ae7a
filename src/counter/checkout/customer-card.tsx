import { AdvanceNote } from '@/customers/advance-note'
import type { FulfillmentType } from '@/data/orders/order-status'
import { Field } from '@/ui/base/field'
import { cn } from '@/ui/cn'
import { idOrNull } from '@/ui/field-texts'
import { CustomerCombobox } from '../customer/customer-combobox'
import { PasteToAttach } from '../customer/paste-to-attach'
import { CourierBooking, type CourierBookingProps } from './courier-booking'
import { DeliveryAddress, type DeliveryAddressProps } from './delivery-address'
import { DeliveryQuote } from './delivery-quote'
import type { ShippingQuote } from './use-delivery'

export interface CustomerCardProps extends DeliveryAddressProps, CourierBookingProps {
  fulfillment: FulfillmentType
  /** The customer's id; empty for a guest. */
  customer: string
  onCustomerChange: (customerId: string) => void
  /** The customer of a pasted message, whose address was filled in just before. */
  onCustomerFill: (customerId: string) => void
  /** The street of a pasted message; null where it names none. */
  onAddressFill: (address: string | null) => void
  /** The shop books couriers for its counter by itself. */
  autoDispatchActive: boolean
}

/** Whom the sale is for and, for a delivery, where it goes. */
export function CustomerCard({ shipping, ...props }: CustomerCardProps & { shipping: ShippingQuote }) {
  const { customer, location, autoDispatchActive } = props
  const isDelivery = props.fulfillment === 'delivery'
  return (
    <section
      aria-label="Customer and delivery"
      className={cn('rounded-card border', isDelivery ? 'border-brand-light/45' : 'border-success/45')}
    >
      <PasteToAttach
        onCustomerFill={props.onCustomerFill}
        onAddressFill={props.onAddressFill}
        onLocationFill={props.onLocationChange}
        className={cn('rounded-t-card px-4 pt-2.5 pb-3.5', isDelivery ? 'bg-warning-soft/60' : 'bg-success-soft/60')}
      />
      <div className="grid gap-4 p-4">
        <Field label="Customer" required={isDelivery}>
          <CustomerCombobox value={customer} onChange={props.onCustomerChange} />
        </Field>
        <AdvanceNote customerId={idOrNull(customer)} />
        {isDelivery && (
          <div className="grid gap-1.5">
            <DeliveryAddress {...props} />
            {location && <DeliveryQuote {...shipping} />}
          </div>
        )}
        {isDelivery && autoDispatchActive && <CourierBooking {...props} />}
      </div>
    </section>
  )
}
