import type { ReactElement } from 'react'
import { isMediaRef } from '@/data/catalogue/media'
import type { SectionSettings } from '@/data/storefront/section-documents'
import { type SectionField as FieldDefinition, type SectionDefinition, showKey } from '@/data/storefront/section-types'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Segments } from '@/ui/base/segments'
import { Switch } from '@/ui/base/switch'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { RichTextEditor } from '@/ui/editor/rich-text-editor'
import { ImageUpload } from '@/ui/input/image-upload'
import { NumberInput } from '@/ui/input/number-input'
import { OverrideColor } from '../editor/override-color'
import { OpacitySlider } from '../panels/opacity-slider'
import { CollectionPicker } from './collection-picker'

interface SectionFieldProps {
  definition: SectionDefinition
  field: FieldDefinition
  settings: SectionSettings
  /** The shop's handle. */
  slug: string
  /** Whatever is not set here follows it. */
  theme: ThemeSettings
  /** Takes the settings that have changed; an undefined one is removed. */
  onChange: (changes: SectionSettings) => void
}

/** HTML that holds nothing to read. */
const isBlank = (html: string) => html.replace(/<br\s*\/?>|\s|&nbsp;/gi, '') === ''

/** One setting of a section, with the control of its kind. */
export function SectionField(props: SectionFieldProps) {
  const { definition, field, settings, slug, theme, onChange } = props
  const { key, label, hint, options = [], usual, startsAs = 'ink', max, placeholder } = field
  const stored = settings[key]
  const text = typeof stored === 'string' || typeof stored === 'number' ? String(stored) : ''
  const store = (value: unknown) => onChange({ [key]: value })

  switch (field.kind) {
    case 'color':
      return (
        <OverrideColor
          {...{ label, hint }}
          value={text}
          fallback={theme[startsAs]}
          onChange={(color) => store(color || undefined)}
        />
      )
    case 'range':
      return <OpacitySlider {...{ label, hint }} value={typeof stored === 'number' ? stored : 100} onChange={store} />
    case 'select': {
      // Other sources have other items, so what was picked from the old one goes with it.
      const picks = key === 'source' ? definition.fields.filter((each) => each.picks === 'auto') : []
      const cleared = Object.fromEntries(picks.map((each) => [each.key, undefined]))
      return (
        <Segments
          inline
          {...{ label, hint, options }}
          value={text || (usual ? String(usual(theme)) : options[0].value)}
          onChange={(value) => onChange({ [key]: value, ...cleared })}
        />
      )
    }
    case 'picker':
      return (
        <CollectionPicker
          {...{ label, hint, slug }}
          source={settings.source === 'brands' ? 'brands' : 'categories'}
          value={Array.isArray(stored) ? stored.filter((id) => typeof id === 'number') : []}
          onChange={(ids) => store(ids.length ? ids : undefined)}
        />
      )
    case 'image':
      return (
        <HideableField {...props}>
          <ImageUpload
            value={isMediaRef(stored) ? stored : null}
            onChange={(picture) => store(picture ?? undefined)}
            collection="section"
            aspect={3}
            maxSizeMb={3}
            ai
            aiHint={definition.label}
          />
        </HideableField>
      )
    case 'richtext':
      return (
        <HideableField {...props}>
          <RichTextEditor
            value={text}
            placeholder={placeholder}
            onChange={(html) => store(isBlank(html) ? undefined : html)}
          />
        </HideableField>
      )
    case 'textarea':
      return (
        <HideableField {...props}>
          <Textarea
            rows={4}
            maxLength={max}
            placeholder={placeholder}
            value={text}
            onChange={(event) => store(event.target.value)}
          />
        </HideableField>
      )
    case 'number':
      return (
        <HideableField {...props}>
          <NumberInput
            min={1}
            placeholder={placeholder}
            value={text}
            onChange={(typed) => store(typed === '' ? undefined : Number(typed))}
            className="text-start"
          />
        </HideableField>
      )
    case 'text':
      return (
        <HideableField {...props}>
          <Input
            maxLength={max}
            placeholder={placeholder}
            value={text}
            onChange={(event) => store(event.target.value)}
          />
        </HideableField>
      )
  }
}

/** A labelled control; where customers needn't see what it holds, a switch hides that. */
function HideableField({
  field: { key, label, hint, toggle },
  settings,
  onChange,
  children,
}: SectionFieldProps & { children: ReactElement<{ id?: string }> }) {
  const isShown = !toggle || settings[showKey(key)] !== false
  return (
    <Field
      label={label}
      hint={isShown ? hint : 'Hidden on your storefront — what you wrote is kept.'}
      aside={
        toggle && (
          <Switch
            aria-label={`Show ${label.toLowerCase()}`}
            checked={isShown}
            onCheckedChange={(on) => onChange({ [showKey(key)]: on ? undefined : false })}
          />
        )
      }
      className={cn(toggle && '[&>label]:pb-1', !isShown && '[&>label+*]:bg-muted [&>label+*]:text-muted-text')}
    >
      {children}
    </Field>
  )
}
