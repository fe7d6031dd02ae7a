import { useState } from 'react'
import { toast } from 'sonner'
import { type Customer, useFindCustomerByPhone } from '@/data/customers'
import type { Location } from '@/data/delivery'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { EnteredAddress } from './new-customer-dialog'
import { type CustomerFill, PasteCustomerDetails } from './paste-customer-details'

interface PasteToAttachProps {
  /** The id of the customer whom the message is from. */
  onCustomerFill: (customerId: string) => void
  onAddressFill: (address: string) => void
  onLocationFill: (location: Location | null) => void
  className?: string
}

const loadDialog = () => import('./new-customer-dialog')

/** Attaches the sender of a pasted message to the sale, or offers to create them, and fills in where the parcel goes. */
export function PasteToAttach({ onCustomerFill, onAddressFill, onLocationFill, className }: PasteToAttachProps) {
  const find = useFindCustomerByPhone()
  const [stranger, setStranger] = useState<CustomerFill>()
  const [creating, setCreating] = useState(false)

  const fillAddress = ({ line1, location }: EnteredAddress) => {
    onAddressFill(line1)
    onLocationFill(location)
  }
  const offerToCreate = (fill: CustomerFill) => {
    setStranger(fill)
    setCreating(true)
  }
  const attach = (fill: CustomerFill) => {
    fillAddress({ line1: fill.address, location: fill.location })
    if (!fill.phone) return fill.name && offerToCreate(fill)
    find.mutate(fill.phone, {
      onSuccess: (customer) => {
        if (!customer) return offerToCreate(fill)
        onCustomerFill(String(customer.id))
        toast.success(`Attached ${customer.name}`)
      },
      onError: () => toast.error('Could not check that number — pick the customer manually'),
    })
  }

  return (
    <>
      <PasteCustomerDetails busy={find.isPending} onFill={attach} onLocation={onLocationFill} className={className} />
      <OnDemand
        load={loadDialog}
        open={creating}
        onOpenChange={setCreating}
        fill={stranger}
        onCreated={(customer: Customer, address: EnteredAddress) => {
          // It may have been corrected in the dialog.
          fillAddress(address)
          onCustomerFill(String(customer.id))
        }}
      />
    </>
  )
}
