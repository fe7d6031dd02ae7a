import type { Dialog as Radix } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { Dialog, DialogDescription, DialogTitle, DialogTrigger } from './dialog'
import { drawerFrame, type Frame, Panel, type PanelProps } from './panel'
import { parts } from './parts'
import { useSheetWidth } from './sheet-width'

/** The side panel of forms and details. */
export const Sheet = Dialog
export const SheetTrigger = DialogTrigger
export const SheetTitle = DialogTitle
export const SheetDescription = DialogDescription

/** Wraps the caller's own element. */
export const SheetClose = (props: ComponentPropsWithRef<typeof Radix.Close>) => (
  <parts.Dialog.Close asChild {...props} />
)

interface SheetContentProps extends PanelProps {
  /** The height class of its form on phones, for what shouldn't grow and shrink with its content. */
  drawerHeight?: string
}

export function SheetContent({ drawerHeight, style, ...props }: SheetContentProps) {
  const isMobile = useIsMobile()
  const width = useSheetWidth(props.className)
  const side: Frame = {
    overlay: 'bg-overlay backdrop-blur-[2px]',
    panel: 'inset-y-0 right-0 w-full max-w-md data-[state=closed]:animate-sheet-out data-[state=open]:animate-sheet-in',
    column: 'gap-4 p-5 [--pad:1.25rem] [--top:1.25rem]',
    extra: <ResizeHandle {...width.handle} />,
  }
  return (
    <Panel
      {...props}
      style={isMobile ? style : { ...style, ...width.style }}
      frame={isMobile ? drawerFrame({ hideClose: props.hideClose, height: drawerHeight }) : side}
    />
  )
}

const sayWidth = (handle: HTMLElement | null) => {
  const width = handle?.parentElement?.getBoundingClientRect().width
  handle?.setAttribute('aria-valuenow', String(Math.round(width ?? 0)))
}

const ResizeHandle = (props: ComponentPropsWithRef<'div'>) => (
  <div
    {...props}
    // Written anew at every drawing, since the panel's classes decide its width too.
    ref={(handle) => sayWidth(handle)}
    // biome-ignore lint/a11y/useAriaPropsForRole: `sayWidth` writes its value
    role="separator"
    aria-orientation="vertical"
    aria-label="Resize panel"
    title="Drag to resize · double-click to reset"
    tabIndex={0}
    className="group absolute inset-y-0 left-0 z-20 flex w-1.5 cursor-ew-resize touch-none items-center justify-center"
  >
    <span className="h-8 w-0.5 rounded-full bg-border-strong group-hover:bg-primary" />
  </div>
)

/** Stays at the top while the content scrolls, so that nothing passes below the close button. */
export const SheetHeader = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div
    {...props}
    className={cn(
      'sticky -top-(--top) flat:top-auto z-10 -mx-(--pad) -mt-(--top) flex flex-col gap-0.5 bg-card pr-16 pl-(--pad)',
      'max-md:pt-(--top) max-md:pb-1 md:border-b md:py-4 md:pr-14',
      className,
    )}
  />
)

/** Stays at the bottom while the content scrolls. */
export const SheetFooter = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div
    {...props}
    className={cn(
      'sticky -bottom-(--pad) flat:bottom-auto z-10 -mx-(--pad) mt-auto -mb-(--pad) flex flex-wrap gap-2 bg-card px-(--pad) py-3.5 md:border-t max-md:*:flex-1',
      className,
    )}
  />
)
