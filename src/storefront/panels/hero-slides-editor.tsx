import { Plus } from 'lucide-react'
import { DEFAULT_SLIDE_OVERLAY, type HeroSlide, type ThemeSettings } from '@/data/storefront/theme-settings'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { SwitchField } from '@/ui/base/switch-field'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { HeroSlideEditor } from './hero-slide-editor'
import { moved } from './moved'
import { SecondsPerSlide } from './seconds-per-slide'

const MOST = 8

const EMPTY_SLIDE: HeroSlide = {
  image: null,
  headline: '',
  subline: '',
  cta: '',
  url: '',
  overlay: DEFAULT_SLIDE_OVERLAY,
  align: 'left',
}

interface HeroSlidesEditorProps {
  slides: HeroSlide[]
  autoplay: boolean
  /** Milliseconds per slide. */
  autoplaySpeed: number
  onChange: (changes: Partial<ThemeSettings>) => void
}

/** The slides of the rotating banner, and how it rotates. */
export function HeroSlidesEditor({ slides, autoplay, autoplaySpeed, onChange }: HeroSlidesEditorProps) {
  const removing = useOpenRecord<number, 'slide'>()
  const store = (hero_slides: HeroSlide[]) => onChange({ hero_slides })
  const isFull = slides.length >= MOST
  return (
    <div className="grid grid-cols-1 gap-2">
      <Card className="grid gap-4 p-3">
        <SwitchField
          label="Autoplay"
          hint="Pauses on hover, focus and touch. Off entirely for visitors who ask for reduced motion."
          value={autoplay}
          onChange={(hero_autoplay) => onChange({ hero_autoplay })}
        />
        {autoplay && (
          <SecondsPerSlide
            milliseconds={autoplaySpeed}
            onChange={(hero_autoplay_speed) => onChange({ hero_autoplay_speed })}
          />
        )}
      </Card>
      <ol className="grid grid-cols-1 gap-2">
        {slides.map((slide, index) => (
          <HeroSlideEditor
            // biome-ignore lint/suspicious/noArrayIndexKey: slides have no other name, and only change places while their sheets are closed
            key={index}
            index={index}
            slide={slide}
            count={slides.length}
            onChange={(changes) => store(slides.map((one, at) => (at === index ? { ...one, ...changes } : one)))}
            onMove={(step) => store(moved(slides, index, step))}
            onRemove={() => removing.show('slide', index)}
          />
        ))}
      </ol>
      <Button variant="outline" disabled={isFull} onClick={() => store([...slides, EMPTY_SLIDE])}>
        <Plus aria-hidden />
        {isFull ? `Maximum ${MOST} slides` : 'Add slide'}
      </Button>
      <ConfirmDialog
        {...removing.panel('slide')}
        title="Remove this slide?"
        description="The slide and its text are removed from the slider. This applies when you publish."
        confirmLabel="Remove"
        onConfirm={() => {
          store(slides.filter((_, at) => at !== removing.row))
          removing.close()
        }}
      />
    </div>
  )
}
