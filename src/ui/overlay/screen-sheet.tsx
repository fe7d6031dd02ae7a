import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { liesInOverlay } from './form-sheet'
import { focusPanel, Panel, type PanelProps } from './panel'
import { parts } from './parts'

/** A side sheet that fills the whole screen of a phone. It lays itself out, and takes no field's focus at opening. */
export const ScreenSheetContent = (props: PanelProps) => (
  <Panel
    hideClose
    onInteractOutside={(event) => liesInOverlay(event.detail.originalEvent.target) && event.preventDefault()}
    {...props}
    frame={{
      overlay: 'bg-overlay backdrop-blur-[2px]',
      panel:
        'inset-y-0 right-0 w-full max-md:max-w-none! data-[state=closed]:animate-sheet-out data-[state=open]:animate-sheet-in',
      column: 'overflow-hidden pb-[env(safe-area-inset-bottom)]!',
      onOpenAutoFocus: focusPanel,
    }}
  />
)

/** The close button of a sheet that has a head of its own. */
export const ScreenSheetClose = ({ label = 'Close', children = <X /> }: { label?: string; children?: ReactNode }) => (
  <parts.Dialog.Close
    aria-label={label}
    className="grid size-10 shrink-0 place-items-center rounded-full bg-brand text-brand-foreground disabled:opacity-50 md:size-7 [&_svg]:size-4 [&_svg]:stroke-[2.25]"
  >
    {children}
  </parts.Dialog.Close>
)
