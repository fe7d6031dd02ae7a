import { useEffect } from 'react'
import { useResolveShipping } from '@/data/delivery/zones'
import type { FulfillmentType } from '@/data/orders/order-status'
import { toNumber } from '@/lib/money'
import type { CheckoutBillProps } from './checkout-bill'
import type { DeliveryAddressProps } from './delivery-address'

/** What a delivery to a place costs: the cheapest way that its zone offers. Null where no zone covers the place. */
function useShippingQuote(locationId: number | undefined) {
  const read = useResolveShipping(locationId)
  const zone = read.data?.data
  const [cheapest] = (zone?.methods ?? [])
    .filter((method) => method.is_active)
    .sort((a, b) => toNumber(a.cost) - toNumber(b.cost))
  return {
    quote: zone && cheapest ? { zone: zone.name, method: cheapest.name, cost: cheapest.cost } : null,
    isLoading: read.isLoading,
    failed: read.isLoadingError ? read : undefined,
  }
}

export type ShippingQuote = ReturnType<typeof useShippingQuote>

interface Delivery extends DeliveryAddressProps, Pick<CheckoutBillProps, 'adjustments' | 'onAdjustmentsChange'> {
  fulfillment: FulfillmentType
  customer: string
}

/** Keeps the sale's delivery charge at what its place costs. Answers what a delivery still lacks, as a sentence. */
export function useDelivery({ fulfillment, location, adjustments, ...sale }: Delivery) {
  const isDelivery = fulfillment === 'delivery'
  const shipping = useShippingQuote(isDelivery ? location?.id : undefined)
  const { quote, isLoading } = shipping

  const charge = quote?.cost ?? ''
  const { onAdjustmentsChange } = sale
  useEffect(() => {
    if (!isDelivery || isLoading || adjustments.shipping === charge) return
    onAdjustmentsChange({ ...adjustments, shipping: charge })
  }, [isDelivery, isLoading, charge, adjustments, onAdjustmentsChange])

  const missing = () => {
    if (sale.customer === '') return 'Pick the customer first'
    if (!location) return 'Pick where the parcel goes'
    if (!sale.deliveryAddress.trim()) return 'Enter the address'
    if (isLoading) return 'The delivery charge is being worked out'
    if (!quote) return 'No shipping zone covers the location'
  }
  return { shipping, missing: isDelivery ? missing() : undefined }
}
