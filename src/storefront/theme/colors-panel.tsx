/*
 * Edits the theme's four colours, each field reporting only its own key, and warns when body text
 * is hard to read on the page background.
 */
import { MIN_CONTRAST } from '@/data/storefront/contrast'
import { ColorField } from '@/ui/editor/color-field'
import { ContrastWarning } from '../editor/contrast-warning'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

/**
 * Literal keys let each entry index the theme directly. A hint may be left out, as for the page
 * background.
 */
const COLORS = [
  { key: 'thread', label: 'Brand', hint: 'Buttons, links, active states.' },
  { key: 'denim', label: 'Accent', hint: 'Badges, discounts, highlights.' },
  { key: 'ink', label: 'Text', hint: 'Body copy, and the top bar background.' },
  { key: 'paper', label: 'Page background' },
] as const

/**
 * Only text against page background is compared here; the brand and accent colours don't affect
 * the warning.
 */
export const ColorsPanel = ({ value, onChange }: ThemeEditorProps) => (
  <>
    <div className="divide-y border-y *:py-3">
      {COLORS.map(({ key, ...texts }) => (
        <ColorField key={key} {...texts} value={value[key]} onChange={(color) => onChange({ [key]: color })} />
      ))}
    </div>
    <ContrastWarning text={value.ink} background={value.paper}>
      Text on the page background is below the {MIN_CONTRAST}:1 minimum for readable body copy. Darken the text or
      lighten the background.
    </ContrastWarning>
  </>
)
