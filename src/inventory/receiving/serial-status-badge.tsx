import { SERIAL_STATUSES, type SerialStatus } from '@/data/inventory/serials'
import { Badge } from '@/ui/base/badge'

export const serialStatus = (status: SerialStatus) => SERIAL_STATUSES.find(({ value }) => value === status)

export const SerialStatusBadge = ({ status }: { status: SerialStatus }) => (
  <Badge variant={serialStatus(status)?.variant}>{serialStatus(status)?.label ?? status}</Badge>
)
