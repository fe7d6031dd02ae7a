import { TriangleAlert } from 'lucide-react'
import { Alert, AlertTitle } from '@/ui/base/alert'

/** Stands in questions whose answer closes the order, and with it drops what was changed in its lines. */
export const UnsavedItemsNote = () => (
  <Alert variant="warning">
    <TriangleAlert aria-hidden />
    <AlertTitle className="whitespace-normal">The changed items are not saved. They will be lost.</AlertTitle>
  </Alert>
)
