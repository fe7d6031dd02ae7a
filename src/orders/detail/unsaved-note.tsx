import { Alert } from '@/ui/base/alert'

interface Unsaved {
  /** The lines hold changes. */
  items: boolean
  /** Something was typed in "Customer & delivery". */
  customer: boolean
}

/** What is lost once the order is closed, as a sentence; none when everything is saved. */
export function lossOf({ items, customer }: Unsaved) {
  if (items && customer) return 'The changed items, customer and delivery are not saved. They will be lost.'
  if (items) return 'The changed items are not saved. They will be lost.'
  return customer ? 'The changes to customer and delivery are not saved. They will be lost.' : undefined
}

/** Stands in questions whose answer closes the order. */
export const UnsavedNote = ({ loss }: { loss?: string }) => loss && <Alert variant="warning" title={loss} />
