/*
 * Edits one address draft: a location, a street text, and buttons to cancel or save. It holds no
 * state of its own, so each change hands a whole new draft to the parent, which also decides what
 * saving and cancelling mean.
 */
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { LocationCascade } from '@/ui/picker/location-cascade'
import type { AddressDraft } from './customer-address-list'

interface AddressEditorProps {
  draft: AddressDraft
  onChange: (draft: AddressDraft) => void
  busy: boolean
  onCancel: () => void
  onSave: () => void
  className?: string
}

/**
 * The warning goes by the saved address rather than by the draft, so it stays while a location is
 * being picked. A new address has no saved one and never shows it.
 */
export function AddressEditor({ draft, onChange, busy, onCancel, onSave, className }: AddressEditorProps) {
  // Known by a district's name alone: couriers can't be booked for it.
  const isUnmapped = draft.address && !draft.address.location && draft.address.district
  // Disabling the fieldset disables the native controls within it, so the text can't change while
  // a save is under way.
  return (
    <fieldset disabled={busy} className={cn('grid w-full min-w-0 gap-3 rounded-control border p-3', className)}>
      {isUnmapped && (
        <Alert variant="warning">
          Not matched to a district/upazila yet — pick them below to fix this address for delivery dispatch.
        </Alert>
      )}
      <LocationCascade location={draft.location} onChange={(location) => onChange({ ...draft, location })} />
      <Textarea
        rows={2}
        autoFocus
        aria-label="Address"
        placeholder="House, road, area, landmark…"
        value={draft.line1}
        onChange={(event) => onChange({ ...draft, line1: event.target.value })}
      />
      <div className="flex justify-end gap-2">
        <Button variant="outline" size="sm" onClick={onCancel}>
          Cancel
        </Button>
        <Button size="sm" loading={busy} onClick={onSave}>
          Save
        </Button>
      </div>
    </fieldset>
  )
}
