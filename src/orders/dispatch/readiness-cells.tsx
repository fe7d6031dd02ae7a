import type { DispatchPreflightRow } from '@/data/delivery/dispatch'
import { toNumber } from '@/lib/money'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { formatPhone } from '@/ui/format'
import { fraudMark, isBlocked } from './readiness'

/** What the review shows of an order, in a table's cells or below each other on a phone. */

interface RowProps {
  row: DispatchPreflightRow
}

/** A badge whose sentence may take several lines. */
const MessageBadge = ({ variant, text }: { variant: BadgeVariant; text: string }) => (
  <Badge variant={variant} className="h-auto justify-self-start rounded-[0.625rem] whitespace-normal">
    <span>{text}</span>
  </Badge>
)

export const Recipient = ({ row }: RowProps) => (
  // Cut lines need room above, or Bengali vowel signs are clipped.
  <div className="min-w-0 [&>.truncate]:-mt-0.5 [&>.truncate]:pt-0.5">
    <p className="font-medium wrap-anywhere text-heading">{row.customer_name ?? '—'}</p>
    {row.customer_phone && <p className="tabular-nums">{formatPhone(row.customer_phone)}</p>}
    {row.customer_address && (
      <p title={row.customer_address} className="truncate text-small text-muted-text">
        {row.customer_address}
      </p>
    )}
  </div>
)

export function Provider({ row: { courier_name, estimated_fee } }: RowProps) {
  if (!courier_name) return null
  const fee = estimated_fee === null ? '' : ` · ৳${toNumber(estimated_fee).toLocaleString()}`
  return <Badge variant="success">{courier_name + fee}</Badge>
}

const LEVELS = { area: 'Area', zone: 'Zone', city: 'District' }

export function Destination({ row }: RowProps) {
  const { resolved_courier_location: area, matched_location: place } = row
  if (isBlocked(row)) return <MessageBadge variant="destructive" text={row.blockers.join('; ')} />
  if (!area) {
    return (
      <p title={place?.path} className="truncate text-muted-text">
        {place?.path ?? '—'}
      </p>
    )
  }
  return (
    <div title={area.path} className="min-w-0">
      <p className="flex items-center gap-1.5">
        <span className="truncate font-semibold text-heading">{area.name}</span>
        <Badge variant={area.level === 'city' ? 'warning' : 'secondary'}>{LEVELS[area.level]}</Badge>
        <span className="text-small text-muted-text">{area.source === 'override' ? 'picked' : 'auto'}</span>
      </p>
      {place && <p className="truncate text-small text-muted-text">{place.path}</p>}
    </div>
  )
}

export const PaymentNote = ({ text }: { text?: string }) => text && <MessageBadge variant="warning" text={text} />

export const FraudCheck = ({ row }: RowProps) => <MessageBadge {...fraudMark(row)} />
