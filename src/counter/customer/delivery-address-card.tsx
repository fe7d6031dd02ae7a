import { MapPin, Pencil, Plus } from 'lucide-react'
import { useState } from 'react'
import { AddressEditor } from '@/customers/addresses/address-editor'
import type { AddressDraft } from '@/customers/addresses/customer-address-list'
import { type Customer, useSaveAddress, usualAddress } from '@/data/customers/customers'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { addressText, changedAddress } from './saved-address'

/** Where the customer's parcels go unless the sale says otherwise. */
export function DeliveryAddressCard({ customer }: { customer: Customer }) {
  const address = usualAddress(customer)
  const [draft, setDraft] = useState<AddressDraft>()
  const save = useSaveAddress(customer.id, {
    done: 'Delivery address saved',
    failed: 'Could not save the address',
  })
  return (
    <Card>
      <CardHeader>
        <CardTitle>Delivery address</CardTitle>
        {!draft && (
          <Button
            variant="link"
            size="sm"
            onClick={() =>
              setDraft({ address, location: address?.location ?? null, line1: address ? addressText(address) : '' })
            }
          >
            {address ? <Pencil aria-hidden /> : <Plus aria-hidden />}
            {address ? 'Edit' : 'Add'}
          </Button>
        )}
      </CardHeader>
      <CardContent>
        {draft ? (
          <AddressEditor
            className="border-0 p-0"
            draft={draft}
            onChange={setDraft}
            busy={save.isPending}
            onCancel={() => setDraft(undefined)}
            onSave={() => {
              if (!draft.line1.trim()) return toast.error('Address is required')
              save.mutate(changedAddress(draft), { onSuccess: () => setDraft(undefined) })
            }}
          />
        ) : address ? (
          <p className="flex gap-2 text-table">
            <MapPin aria-hidden className="mt-0.5 size-4 shrink-0 text-muted-text" />
            <span className="min-w-0 wrap-anywhere">
              {address.district && <strong className="font-semibold text-heading">{address.district} — </strong>}
              {addressText(address)}
            </span>
          </p>
        ) : (
          <p className="text-table text-muted-text">No saved delivery address yet.</p>
        )}
      </CardContent>
    </Card>
  )
}
