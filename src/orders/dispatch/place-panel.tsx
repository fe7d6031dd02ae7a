import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { StayingFoot } from './staying-dialog'

interface PlacePanelProps {
  title: string
  /** Why the place is asked for. */
  text: string
  children: ReactNode
  saveLabel: string
  canSave: boolean
  isSaving: boolean
  onSave: () => void
  onCancel: () => void
}

/** Asks for the one place that keeps an order from its courier. */
export const PlacePanel = ({
  title,
  text,
  children,
  saveLabel,
  canSave,
  isSaving,
  onSave,
  onCancel,
}: PlacePanelProps) => (
  <>
    <div className="grid gap-4 overflow-y-auto px-4 pb-5 md:px-5">
      <div className="grid gap-1">
        <h3 className="font-semibold text-heading">{title}</h3>
        <p className="text-muted-text">{text}</p>
      </div>
      {children}
    </div>
    <StayingFoot>
      <Button variant="ghost" disabled={isSaving} onClick={onCancel}>
        Cancel
      </Button>
      <Button disabled={!canSave} loading={isSaving} onClick={onSave}>
        {saveLabel}
      </Button>
    </StayingFoot>
  </>
)
