import { X } from 'lucide-react'
import { Dialog } from 'radix-ui'
import type { MediaFile } from '@/data/catalogue/media'
import { buttonClass } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/** A picture alone on the screen. A press anywhere beside it brings back what lies below. */
export const FullScreenPicture = ({ file, open, onOpenChange }: OverlayProps & { file: MediaFile }) => (
  <Dialog.Root open={open} onOpenChange={onOpenChange}>
    <Dialog.Portal>
      <Dialog.Content
        aria-describedby={undefined}
        onClick={({ target }) => target instanceof HTMLImageElement || onOpenChange(false)}
        onKeyDown={(event) => {
          if (event.target === event.currentTarget && ['Enter', ' '].includes(event.key)) onOpenChange(false)
        }}
        className="dark fixed inset-0 z-50 grid place-items-center bg-background p-4 outline-none data-[state=closed]:animate-fade-out data-[state=open]:animate-fade-in"
      >
        <Dialog.Title className="sr-only">{file.filename}</Dialog.Title>
        <img src={file.url} alt={file.filename} className="max-h-[calc(100dvh-2rem)] max-w-full object-contain" />
        <Dialog.Close
          aria-label="Close"
          className={cn(buttonClass({ variant: 'outline', size: 'icon' }), 'absolute top-4 right-4')}
        >
          <X aria-hidden />
        </Dialog.Close>
      </Dialog.Content>
    </Dialog.Portal>
  </Dialog.Root>
)
