import { Badge } from '@/ui/base/badge'

/** Marks what somebody typed, rather than what an order or a purchase posted. */
export const ManualBadge = ({ reference }: { reference: string | null }) =>
  reference == null && <Badge variant="outline">Manual</Badge>
