import { ImageUp } from 'lucide-react'
import { createContext, use, useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { cn } from '@/ui/cn'
import { ImageUpload } from '@/ui/input/image-upload'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'

interface VariationPictureProps {
  value: MediaRef | null
  onChange: (picture: MediaRef | null) => void
  /** The variation's. */
  name: string
}

/** Read when a picture opens, so that no line is drawn again while the name is typed. */
export const ProductName = createContext({ current: '' })

/** The picture is too small for its tools: a press opens them beside it. Before that, a line costs no more than a button. */
export function VariationPicture({ value, onChange, name }: VariationPictureProps) {
  const [open, setOpen] = useState(false)
  const [used, setUsed] = useState(false)
  const button = (
    <button
      type="button"
      aria-label={`Image of ${name}`}
      onClick={used ? undefined : () => [setUsed(true), setOpen(true)]}
      className={cn(
        'grid size-12 place-items-center overflow-hidden rounded-small text-muted-text @4xl:size-8',
        !value && 'border border-dashed border-input hover:border-primary hover:text-heading',
      )}
    >
      {value ? (
        <img src={value.url} alt="" loading="lazy" className="size-full object-cover" />
      ) : (
        <ImageUp aria-hidden className="size-4" />
      )}
    </button>
  )
  if (!used) return button
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>{button}</PopoverTrigger>
      <PopoverContent side="right" align="start" aria-label={`Image of ${name}`} className="w-56 p-3 max-md:pt-8">
        <PictureField {...{ value, onChange, name }} />
      </PopoverContent>
    </Popover>
  )
}

const PictureField = ({ value, onChange, name }: VariationPictureProps) => (
  <ImageUpload
    {...{ value, onChange }}
    collection="variant"
    showMeta={false}
    ai
    aiHint={[use(ProductName).current, name].filter(Boolean).join(' — ')}
    className="mx-auto w-full max-w-64"
  />
)
