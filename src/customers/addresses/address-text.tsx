import type { CustomerAddress } from '@/data/customers/customers'
import { joinAddress } from '@/data/delivery/delivery-rules'
import { Badge } from '@/ui/base/badge'

/** A saved address in one line: where it is in bold, then the rest. */
export const AddressText = ({ address }: { address: CustomerAddress }) => (
  <span className="min-w-0 flex-1 wrap-anywhere">
    {address.is_default && (
      <Badge variant="secondary" className="mr-2">
        Default
      </Badge>
    )}
    {address.district && <strong className="font-semibold text-heading">{address.district} — </strong>}
    {joinAddress([address.line1, address.area, address.postal_code])}
  </span>
)
