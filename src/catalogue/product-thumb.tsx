import { cn } from '@/ui/cn'
import { initialsOf } from '@/ui/initials'

interface ProductThumbProps {
  image?: string | null
  name: string
  className?: string
}

/** A small picture beside a name, which it leaves to be read. */
export function ProductThumb({ image, name, className }: ProductThumbProps) {
  const shape = cn('size-10 shrink-0 rounded-small bg-secondary', className)
  if (image) return <img src={image} alt="" loading="lazy" className={cn(shape, 'object-cover')} />
  return (
    <span aria-hidden className={cn(shape, 'grid place-items-center text-small font-semibold text-muted-text')}>
      {initialsOf(name)}
    </span>
  )
}
