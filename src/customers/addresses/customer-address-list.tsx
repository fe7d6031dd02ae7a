/*
 * Lists a customer's addresses and lets one at a time be added, edited, made the default or
 * removed. A single draft drives it: it decides whether the editor stands in a row or beneath the
 * list, and saving turns it into the input for the server. The parent hears whether the draft
 * differs from what is saved, so that it knows of unsaved text.
 */
import { MapPin, Pencil, Plus, Trash2 } from 'lucide-react'
import { useEffect, useState } from 'react'
import { type AddressInput, type CustomerAddress, useDeleteAddress, useSaveAddress } from '@/data/customers/customers'
import { savedPlace } from '@/data/delivery/delivery-rules'
import type { Location } from '@/data/delivery/locations'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { useOutlastSession } from '@/ui/form/outlast-session'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { RowAction } from '@/ui/table/row-actions'
import { AddressEditor } from './address-editor'
import { AddressText } from './address-text'

interface CustomerAddressListProps {
  customerId: number
  /** Absent until they are read: nobody knows yet whether there is a default. */
  addresses?: CustomerAddress[]
  /** Tells whether an address is being written that isn't saved yet. */
  onWriting: (isWriting: boolean) => void
}

export interface AddressDraft {
  /** Absent for a new address. */
  address?: CustomerAddress
  /**
   * Null for a new address, and also for a saved one that was never matched to a location.
   */
  location: Location | null
  line1: string
}

/** A street goes with its place. Until a location is chosen, an address keeps the place that it has. */
function changed({ address, location, line1 }: AddressDraft, isFirst: boolean): AddressInput {
  const street = line1.trim()
  // A new address becomes the default only if it is the customer's first.
  if (!address) return { ...savedPlace(location), line1: street, postal_code: null, is_default: isFirst }
  const { id, location_id, district, area, postal_code } = address
  // With nothing changed, only the id is sent. Locations are compared by identity, so picking an
  // equal one that is another object counts as a change.
  if (street === address.line1 && location === address.location) return { id }
  // Order matters: the saved place comes first, a chosen location overrides its fields, and the
  // street goes last. Spreading null adds nothing, so without a location the old district and area
  // are sent back.
  return { id, location_id, district, area, postal_code, ...(location && savedPlace(location)), line1: street }
}

/** The delivery addresses of a customer, kept one at a time. */
export function CustomerAddressList({ customerId, addresses, onWriting }: CustomerAddressListProps) {
  const [draft, setDraft] = useState<AddressDraft>()
  // True as soon as an editor is open, even if nothing has been typed, unlike isWriting below.
  useOutlastSession(draft !== undefined)
  const { address: edited, location = null, line1 = '' } = draft ?? {}
  // Without a draft both sides fall back to an empty text and null, which gives false. Opening
  // "Road 5" for editing is false as well, until the text or the location differs.
  const isWriting = line1 !== (edited?.line1 ?? '') || location !== (edited?.location ?? null)
  // The cleanup takes the message back when the list unmounts, or a parent would go on believing
  // in unsaved text. It also runs whenever onWriting changes, so a stable callback saves needless
  // calls.
  useEffect(() => {
    onWriting(isWriting)
    return () => onWriting(false)
  }, [isWriting, onWriting])
  const save = useSaveAddress(customerId, { done: 'Address saved', failed: 'Could not save the address' })
  const makeDefault = useSaveAddress(customerId, {
    done: 'Default address updated',
    failed: 'Could not update the default address',
  })
  const { row: removed, show, close, panel } = useOpenRecord<CustomerAddress, 'delete'>()
  const remove = useDeleteAddress(customerId)

  // Built once and placed in either of two spots below. As there is one draft, opening another
  // address replaces whatever was being written.
  const editor = draft && (
    <AddressEditor
      key={draft.address?.id ?? 'new'}
      draft={draft}
      onChange={setDraft}
      busy={save.isPending || makeDefault.isPending}
      onCancel={() => setDraft(undefined)}
      onSave={() => {
        // Spaces alone count as empty. The draft stays open, so the cashier's other input isn't
        // lost.
        if (!draft.line1.trim()) return toast.error('Address is required')
        // While the addresses are unread the comparison is false, so a new one isn't made the
        // default by mistake. A failed save leaves the draft in place for another try.
        save.mutate(changed(draft, addresses?.length === 0), {
          // Another one may have been opened meanwhile.
          onSuccess: () => setDraft((now) => (now === draft ? undefined : now)),
        })
      }}
    />
  )
  return (
    <div className="grid gap-2">
      <ul className="divide-y">
        {addresses?.map((address) => (
          <li key={address.id} className="flex items-start gap-1 py-2 text-table">
            {draft?.address?.id === address.id ? (
              editor
            ) : (
              <>
                <AddressText address={address} />
                {!address.is_default && (
                  <RowAction
                    icon={MapPin}
                    label="Make default"
                    disabled={makeDefault.isResting}
                    onPress={() => makeDefault.mutate({ id: address.id, is_default: true })}
                  />
                )}
                <RowAction
                  icon={Pencil}
                  label="Edit"
                  onPress={() => setDraft({ address, location: address.location, line1: address.line1 ?? '' })}
                />
                <RowAction icon={Trash2} label="Delete" onPress={() => show('delete', address)} />
              </>
            )}
          </li>
        ))}
      </ul>
      {draft && !draft.address ? (
        editor
      ) : (
        <Button
          variant="outline"
          size="sm"
          className="justify-self-start"
          onClick={() => setDraft({ location: null, line1: '' })}
        >
          <Plus aria-hidden />
          Add address
        </Button>
      )}
      <ConfirmDialog
        {...panel('delete')}
        title="Remove this address?"
        description="This saved delivery address will be permanently removed."
        confirmLabel="Remove"
        loading={remove.isPending}
        onConfirm={() => removed && remove.mutate(removed.id, { onSuccess: close })}
      />
    </div>
  )
}
