import { SwitchField } from '@/ui/base/switch-field'
import { shopNow } from '@/ui/format'

export interface CourierBookingProps {
  instantDispatch: boolean
  onInstantDispatchChange: (on: boolean) => void
  /** Minutes after which the courier of a delivery is booked. */
  autoDispatchDelayMinutes: number
  /** The hour at which all of a day's deliveries are booked instead: "18:00". */
  autoDispatchDailyAt?: string
}

/** When the shop's automation hands the parcel over, and the way to do it now. */
export function CourierBooking({
  instantDispatch,
  onInstantDispatchChange,
  autoDispatchDelayMinutes: minutes,
  autoDispatchDailyAt: hour,
}: CourierBookingProps) {
  if (!hour && minutes <= 0) {
    return (
      <p className="text-small text-muted-text">
        <b className="font-semibold text-heading">Courier booked automatically. </b>
        This sale goes to delivery the moment it is saved — there is no cancel window.
      </p>
    )
  }
  const day = hour && shopNow().slice(11) > hour ? 'tomorrow ' : ''
  return (
    <SwitchField
      label="Deliver instantly"
      hint={
        instantDispatch
          ? 'Courier booked the moment this sale is saved — there is no cancel window.'
          : `Courier is booked automatically ${hour ? `${day}at ${hour}` : `in ${minutes} min`}. Turn this on to book it now instead.`
      }
      value={instantDispatch}
      onChange={onInstantDispatchChange}
    />
  )
}
