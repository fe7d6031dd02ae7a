import { Link2 } from 'lucide-react'
import type { FulfillmentType } from '@/data/orders/order-status'
import { Button, type ButtonProps } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { FULFILLMENT_FILL } from '../cart/fulfillment-toggle'

interface SaleButtonProps extends ButtonProps {
  fulfillment: FulfillmentType
}

/** A button that leads to the end of a sale, in the colour of its kind. */
export const SaleButton = ({ fulfillment, className, ...props }: SaleButtonProps) => (
  <Button
    size="lg"
    variant="success"
    {...props}
    className={cn(
      FULFILLMENT_FILL[fulfillment],
      fulfillment === 'delivery' && 'enabled:hover:bg-brand-light/90',
      'lg:min-w-44',
      className,
    )}
  />
)

interface PlaceButtonProps extends SaleButtonProps {
  /** Says that the customer also gets a payment link; absent when they get none. */
  linkLabel?: string
}

export const PlaceButton = ({ linkLabel, ...props }: PlaceButtonProps) => (
  <SaleButton {...props}>
    {linkLabel && !props.loading && <Link2 aria-hidden />}
    {linkLabel ?? 'Place order'}
  </SaleButton>
)
