import type { ReactNode } from 'react'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from './sheet'

interface DetailSheetProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  title: ReactNode
  description?: ReactNode
  /** Mostly `DetailRow`s, then whatever else belongs to the record. */
  children: ReactNode
}

/** The side panel that shows a record without changing it. */
export const DetailSheet = ({ open, onOpenChange, title, description, children }: DetailSheetProps) => (
  <Sheet open={open} onOpenChange={onOpenChange}>
    <SheetContent>
      <SheetHeader>
        <SheetTitle>{title}</SheetTitle>
        {description && <SheetDescription>{description}</SheetDescription>}
      </SheetHeader>
      <div className="flex flex-col gap-2">{children}</div>
    </SheetContent>
  </Sheet>
)

/** One fact of a record. A missing value shows as a dash; 0 and the empty text are values. */
export const DetailRow = ({ label, value }: { label: ReactNode; value?: ReactNode }) => (
  <div className="flex min-h-9 items-center justify-between gap-4 border-b py-1.5 text-table">
    <span className="shrink-0 text-muted-text">{label}</span>
    <span className="min-w-0 text-right wrap-anywhere text-heading tabular-nums">{value ?? '—'}</span>
  </div>
)
