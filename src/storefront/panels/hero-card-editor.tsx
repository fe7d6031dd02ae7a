import { Pencil } from 'lucide-react'
import { useState } from 'react'
import type { HeroCard } from '@/data/storefront/theme-settings'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Segments } from '@/ui/base/segments'
import { Textarea } from '@/ui/base/textarea'
import { ColorField } from '@/ui/editor/color-field'
import { ImageUpload } from '@/ui/input/image-upload'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { CARD_ALIGN_OPTIONS } from './hero-layouts'

const ACTIONS: { value: HeroCard['action']; label: string }[] = [
  { value: 'button', label: 'Button' },
  { value: 'search', label: 'Search' },
]

interface HeroCardFieldsProps {
  card: HeroCard
  /** The card of this layout always searches. */
  isSearch: boolean
  /** Of its picture. */
  aspect: number
  onChange: (changes: Partial<HeroCard>) => void
}

export function HeroCardEditor({ index, ...fields }: HeroCardFieldsProps & { index: number }) {
  const [open, setOpen] = useState(false)
  const name = `Card ${index + 1}`
  return (
    <Card className="flex items-center gap-3 py-2 pr-2 pl-3">
      <div className="min-w-0 flex-1">
        <h3 className="font-medium text-heading">{name}</h3>
        <p className="truncate text-table text-muted-text">{fields.card.title || 'No title set'}</p>
      </div>
      <Button variant="ghost" size="icon" aria-label={`Edit card ${index + 1}`} onClick={() => setOpen(true)}>
        <Pencil aria-hidden />
      </Button>
      <Sheet open={open} onOpenChange={setOpen}>
        <SheetContent>
          <SheetHeader>
            <SheetTitle>{name}</SheetTitle>
            <SheetDescription>Configure this hero card's content and background.</SheetDescription>
          </SheetHeader>
          <HeroCardFields {...fields} />
        </SheetContent>
      </Sheet>
    </Card>
  )
}

function HeroCardFields({ card, isSearch, aspect, onChange }: HeroCardFieldsProps) {
  const searches = isSearch || card.action === 'search'
  const text = (key: 'title' | 'subtitle' | 'button_text' | 'button_link', maxLength: number) => ({
    value: card[key],
    maxLength,
    onChange: (event: { target: { value: string } }) => onChange({ [key]: event.target.value }),
  })
  /** What the storefront uses shows until the merchant picks a colour. */
  const color = (key: 'title_color' | 'subtitle_color' | 'button_color' | 'search_bg' | 'bg_color', usual = '') => ({
    value: card[key] || usual,
    onChange: (picked: string) => onChange({ [key]: picked }),
  })
  return (
    <>
      <Field label="Title">
        <Input placeholder="Card headline" {...text('title', 200)} />
      </Field>
      <Field label="Subtitle">
        <Textarea rows={2} placeholder="Short description" {...text('subtitle', 400)} />
      </Field>
      {!isSearch && (
        <Segments
          inline
          label="Action"
          options={ACTIONS}
          value={card.action}
          onChange={(action) => onChange({ action })}
        />
      )}
      {searches ? (
        <Field label="Search button" hint="Label on the search submit button.">
          <Input placeholder="Search" {...text('button_text', 60)} />
        </Field>
      ) : (
        <>
          <Field label="Button text">
            <Input placeholder="Shop now" {...text('button_text', 60)} />
          </Field>
          <Field label="Button link" hint="Where the button goes. Leave empty for product listing.">
            <Input placeholder="#products" {...text('button_link', 200)} />
          </Field>
        </>
      )}
      <Segments
        inline
        label="Alignment"
        hint="How the title, subtitle and button are positioned."
        options={CARD_ALIGN_OPTIONS}
        value={card.align}
        onChange={(align) => onChange({ align })}
      />
      <ColorField label="Title color" {...color('title_color', '#ffffffff')} />
      <ColorField label="Subtitle color" {...color('subtitle_color', '#ffffffcc')} />
      <ColorField label="Button color" {...color('button_color')} />
      {searches && <ColorField label="Search field background" {...color('search_bg', '#ffffffff')} />}
      <ColorField label="Background color" {...color('bg_color', '#1f2328ff')} />
      <Field
        label="Background image"
        hint="Shown behind the card content, cropped to fill. The ratio follows your hero layout."
      >
        <ImageUpload
          value={card.bg_image}
          onChange={(bg_image) => onChange({ bg_image })}
          collection="hero"
          aspect={aspect}
          maxSizeMb={3}
          ai
          aiHint={card.title || 'Hero banner'}
        />
      </Field>
    </>
  )
}
