import { FileText } from 'lucide-react'
import type { MediaFile } from '@/data/catalogue/media'

interface MediaPictureProps {
  file: MediaFile
  /** Loads the small version, once it comes into view. */
  small?: boolean
  className?: string
}

export const isPicture = ({ mime_type }: MediaFile) => mime_type.startsWith('image/')

/** What a file looks like. One that is no picture, such as a bank's slip, shows a sheet of paper. */
export const MediaPicture = ({ file, small = false, className }: MediaPictureProps) =>
  isPicture(file) ? (
    <img
      src={small ? file.thumb_url : file.url}
      alt={small ? '' : file.filename}
      loading={small ? 'lazy' : undefined}
      className={className}
    />
  ) : (
    <span className="grid aspect-square min-h-40 place-items-center text-muted-text">
      <FileText aria-hidden className="size-8" strokeWidth={1.5} />
    </span>
  )
