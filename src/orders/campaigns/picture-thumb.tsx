import { Image } from 'lucide-react'
import { cn } from '@/ui/cn'

/** A small square picture beside a name; without an address, the sign of a picture. */
export function PictureThumb({ src, className }: { src?: string | null; className?: string }) {
  const shape = cn('size-10 shrink-0 rounded-small', className)
  if (src) return <img src={src} alt="" loading="lazy" className={cn(shape, 'object-cover')} />
  return (
    <span className={cn(shape, 'grid place-items-center bg-secondary text-muted-text')}>
      <Image aria-hidden className="size-4" />
    </span>
  )
}
