import type { AddressDraft } from '@/customers/addresses/customer-address-list'
import type { AddressInput, CustomerAddress } from '@/data/customers/customers'
import { joinAddress, savedPlace } from '@/data/delivery/delivery-rules'

/** Where a customer lives, without the district. */
export const addressText = ({ line1, area, postal_code }: CustomerAddress) => joinAddress([line1, area, postal_code])

/** The street alone: what was joined to it for editing has fields of its own. */
function streetOf(text: string, address?: CustomerAddress) {
  const parts = text.split(',').map((part) => part.trim())
  while (parts.length > 1 && [address?.area, address?.postal_code, ''].includes(parts.at(-1))) parts.pop()
  return parts.join(', ')
}

/** An address that stays in its place keeps what is known of that place. */
export function changedAddress({ address, location, line1 }: AddressDraft): AddressInput {
  // Where another one has become the default meanwhile, that stays.
  const standing = { id: address?.id, ...(!address?.is_default && { is_default: true }) }
  const stays = address !== undefined && (location?.id ?? null) === address.location_id
  if (stays && line1 === addressText(address)) return standing
  const { location_id, district, area } = stays ? address : savedPlace(location)
  const postalCode = stays && address.postal_code
  return {
    ...standing,
    location_id,
    district,
    area,
    line1: streetOf(line1, address),
    postal_code: postalCode && line1.includes(postalCode) ? postalCode : null,
  }
}
