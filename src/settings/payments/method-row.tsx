/*
 * Shows one payment method as a list row with its picture, name, a line on where it is offered,
 * and a switch. Pressing the row calls `onOpen`, while the switch saves the new state straight
 * away without opening anything. Gateways get no switch here.
 */
import { ChevronRight } from 'lucide-react'
import { CONTEXTS_OF } from '@/data/payments/payment-contexts'
import { type PaymentMethod, useUpdatePaymentMethod } from '@/data/payments/payment-methods'
import { Switch } from '@/ui/base/switch'
import { cn } from '@/ui/cn'
import { MethodPicture } from './method-picture'
import { CONTEXT_WORDS } from './payment-groups'

/** Where a method is offered by now. */
function OfferLine({ method }: { method: PaymentMethod }) {
  // Only the flags that apply to the type are looked at, so one that is set but has no meaning for
  // this type is not listed.
  const offered = CONTEXTS_OF[method.type].filter((flag) => method[flag])
  // Switched on with no place to be offered is easy to overlook, so it gets the warning colour.
  const isLost = method.is_active && offered.length === 0
  return (
    <span className={cn('block text-small', isLost ? 'text-warning-strong' : 'text-muted-text')}>
      {!method.is_active && 'Off — not offered anywhere'}
      {isLost && 'On, but not offered anywhere yet'}
      {method.is_active && offered.map((flag) => CONTEXT_WORDS[flag].name).join(' · ')}
    </span>
  )
}

/** The whole row opens the method; its switch answers by itself. */
export function MethodRow({ method, onOpen }: { method: PaymentMethod; onOpen: () => void }) {
  const { id, label, type, is_active } = method
  // The message reads the state from the request that was sent, not from `method`, which may have
  // been refreshed or not by then.
  const toggle = useUpdatePaymentMethod({
    done: (_, { body }) => `${label} turned ${body.is_active ? 'on' : 'off'}`,
    failed: 'Failed to update payment method',
  })
  // The button's `after` layer is stretched over the `li`, which is why the `li` is `relative`.
  // The switch is a sibling of the button, raised by `z-1`; below that layer, its clicks would
  // open the method.
  return (
    <li className="relative flex min-h-15 items-center gap-3 px-4 py-2 last:rounded-b-card hover:bg-muted">
      <button
        type="button"
        onClick={onOpen}
        className="flex min-w-0 flex-1 items-center gap-3 text-start after:absolute after:inset-0"
      >
        <span className="contents max-[20rem]:hidden">
          <MethodPicture method={method} />
        </span>
        <span className="min-w-0">
          <span className={cn('block truncate font-medium', is_active ? 'text-heading' : 'text-muted-text')}>
            {label}
          </span>
          <OfferLine method={method} />
        </span>
      </button>
      {type !== 'gateway' && (
        <Switch
          className="z-1"
          aria-label={`${label} active`}
          checked={is_active}
          disabled={toggle.isResting}
          onCheckedChange={(on) => toggle.mutate({ id, body: { is_active: on } })}
        />
      )}
      <ChevronRight aria-hidden className="size-4 shrink-0 text-muted-text" />
    </li>
  )
}
