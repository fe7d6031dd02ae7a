import { Camera, Images, type LucideIcon } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { PhotoSource } from '@/lib/native/camera'
import { shell } from '@/lib/native/shell'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { Drawer, DrawerContent, DrawerDescription, DrawerTitle } from '@/ui/overlay/drawer'
import { fromPhone, type PictureSource } from './image-source'

interface ImageChooserProps {
  label: string
  accept: string[]
  onFile: (file: File) => void
  onPhoto: (photo: PictureSource) => void
  className: string
  children: ReactNode
  id?: string
}

/** Asks for a picture: with the browser's file chooser, or inside the Android app with its camera and gallery. */
export function ImageChooser({ label, accept, onFile, onPhoto, className, children, ...field }: ImageChooserProps) {
  const [asking, setAsking] = useState(false)

  if (shell.isActive()) {
    return (
      <>
        <button {...field} type="button" aria-label={label} onClick={() => setAsking(true)} className={className}>
          {children}
        </button>
        <PhotoDrawer open={asking} onOpenChange={setAsking} onPhoto={onPhoto} />
      </>
    )
  }
  return (
    <label
      title={label}
      className={cn(
        'cursor-pointer outline-offset-2 outline-ring has-focus-visible:outline-2 has-disabled:cursor-not-allowed has-disabled:opacity-50',
        className,
      )}
    >
      {children}
      <input
        {...field}
        type="file"
        aria-label={label}
        accept={accept.map((extension) => `.${extension}`).join(',')}
        className="sr-only"
        onChange={({ target }) => {
          const file = target.files?.[0]
          // Else the same file could not be chosen again.
          target.value = ''
          if (file) onFile(file)
        }}
      />
    </label>
  )
}

interface PhotoDrawerProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  onPhoto: (photo: PictureSource) => void
}

function PhotoDrawer({ open, onOpenChange, onPhoto }: PhotoDrawerProps) {
  const take = async (source: PhotoSource) => {
    onOpenChange(false)
    const photo = await fromPhone(source)
    if (photo) onPhoto(photo)
  }
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent>
        <div className="grid gap-0.5 pt-2">
          <DrawerTitle>Add a photo</DrawerTitle>
          <DrawerDescription>You can crop it before it uploads.</DrawerDescription>
        </div>
        <div className="grid gap-2">
          <Way icon={Camera} label="Take a photo" hint="Shoot it now with the camera" onClick={() => take('CAMERA')} />
          <Way
            icon={Images}
            label="Choose from gallery"
            hint="Pick one you already have"
            onClick={() => take('PHOTOS')}
          />
          <Button variant="outline" onClick={() => onOpenChange(false)}>
            Cancel
          </Button>
        </div>
      </DrawerContent>
    </Drawer>
  )
}

interface WayProps {
  icon: LucideIcon
  label: string
  hint: string
  onClick: () => void
}

const Way = ({ icon: Icon, label, hint, onClick }: WayProps) => (
  <button type="button" onClick={onClick} className="flex items-center gap-3 rounded-control bg-muted p-3 text-start">
    <Icon aria-hidden className="size-5 text-primary" />
    <span>
      <span className="block font-medium text-heading">{label}</span>
      <span className="block text-small text-muted-text">{hint}</span>
    </span>
  </button>
)
