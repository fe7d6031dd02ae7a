/*
 * Lets the merchant pick the storefront's logo, favicon and footer logo, each either the store's
 * own logo or a separate image. One table describes the three pictures and one component draws
 * them, so their differences lie in the data. Each choice goes up through `onChange` as a change
 * to a single theme setting, where null means that no separate image is set. Only the wish for a
 * custom image and the crop shape are kept locally.
 */
import { useState } from 'react'
import { FOOTER_LOGO_SIZE, LOGO_SIZE, type ThemeSettings } from '@/data/storefront/theme-settings'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { Segments } from '@/ui/base/segments'
import { RangeSlider } from '@/ui/editor/range-slider'
import { ImageUpload } from '@/ui/input/image-upload'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

interface BrandingPanelProps extends ThemeEditorProps {
  storeLogo: string | null | undefined
  storeName: string | undefined
}

/**
 * `key` names the theme setting that is read and written, so it must match the setting's name
 * exactly.
 */
interface Picture {
  key: 'logo' | 'favicon' | 'footer_logo'
  title: string
  hint: string
  storeAlt: string
  /** Logos are wide, in a shape to be chosen, and have a height; the favicon is square. */
  height?: { key: 'logo_size' | 'footer_logo_size'; label: string; name: string; bound: typeof LOGO_SIZE }
}

const PICTURES: Picture[] = [
  {
    key: 'logo',
    title: 'Logo',
    hint: 'Shown in the storefront header. Wide format works best.',
    storeAlt: 'Store logo',
    height: { key: 'logo_size', label: 'Height in the header', name: 'Header logo height', bound: LOGO_SIZE },
  },
  { key: 'favicon', title: 'Favicon', hint: 'Browser tab icon. Square.', storeAlt: 'Store favicon' },
  {
    key: 'footer_logo',
    title: 'Footer logo',
    hint: 'Shown in the storefront footer. Falls back to the header logo.',
    storeAlt: 'Footer logo',
    height: {
      key: 'footer_logo_size',
      label: 'Height in the footer',
      name: 'Footer logo height',
      bound: FOOTER_LOGO_SIZE,
    },
  },
]

/**
 * Keyed by picture, so each card keeps its own local state: a crop shape chosen for the logo does
 * not affect the footer logo.
 */
export const BrandingPanel = (props: BrandingPanelProps) =>
  PICTURES.map((picture) => <BrandPicture key={picture.key} picture={picture} {...props} />)

function BrandPicture({ picture, value, onChange, storeLogo, storeName }: BrandingPanelProps & { picture: Picture }) {
  const { key, title, hint, storeAlt, height } = picture
  // Remembers a press on "Use custom" while there is no image yet. Without it the setting would
  // still be null and the card would stay on the store logo.
  const [wantsOwn, setWantsOwn] = useState(false)
  // Starts at the widest shape, 4:1. It is not a theme setting, so it is forgotten when the card
  // is unmounted.
  const [ratio, setRatio] = useState(RATIOS[0].value)
  // A stored image counts as custom without any press. With null stored and no press this is
  // false, and the store logo is shown if there is one.
  const isOwn = value[key] !== null || wantsOwn
  const choose = (own: boolean) => {
    setWantsOwn(own)
    // Going back to the store logo clears the setting, and with it the separate image. Choosing
    // custom writes nothing until an image is given.
    if (!own) onChange({ [key]: null })
  }
  return (
    <Card role="group" aria-label={title} className="grid grid-cols-1 gap-3 p-3">
      <div>
        <h3 className="font-medium text-heading">{title}</h3>
        <p className="text-table text-pretty text-muted-text">{hint}</p>
      </div>
      {storeLogo && (
        <div className="flex gap-2 *:flex-1">
          <Button variant="outline" size="sm" aria-pressed={!isOwn} onClick={() => choose(false)}>
            Use store logo
          </Button>
          <Button variant="outline" size="sm" aria-pressed={isOwn} onClick={() => choose(true)}>
            Use custom
          </Button>
        </div>
      )}
      {storeLogo && !isOwn ? (
        <span className="grid aspect-square max-w-40 place-items-center rounded-control border bg-muted p-3">
          <img src={storeLogo} alt={storeAlt} className="max-h-full max-w-full object-contain" />
        </span>
      ) : (
        <OwnPicture
          value={value[key]}
          onChange={(image) => onChange({ [key]: image })}
          storeName={storeName}
          shape={height && { ratio, onChange: setRatio }}
        />
      )}
      {height && (
        <div className="grid gap-1">
          <p className="text-table font-medium text-heading">{height.label}</p>
          <RangeSlider
            label={height.name}
            suffix="px"
            min={height.bound.min}
            max={height.bound.max}
            step={height.bound.step}
            value={value[height.key]}
            onChange={(size) => onChange({ [height.key]: size })}
          />
        </div>
      )}
    </Card>
  )
}

/**
 * Gives "4:1" down to "1:1". The values are strings for the segments and are turned back into
 * numbers for the crop. The components above may use this constant because they first run after
 * the module has loaded.
 */
const RATIOS = [4, 3, 2, 1].map((ratio) => ({ value: String(ratio), label: `${ratio}:1` }))

interface OwnPictureProps {
  value: ThemeSettings['logo']
  onChange: (image: ThemeSettings['logo']) => void
  storeName: string | undefined
  /** Of a logo; the favicon is always square. */
  shape?: { ratio: string; onChange: (ratio: string) => void }
}

/**
 * The presence of a shape decides between the two uploads: without one, a small favicon upload of
 * at most 1 MB; with one, a logo upload of at most 2 MB whose key makes it start afresh when the
 * shape changes.
 */
function OwnPicture({ value, onChange, storeName, shape }: OwnPictureProps) {
  // Shared by both uploads, so the value and the way it is changed can't drift apart between them.
  const upload = { value, onChange, ai: true, aiHint: storeName }
  if (!shape) return <ImageUpload {...upload} collection="favicon" maxSizeMb={1} className="max-w-40" />
  return (
    <>
      <Segments inline label="Crop to" options={RATIOS} value={shape.ratio} onChange={shape.onChange} />
      {/* The shape is for the next picture; the stored one stays as it is. */}
      <ImageUpload key={shape.ratio} {...upload} collection="logo" maxSizeMb={2} aspect={Number(shape.ratio)} />
    </>
  )
}
