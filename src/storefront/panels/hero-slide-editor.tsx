import { ImageOff, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { HeroSlide } from '@/data/storefront/theme-settings'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Segments } from '@/ui/base/segments'
import { ImageUpload } from '@/ui/input/image-upload'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { CARD_ALIGN_OPTIONS } from './hero-layouts'
import { MoveButtons } from './move-buttons'
import { OpacitySlider } from './opacity-slider'
import { Warning } from './warning'

interface HeroSlideFieldsProps {
  slide: HeroSlide
  onChange: (changes: Partial<HeroSlide>) => void
}

interface HeroSlideEditorProps extends HeroSlideFieldsProps {
  index: number
  count: number
  onMove: (step: -1 | 1) => void
  onRemove: () => void
}

export function HeroSlideEditor({ index, slide, count, onChange, onMove, onRemove }: HeroSlideEditorProps) {
  const [open, setOpen] = useState(false)
  const name = `Slide ${index + 1}`
  const inWords = `slide ${index + 1}`
  return (
    <li className="flex items-center gap-2.5 rounded-card border bg-card p-2">
      {slide.image ? (
        <img src={slide.image.url} alt="" className="size-10 shrink-0 rounded-small border object-cover" />
      ) : (
        <span className="grid size-10 shrink-0 place-items-center rounded-small bg-muted text-muted-text">
          <ImageOff aria-hidden className="size-4" />
        </span>
      )}
      <div className="min-w-0 flex-1">
        <p className="truncate font-medium text-heading">{slide.headline || name}</p>
        <p className="line-clamp-2 text-small text-muted-text">
          {slide.image ? slide.subline || 'No subline' : 'No image — won’t be published'}
        </p>
      </div>
      <div className="flex shrink-0">
        <MoveButtons name={inWords} index={index} count={count} onMove={onMove} />
        <Button variant="ghost" size="icon-sm" aria-label={`Remove ${inWords}`} onClick={onRemove}>
          <Trash2 aria-hidden />
        </Button>
        <Button variant="ghost" size="icon-sm" aria-label={`Edit ${inWords}`} onClick={() => setOpen(true)}>
          <Pencil aria-hidden />
        </Button>
      </div>
      <Sheet open={open} onOpenChange={setOpen}>
        <SheetContent>
          <SheetHeader>
            <SheetTitle>{name}</SheetTitle>
            <SheetDescription>Configure this slide's content and background.</SheetDescription>
          </SheetHeader>
          <HeroSlideFields slide={slide} onChange={onChange} />
        </SheetContent>
      </Sheet>
    </li>
  )
}

const POSITIONS = CARD_ALIGN_OPTIONS.map(({ value, label }) => ({ value, label, name: `Align ${value}` }))

function HeroSlideFields({ slide, onChange }: HeroSlideFieldsProps) {
  const text = (key: 'headline' | 'subline' | 'cta' | 'url', maxLength: number) => ({
    value: slide[key],
    maxLength,
    onChange: (event: { target: { value: string } }) => onChange({ [key]: event.target.value }),
  })
  return (
    <>
      <Field label="Image" hint="Wide format. Shown at 3:1 on desktop.">
        <ImageUpload
          value={slide.image}
          onChange={(image) => onChange({ image })}
          collection="hero"
          aspect={3}
          maxSizeMb={3}
          ai
          aiHint={slide.headline || 'Hero slide'}
        />
      </Field>
      {!slide.image && <Warning>Without an image this slide won't be published.</Warning>}
      <Field label="Headline" hint="Optional. Leave empty for an image-only slide.">
        <Input {...text('headline', 200)} />
      </Field>
      <Field label="Subline">
        <Input {...text('subline', 400)} />
      </Field>
      <div className="grid grid-cols-2 gap-3">
        <Field label="Button text">
          <Input {...text('cta', 60)} />
        </Field>
        <Field label="Button link">
          <Input placeholder="/products" {...text('url', 300)} />
        </Field>
      </div>
      {(slide.headline || slide.subline || slide.cta) && (
        <>
          <Segments
            inline
            label="Text position"
            hint="Where the words and button sit on the image."
            options={POSITIONS}
            value={slide.align}
            onChange={(align) => onChange({ align })}
          />
          <OpacitySlider
            label="Image dimming"
            hint="Darkens the photo behind your text. Raise it until the headline is comfortable to read."
            value={slide.overlay}
            onChange={(overlay) => onChange({ overlay })}
          />
        </>
      )}
      {slide.cta && !/^\/[^/]/.test(slide.url) && (
        <Warning>Button needs a link starting with a single "/", like /products.</Warning>
      )}
    </>
  )
}
