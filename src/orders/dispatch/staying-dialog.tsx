import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'

interface StayingDialogProps {
  title: string
  description: string
  /** Its width. */
  className: string
  children: ReactNode
}

/** A dialog whose head stays in place; the body decides what scrolls below it, and what stays at its foot. */
export const StayingDialog = ({ title, description, className, children }: StayingDialogProps) => (
  <DialogContent className={cn('gap-0 overflow-hidden p-0 [--pad:0px] [--top:0px]', className)}>
    <DialogHeader className="gap-0.5 px-4 pt-8 pr-16 pb-3.5 after:hidden md:px-5 md:pt-4">
      <DialogTitle>{title}</DialogTitle>
      <DialogDescription>{description}</DialogDescription>
    </DialogHeader>
    {children}
  </DialogContent>
)

export const StayingFoot = ({ children }: { children: ReactNode }) => (
  <div className="sticky bottom-0 mt-auto flex flex-wrap items-center justify-end gap-2 border-t bg-card px-4 py-3 max-md:[&>button]:flex-1 md:px-5">
    {children}
  </div>
)
