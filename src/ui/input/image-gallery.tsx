import { X } from 'lucide-react'
import type { MediaRef } from '@/data/catalogue/media'
import { ImageUpload } from './image-upload'

interface ImageGalleryProps {
  value: MediaRef[]
  onChange: (pictures: MediaRef[]) => void
  /** Where the media library stores the pictures. */
  collection?: string
  /** How many pictures there may be. */
  max?: number
  /** Width divided by height, for cropping. */
  aspect?: number
  ratioLabel?: string
  maxSizeMb?: number
  /** File extensions in lower case. */
  accept?: string[]
  /** Offers to have a picture drawn from a description. */
  ai?: boolean
  /** The subject of such pictures. */
  aiHint?: string
  id?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

const PHOTOS = ['jpeg', 'jpg', 'png']

/** Several pictures, in the order in which they were added. */
export const ImageGallery = ({
  value,
  onChange,
  collection = 'gallery',
  max = 8,
  accept = PHOTOS,
  ...upload
}: ImageGalleryProps) => (
  <div className="grid grid-cols-3 gap-2">
    {value.map((picture) => (
      <div key={picture.id} className="group relative aspect-square">
        <img src={picture.url} alt="gallery item" className="size-full rounded-control border object-cover" />
        <button
          type="button"
          aria-label="Remove image"
          title="Remove image"
          onClick={() => onChange(value.filter((one) => one.id !== picture.id))}
          className="touch-target absolute top-1 right-1 grid size-8 place-items-center rounded-small border border-border-strong bg-card text-heading hover:bg-muted md:size-7 md:mouse:opacity-0 md:mouse:group-hover:opacity-100 md:mouse:focus-visible:opacity-100"
        >
          <X aria-hidden className="size-4" />
        </button>
      </div>
    ))}
    {value.length < max && (
      <ImageUpload
        {...upload}
        {...{ collection, accept }}
        value={null}
        onChange={(picture) => picture && onChange([...value, picture])}
        showMeta={false}
        className="content-start"
      />
    )}
  </div>
)
