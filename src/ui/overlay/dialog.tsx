import type { Dialog as Radix } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { Layer, type LayerProps, LayerTrigger } from './layer'
import { drawerFrame, type Frame, Panel, type PanelProps } from './panel'
import { parts } from './parts'

interface DialogProps extends LayerProps {
  /** The caller's request is running: nothing closes the dialog meanwhile. */
  busy?: boolean
}

export const Dialog = ({ busy = false, onOpenChange, ...props }: DialogProps) => (
  <Layer {...props} onOpenChange={(open) => !busy && onOpenChange?.(open)} />
)

export const DialogTrigger = LayerTrigger

const modal: Frame = {
  overlay: 'bg-overlay backdrop-blur-[2px]',
  panel: cn(
    'top-1/2 left-1/2 max-h-[90dvh] w-[calc(100%-2rem)] max-w-lg -translate-x-1/2 -translate-y-1/2 rounded-card',
    'data-[state=closed]:animate-dialog-out data-[state=open]:animate-dialog-in',
  ),
  column: 'gap-4 p-5 [--pad:1.25rem] [--top:1.25rem]',
}

export const DialogContent = (props: PanelProps) => (
  <Panel {...props} frame={useIsMobile() ? drawerFrame(props) : modal} />
)

/** Stays at the top while the content scrolls, which fades out below it. */
export const DialogHeader = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div
    {...props}
    className={cn(
      'sticky -top-(--top) flat:top-auto z-10 -mx-(--pad) -mt-(--top) flex flex-col gap-1.5 bg-card pt-(--top) pr-[calc(var(--pad)+2.5rem)] pl-(--pad)',
      'after:pointer-events-none after:absolute after:inset-x-0 after:top-full after:h-3 after:bg-linear-to-b after:from-card',
      className,
    )}
  />
)

export const DialogTitle = ({ className, ...props }: ComponentPropsWithRef<typeof Radix.Title>) => (
  <parts.Dialog.Title
    {...props}
    className={cn('text-title font-semibold wrap-anywhere tracking-[-0.012em] text-heading', className)}
  />
)

export const DialogDescription = ({ className, ...props }: ComponentPropsWithRef<typeof Radix.Description>) => (
  <parts.Dialog.Description {...props} className={cn('wrap-anywhere text-muted-text', className)} />
)

/** Stays at the bottom while the content scrolls. */
export const DialogFooter = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div
    {...props}
    className={cn(
      'sticky -bottom-(--pad) flat:bottom-auto z-10 -mx-(--pad) mt-auto -mb-(--pad) flex flex-wrap justify-end gap-2 bg-card px-(--pad) pt-1 pb-(--pad) max-md:*:flex-1',
      'before:pointer-events-none before:absolute before:inset-x-0 before:bottom-full before:h-3 before:bg-linear-to-t before:from-card',
      className,
    )}
  />
)
