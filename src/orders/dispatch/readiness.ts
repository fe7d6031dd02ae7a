import type { Consignment } from '@/data/delivery/consignments'
import { flagReason } from '@/data/delivery/delivery-rules'
import type { DispatchPreflightRow, DispatchResult } from '@/data/delivery/dispatch'
import { countOf } from '@/lib/count-of'
import type { Reason } from '@/orders/reasons'
import type { BadgeVariant } from '@/ui/base/badge'

/** What the readiness check of an order means for sending it. */

export const isBlocked = (row: DispatchPreflightRow) => row.blockers.length > 0

export const isFlagged = (row: DispatchPreflightRow) => row.fraud_risk_level === 'high' || row.is_possible_duplicate

export const idsOf = (rows: DispatchPreflightRow[]) => new Set(rows.map((row) => row.order_id))

/** What goes unless somebody decides otherwise. */
export const readyIds = (rows: DispatchPreflightRow[]) =>
  idsOf(rows.filter((row) => !isBlocked(row) && !isFlagged(row)))

/** What can be mended on the spot. */
export type FixKind = 'address' | 'location' | 'courier-area'

/** The way to mend what keeps an order: on the spot, or on another page. */
type Fix = { label: string } & ({ kind: FixKind } | { href: string })

export function fixOf(row: DispatchPreflightRow): Fix | undefined {
  if (row.needs_address) return { kind: 'address', label: 'Fix address' }
  if (row.needs_location) return { kind: 'location', label: 'Set location' }
  if (row.needs_courier_area) return { kind: 'courier-area', label: 'Pick location' }
  if (row.needs_courier) return { href: '/dashboard/shipping/zones', label: "Set the zone's courier" }
  if (row.needs_courier_connection) return { href: '/dashboard/couriers', label: 'Connect the courier' }
}

export function fraudMark(row: DispatchPreflightRow): { text: string; variant: BadgeVariant } {
  const { fraud_risk_level: level, fraud_report_count: reports } = row
  if (row.fraud_checked_at === null) return { text: 'Not checked', variant: 'info' }
  if (isFlagged(row)) return { text: flagReason(row) ?? '', variant: 'warning' }
  if (level === 'medium') {
    const text = reports > 0 ? countOf(reports, 'fraud report') : 'confirm first'
    return { text: `Caution · ${text}`, variant: 'warning' }
  }
  return { text: level ? `${level.replace('_', ' ')} risk` : 'Checked', variant: 'success' }
}

/** The awaited parcels, once their couriers have taken or refused every one of them. */
export function decided<Parcel extends Pick<Consignment, 'id' | 'status'>>(parcels: Parcel[], awaited: number[]) {
  const found = parcels.filter((parcel) => awaited.includes(parcel.id))
  const isDone = found.length === awaited.length && found.every((parcel) => parcel.status !== 'claimed')
  return isDone ? found : null
}

export const isRefused = (parcel: Pick<Consignment, 'status'>) => parcel.status === 'dispatch_failed'

/** What became of a batch, in one line. */
export function summaryOf(parcels: Pick<Consignment, 'status'>[], blocked: number) {
  const failed = parcels.filter(isRefused).length
  const parts = [`${parcels.length - failed} dispatched`]
  if (failed > 0) parts.push(`${failed} failed`)
  if (blocked > 0) parts.push(`${blocked} blocked at send time`)
  return parts.join(' · ')
}

/** Which orders of a batch stayed in the shop, and why. */
export function reasonsOf(
  parcels: Pick<Consignment, 'status' | 'order_number' | 'dispatch_error'>[],
  blocked: DispatchResult['blocked'],
  rows: Pick<DispatchPreflightRow, 'order_id' | 'order_number'>[] = [],
) {
  const numberOf = (id?: number) => rows.find(({ order_id }) => order_id === id)?.order_number
  const reasons = [
    ...parcels
      .filter(isRefused)
      .map(({ order_number, dispatch_error }) => ({ number: order_number, why: dispatch_error })),
    ...blocked.map(({ order_id, reason }) => ({ number: numberOf(order_id), why: reason })),
  ]
  return reasons.flatMap(({ number, why }): Reason[] => (why ? [{ number, why }] : []))
}
