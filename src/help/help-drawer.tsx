import { usePath } from '@/lib/navigation'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { focusPanel } from '@/ui/overlay/panel'
import { Sheet, SheetContent, SheetTitle } from '@/ui/overlay/sheet'
import { PageHelp } from './page-help'

/** The help beside the page. Whoever goes to another page meanwhile sees the help for that one. */
export default function HelpDrawer({ open, onOpenChange }: OverlayProps) {
  const path = usePath()
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent
        drawerHeight="h-[92dvh]"
        className="gap-0 overflow-hidden p-0"
        aria-describedby={undefined}
        // The first thing to press may stand below a long article.
        onOpenAutoFocus={focusPanel}
      >
        <header className="shrink-0 border-b px-5 py-4.5 max-md:px-4 max-md:pt-6">
          <SheetTitle>Help</SheetTitle>
        </header>
        <PageHelp key={path} path={path} close={() => onOpenChange(false)} />
      </SheetContent>
    </Sheet>
  )
}
