import { ImageOff } from 'lucide-react'
import { useState } from 'react'
import { cn } from '@/ui/cn'

interface ProductPictureProps {
  src: string | null
  alt: string
  /** Its size and corners. */
  className: string
}

/** The picture of what is sold, or a sign where there is none. */
export function ProductPicture({ src, alt, className }: ProductPictureProps) {
  const [broken, setBroken] = useState<string>()
  if (src && src !== broken) {
    return (
      <img
        src={src}
        alt={alt}
        loading="lazy"
        draggable={false}
        onError={() => setBroken(src)}
        className={cn('shrink-0 object-cover', className)}
      />
    )
  }
  return (
    <span className={cn('grid shrink-0 place-items-center bg-muted text-muted-text', className)}>
      <ImageOff aria-hidden className="size-1/4 max-w-6" strokeWidth={1.5} />
    </span>
  )
}
