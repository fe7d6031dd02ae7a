import type { MediaRef } from '@/data/catalogue/media'
import { Field } from '@/ui/base/field'
import { ImageUpload } from '@/ui/input/image-upload'
import { OverrideColor } from '../editor/override-color'
import { OpacitySlider } from './opacity-slider'
import { PanelCard } from './panel-card'

interface Background {
  /** Empty while it follows the theme. */
  color: string
  /** In percent. */
  colorOpacity: number
  image: MediaRef | null
  imageOpacity: number
}

interface BackgroundEditorProps extends Background {
  /** The theme's colour that `color` follows. */
  colorFallback: string
  imageLabel?: string
  imageHint?: string
  showImageOpacity?: boolean
  imageOpacityLabel?: string
  imageOpacityHint?: string
  /** Width divided by height. */
  aspect: number
  /** Takes what has changed. */
  onChange: (changes: Partial<Background>) => void
}

/** A colour with a picture on it, each as strong as the merchant wants. */
export const BackgroundEditor = ({
  color,
  colorOpacity,
  colorFallback,
  image,
  imageOpacity,
  imageLabel = 'Background image',
  imageHint = 'Optional. Sits on top of the background colour.',
  showImageOpacity = true,
  imageOpacityLabel = 'Image opacity',
  imageOpacityHint = 'Lower it until the text over it is comfortable to read.',
  aspect,
  onChange,
}: BackgroundEditorProps) => (
  <PanelCard title="Background">
    <OverrideColor label="Colour" value={color} fallback={colorFallback} onChange={(color) => onChange({ color })} />
    {color && (
      <OpacitySlider
        label="Colour opacity"
        value={colorOpacity}
        onChange={(colorOpacity) => onChange({ colorOpacity })}
      />
    )}
    <Field label={imageLabel} hint={imageHint}>
      <ImageUpload
        value={image}
        onChange={(image) => onChange({ image })}
        collection="background"
        aspect={aspect}
        maxSizeMb={3}
        ai
        aiHint={imageLabel}
      />
    </Field>
    {image && showImageOpacity && (
      <OpacitySlider
        label={imageOpacityLabel}
        hint={imageOpacityHint}
        value={imageOpacity}
        onChange={(imageOpacity) => onChange({ imageOpacity })}
      />
    )}
  </PanelCard>
)
