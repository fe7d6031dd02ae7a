import { ClipboardPaste, Eye, ImageUp, type LucideIcon, Pencil, Sparkles, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { type MediaRef, uploadMedia } from '@/data/catalogue/media'
import { shell } from '@/lib/native/shell'
import { toast } from '@/lib/toast'
import { cn } from '@/ui/cn'
import { ImageAiDialog } from './image-ai-dialog'
import { ImageChooser } from './image-chooser'
import { ImageCropDialog } from './image-crop-dialog'
import { fromClipboard, fromFile, type PictureSource } from './image-source'

interface ImageUploadProps {
  value: MediaRef | null
  onChange: (picture: MediaRef | null) => void
  /** Width divided by height. */
  aspect?: number
  /** The stored picture keeps its own proportions, so that nothing of a long screenshot is cut off. */
  whole?: boolean
  ratioLabel?: string
  /** How large the stored picture may be. The chosen one is made smaller. */
  maxSizeMb?: number
  /** File extensions in lower case. */
  accept?: string[]
  /** Where the media library stores the picture. */
  collection?: string
  /** Whether a line below tells what is accepted. */
  showMeta?: boolean
  upload?: (picture: Blob, collection: string) => Promise<MediaRef>
  /** Offers to have a picture drawn from a description. */
  ai?: boolean
  /** The subject of such pictures, such as the product's name. */
  aiHint?: string
  id?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
  className?: string
}

const MEGABYTE = 1024 * 1024
const USUAL_FILES = ['jpeg', 'jpg', 'png', 'webp']

/** The one field for pictures: chosen, pasted or photographed, cropped to their place, and stored. */
export function ImageUpload({
  value,
  onChange,
  aspect = 1,
  whole = false,
  ratioLabel = ratioOf(aspect),
  maxSizeMb = 4,
  accept = USUAL_FILES,
  collection = 'product',
  showMeta = true,
  upload = uploadMedia,
  ai = false,
  aiHint,
  className,
  ...field
}: ImageUploadProps) {
  const [source, setSource] = useState<PictureSource | null>(null)
  const [drawing, setDrawing] = useState(false)

  /** The library answers with all it knows of a file; forms and records hold a reference. */
  const choose = ({ id, url }: MediaRef) => onChange({ id, url })
  const take = async (read: () => PictureSource | Promise<PictureSource>) => {
    try {
      setSource(await read())
    } catch (error) {
      toast.error((error as Error).message)
    }
  }
  const drop = () => {
    if (source) URL.revokeObjectURL(source.address)
    setSource(null)
  }
  const chooser = {
    ...field,
    accept,
    onFile: (file: File) => take(() => fromFile(file, accept)),
    onPhoto: setSource,
  }
  const otherWays = (
    <>
      {!shell.isActive() && (
        <Tool
          icon={ClipboardPaste}
          label="Paste image"
          title="Paste a copied image"
          onClick={() => take(() => fromClipboard(accept))}
        />
      )}
      {ai && (
        <Tool icon={Sparkles} label={value ? 'Replace with AI' : 'Generate with AI'} onClick={() => setDrawing(true)} />
      )}
    </>
  )

  return (
    <div className={cn('grid min-w-0 gap-1.5', className)}>
      <div className="group @container relative self-start" style={{ aspectRatio: aspect }}>
        {value ? (
          <>
            <img src={value.url} alt="" className="size-full rounded-control border object-cover" />
            <div className={overlayClass}>
              <a href={value.url} target="_blank" rel="noreferrer" title="View" aria-label="View" className={toolClass}>
                <Eye aria-hidden />
              </a>
              {otherWays}
              <ImageChooser {...chooser} label="Edit" className={toolClass}>
                <Pencil aria-hidden />
              </ImageChooser>
              <Tool icon={Trash2} label="Remove" onClick={() => onChange(null)} />
            </div>
          </>
        ) : (
          <>
            <ImageChooser {...chooser} label="Upload" className={emptyClass}>
              <ImageUp aria-hidden className="size-5 @max-[9rem]:hidden" />
              Upload
            </ImageChooser>
            <div className="absolute top-1.5 right-1.5 flex gap-1">{otherWays}</div>
          </>
        )}
      </div>
      {showMeta && (
        <p className="text-center text-small text-muted-text">
          {accept.join(', ')} · Ratio {ratioLabel}
        </p>
      )}
      {source && (
        <ImageCropDialog
          source={source}
          {...(!whole && { aspect, ratioLabel })}
          mostBytes={maxSizeMb * MEGABYTE}
          upload={(picture) => upload(picture, collection)}
          onUploaded={choose}
          onClose={drop}
        />
      )}
      {ai && (
        <ImageAiDialog
          {...{ value, collection }}
          onChange={choose}
          hint={aiHint}
          open={drawing}
          onOpenChange={setDrawing}
        />
      )}
    </div>
  )
}

const ratioOf = (aspect: number) => (aspect === 0.5 ? '1:2' : `${Number(aspect.toFixed(2))}:1`)

const emptyClass = cn(
  'flex size-full flex-col items-center justify-center gap-1 @max-[9rem]:justify-end @max-[9rem]:pb-2 rounded-control border border-dashed border-input bg-card text-table font-medium text-text',
  'transition-colors duration-(--time-press) hover:border-primary hover:bg-muted has-aria-invalid:border-destructive',
)

const overlayClass = cn(
  'absolute inset-0 flex flex-wrap content-end justify-center gap-1 rounded-control p-1.5',
  'md:content-center md:bg-overlay md:transition-opacity md:duration-(--time-press)',
  'md:mouse:opacity-0 md:mouse:group-focus-within:opacity-100 md:mouse:group-hover:opacity-100',
)

const toolClass = cn(
  'relative touch-target grid size-8 place-items-center rounded-small @max-[9rem]:size-7 border border-border-strong bg-card text-heading hover:bg-muted',
  '[&_svg]:size-4',
)

interface ToolProps {
  icon: LucideIcon
  label: string
  title?: string
  onClick: () => void
}

const Tool = ({ icon: Icon, label, title = label, onClick }: ToolProps) => (
  <button type="button" aria-label={label} title={title} onClick={onClick} className={toolClass}>
    <Icon aria-hidden />
  </button>
)
