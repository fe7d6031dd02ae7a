import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { IconTitle } from '@/ui/base/icon-title'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import type { CampaignForm } from './campaign-form'
import { CampaignPreview } from './campaign-preview'

export interface TemplateSheetProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  icon: LucideIcon
  title: string
  description: string
  /** The list to choose from. */
  children: ReactNode
  /** The campaign as it would become; without it the list has the sheet to itself. */
  preview?: CampaignForm
  applyLabel: string
  /** Absent while there is nothing to apply. */
  onApply?: () => void
}

/** A list of ready-made campaigns beside a look at the one that is chosen. */
export const TemplateSheet = ({
  open,
  onOpenChange,
  icon: Icon,
  title,
  description,
  children,
  preview,
  applyLabel,
  onApply,
}: TemplateSheetProps) => (
  <Sheet open={open} onOpenChange={onOpenChange}>
    <SheetContent className="max-w-4xl">
      <SheetHeader>
        <SheetTitle>
          <IconTitle icon={Icon}>{title}</IconTitle>
        </SheetTitle>
        <SheetDescription>{description}</SheetDescription>
      </SheetHeader>
      {preview ? (
        <div className="grid gap-5 md:grid-cols-[minmax(0,20rem)_minmax(0,1fr)] md:items-start">
          <div className="min-w-0 md:sticky md:top-20 md:order-2">
            <CampaignPreview form={preview} />
          </div>
          <div className="grid min-w-0 gap-2">{children}</div>
        </div>
      ) : (
        children
      )}
      <SheetFooter className="md:justify-end">
        <Button variant="outline" onClick={() => onOpenChange(false)}>
          Cancel
        </Button>
        <Button disabled={!onApply} onClick={onApply}>
          {applyLabel}
        </Button>
      </SheetFooter>
    </SheetContent>
  </Sheet>
)
