import { useState } from 'react'
import { type Customer, useFindCustomerByPhone } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { toast } from '@/lib/toast'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { EnteredAddress } from './new-customer-dialog'
import { type CustomerFill, PasteCustomerDetails } from './paste-customer-details'

interface PasteToAttachProps {
  /** The id of the customer whom the message is from; empty where the cashier has to pick them. */
  onCustomerFill: (customerId: string) => void
  /** Null where the message names no street. */
  onAddressFill: (address: string | null) => void
  onLocationFill: (location: Location | null) => void
  className?: string
}

const loadDialog = () => import('./new-customer-dialog')

/** Attaches the sender of a pasted message to the sale, or offers to create them, and fills in where the parcel goes. */
export function PasteToAttach({ onCustomerFill, onAddressFill, onLocationFill, className }: PasteToAttachProps) {
  const find = useFindCustomerByPhone()
  const [stranger, setStranger] = useState<CustomerFill>()
  const [creating, setCreating] = useState(false)
  /** The message is of somebody who is no customer yet, so that nothing of it is in the sale. */
  const [isOffered, setOffered] = useState(false)

  const fillAddress = ({ line1, location }: EnteredAddress) => {
    setOffered(false)
    onAddressFill(line1 || null)
    onLocationFill(location)
  }
  const offerToCreate = (fill: CustomerFill) => {
    setStranger(fill)
    setOffered(true)
    setCreating(true)
  }
  const attach = (fill: CustomerFill) => {
    const address = { line1: fill.address, location: fill.location }
    if (!fill.phone) return fill.name ? offerToCreate(fill) : fillAddress(address)
    find.mutate(fill.phone, {
      onSuccess: (customer) => {
        if (!customer) return offerToCreate(fill)
        fillAddress(address)
        onCustomerFill(String(customer.id))
        toast.success(`Attached ${customer.name}`)
      },
      onError: () => {
        fillAddress(address)
        onCustomerFill('')
        toast.error('Could not check that number — pick the customer manually')
      },
    })
  }

  return (
    <>
      <PasteCustomerDetails
        busy={find.isPending}
        onFill={attach}
        onLocation={(location) =>
          isOffered && stranger ? offerToCreate({ ...stranger, location }) : onLocationFill(location)
        }
        className={className}
      />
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
